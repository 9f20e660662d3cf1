#pragma once

#include "draws/DrawOffer.h"
#include "engine/scene/Node.h"

// What so many draws of a pool cost now: "free", an item that pays ("6/1"), or money, with the full price struck out
// where it is half. Red when the player has too little.
//
//     card->add(createDrawPrice(crystals, 10), {.at = {159, 131}});
Node* createDrawPrice(const DrawOffer& offer, int times);
