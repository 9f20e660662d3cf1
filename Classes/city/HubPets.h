#pragma once

#include "engine/scene/Node.h"

class LayerRedTips;
class MainCity;

// The pets of the main formation on their six places in the hub. An empty place invites the player to put another pet
// there, if there is one.
class HubPets : public Node
{
public:
    static constexpr int TAG = 41;
    static HubPets* create() { return make<HubPets>(); }
    bool init() override;

    void build(LayerRedTips& redTips);                // from the player's record, in place of what was there
    bool touched(const Touch& touch, MainCity* city); // true if it was on one of the places
};
