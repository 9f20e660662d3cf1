#pragma once

#include "events/PayingScreen.h"
#include "ui/Screens.h"

#include <map>

class VipPages;

enum RechargeType : int
{
    RECHARGE_TIERS = 0,
    RECHARGE_VIP = 1
};

// Where diamonds are bought, and what each VIP level gives: one or the other.
//
//     Recharge* recharge = Recharge::create();
//     recharge->vipPage = 3;
//     recharge->initUI(RECHARGE_VIP);
class Recharge : public PayingScreen
{
public:
    static constexpr int TAG = HubButton::RECHARGE;

    static Recharge* create() { return make<Recharge>(); }
    Recharge();
    void initUI(RechargeType type);

    void close() override;

    int vipPage; // the VIP level shown first: the player's own, unless somebody wants another

private:
    void addCounter();
    void touched(const Touch& touch);
    void switchView();
    void show(RechargeType type);

    void answered(Package& reply) override;
    void readTiers(Package& reply);
    void goodsArrived(Package& reply) override;
    void showTiers();
    void showVipLevel();

    SpriteSheets sheets{"recharge.plist", "shop.plist"};
    RechargeType shown = RECHARGE_TIERS;
    Node* window = nullptr;
    MenuItem* switchButton = nullptr;
    Ref<Node> vipBar;

    Node* counter = nullptr;      // the shelf and what belongs to it
    ScrollView* shelf = nullptr;  // a card's tag is the tier's id
    ValueVector tiers;            // by id
    std::map<int, int> bonuses;   // TierBonus by tier
    VipPages* vipPages = nullptr; // null until they are wanted
};
