#pragma once

#include "engine/Engine.h"

// The pets that the park offers, each with the elements whose combos are stronger on a visit to it. A target is a row
// of the table of visits.
Node* createParkCard(const ValueMap& target, int number);
Node* createParkTarget(const ValueMap& target, int visitsLeft, int visits, MenuItem::Pressed rules); // beside the team
