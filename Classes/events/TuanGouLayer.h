#pragma once

#include "events/GroupGoods.h"
#include "ui/HttpDelegate.h"
#include "ui/TitledPanel.h"

#include <vector>

class DayClock;

// Group buying: for some days all players of a server buy the same things, which get cheaper with each that is sold.
class TuanGouLayer : public HttpDelegate
{
public:
    static TuanGouLayer* create() { return make<TuanGouLayer>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void readOffers(Package& reply);
    void readPurchase(Package& reply);
    void fillList();
    void choose(int place);
    void buy(int place, int amount);

    SpriteSheets sheets{"tuangouUI.plist", "kfkh.plist"};
    DayClock* clock = nullptr;
    ScrollView* list = nullptr;
    std::vector<GroupGoods> offers;

    // What was asked for.
    int askedPlace = 0;
    int askedAmount = 0;
};
