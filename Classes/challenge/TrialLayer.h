#pragma once

#include "challenge/TrialTower.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"

// The map of the trial tower: its floors side by side, up to the one where the player stands. That one opens by its
// kind: a fight, buffs or a box. Below it stand what the player has to spend, shop, rewards and rules.
class TrialLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 33; // by which guided steps find it

    static TrialLayer* create() { return make<TrialLayer>(); }
    bool init() override;
    void close() override;

    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;
    void requestFailed(HttpOrder command) override;

private:
    void answered(Package& reply) override;
    void addBar();
    Node* createBonuses() const;
    void refresh();

    void touched(const Touch& touch);
    void openFloor(int floor);
    void openShop();
    void openRewards();
    void openRules();
    void offerSweep();
    void stateCame(Package& reply);
    void sweepCame(Package& reply);

    SpriteSheets sheets{"TrialUI.plist", "daoguan_eff.plist"};
    LayerRedTips redTips{"TrialLayer"};
    TrialTower tower;
    ScrollView* path = nullptr; // a floor's tag is its number
    Node* buffs = nullptr;      // a finger on it shows them
    Label* coins = nullptr;
    Label* stars = nullptr;
};
