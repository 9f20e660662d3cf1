#pragma once

#include "engine/scene/Node.h"

class LayerRedTips;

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
