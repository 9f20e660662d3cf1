#pragma once

#include "engine/Engine.h"

// The element combos that a formation can play, below each other, and a thumb beside them where there are more than the
// view shows. Placed by the lower left corner of the list.
Node* createComboList(const std::string& formation);
