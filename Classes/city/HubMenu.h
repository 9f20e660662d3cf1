#pragma once

#include "engine/scene/Node.h"

class LayerRedTips;

// What the player can press in the hub. The number is the button's tag; guided steps name buttons by it.
namespace HubButton
{
enum Tag : int
{
    TRAINING = 9,
    CAMPAIGN = 10,
    DRAWS = 11,
    CHALLENGES = 12,
    ARENAS = 13,
    GUILD = 14,
    BAG = 19,
    TASKS = 20,
    FIRST_RECHARGE = 21,
    RECHARGE = 22,
    SIGN_IN = 23,
    ACTIVITIES = 25,
    RANKINGS = 27,
    MAIL = 28,
    SHOP = 29,
    PETS = 31,
    TALENTS = 32,
    OPENING_EVENT = 35,
    RECHARGE_DAYS = 36,
    PORTRAIT = 38, // in the player's panel
    FIRST_WEEK = 40,
    CAMPAIGN_RACE = 42,
    POWER_RACE = 43,
    LIMITED_DRAW = 45,
    GROUP_BUYING = 46,
    PET_OFFER = 47,
    LUCKY_CAT = 48,
    GIFT_PACKS = 49
};
}

// The hub's buttons: those for every day along the bottom, the others in two rows at the top right, which hold only
// what the player can use now.
class HubMenu : public Node
{
public:
    static constexpr int TAG = 39;
    static HubMenu* create() { return make<HubMenu>(); }
    bool init() override;

    static bool canBuyFirstGift(); // that the first recharge earns

    void build(LayerRedTips& redTips); // from the player's record, in place of what was there
    void hideBoughtOffer();            // the first recharge, once its gift is bought

    void showHint(bool shown); // a halo that leads beginners to the campaign
    Node* buttonAt(const Touch& touch) const;
};
