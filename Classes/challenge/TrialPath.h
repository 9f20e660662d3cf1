#pragma once

#include "challenge/TrialTower.h"

// The way through the tower, floor by floor. A floor's tag is its number; those behind the player are stamped, those
// ahead are grey.
//
//     fillPath(list, tower);
void fillPath(ScrollView* list, const TrialTower& tower);

namespace TrialPath
{
constexpr float HEIGHT = 450; // of the list
}
