#pragma once

#include "engine/base/Value.h"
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

    void show(LayerRedTips& redTips);                 // anew if the player's record says something else than before
    bool touched(const Touch& touch, MainCity* city); // true if it was on one of the places

private:
    void build(LayerRedTips& redTips);

    ValueVector shown; // what the record said
};
