#pragma once

#include "player/Feature.h"
#include "ui/BaseLayer.h"

// Whether a feature is open for the player, by its row in SystemOpen. If not, they have been told why: as that row
// says, or with a text of its own.
//
//     if (!canEnter(this, Feature::EQUIP_STARS, "xtts162"))
//         return;
bool canEnter(BaseLayer* screen, const char* feature, const char* reason = nullptr);
