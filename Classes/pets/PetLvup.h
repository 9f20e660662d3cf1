#pragma once

#include "net/HttpDelegate.h"

// Where pets grow: level, stars, evolution, skills.
class PetLvup : public HttpDelegate
{
public:
    static PetLvup* create() { return make<PetLvup>(); }
    void updataLvupItem(int itemID); // the player has another number of it
};
