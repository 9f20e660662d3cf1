#pragma once

#include "local/replies/Reply.h"

// Talents and combos of an element. All amounts are what is left.
Package talentRaised(int talentPoints, int comboPoints, int gold);
Package talentsReset(int talentPoints, int gold, int diamonds);
Package comboRaised(int comboPoints, int gold);
