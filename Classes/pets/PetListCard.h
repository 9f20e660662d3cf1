#pragma once

#include "engine/scene/Node.h"

class LayerRedTips;

// A pet in the list of all: its tag is the pet's id, and its parts have those below, which the player can touch.
namespace PetListCard
{
enum Part : int
{
    GROW = 11,
    EQUIP = 12,
    MAKE = 13, // from fragments
    HEAD = 14,
    FIND = 15, // fragments
    REBIRTH = 17
};

Node* createOwned(const std::string& petID, LayerRedTips& redTips);
Node* createMissing(const std::string& petID);
}
