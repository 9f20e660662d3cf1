#pragma once

#include "draws/DrawOffer.h"
#include "ui/BaseLayer.h"
#include "ui/TabBar.h"

class TitledPanel;

// What a pool may bring: pets, by the player's level from which on they come, and items.
//
//     openPopup(ExplorePreview::create(CRYSTAL_POOL));
class ExplorePreview : public BaseLayer
{
public:
    static ExplorePreview* create(DrawPool pool) { return make<ExplorePreview>(pool); }
    explicit ExplorePreview(DrawPool pool) : pool(pool) {}
    bool init() override;

private:
    void touched(const Touch& touch);
    void selectTab(int tag);

    const DrawPool pool;
    TabBar tabs;
    ScrollView* list = nullptr;
};
