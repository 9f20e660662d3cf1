#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class TalentInfo;

// Talents and combos, one element at a time.
class TalentLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 32; // by which guided steps find it

    static TalentLayer* create() { return make<TalentLayer>(); }
    bool init() override;

    void selectElement(int element);
    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addFoot(Node* window);
    void clickTab(Node* tab) { selectElement(tab->tag()); }
    void clickReset();
    void reset();

    LayerRedTips redTips{"TalentLayer"};
    TabBar tabs;
    TalentInfo* info = nullptr;
};
