#pragma once

#include "engine/Engine.h"

#include <vector>

// Offers side by side in two rows, in a list that scrolls sideways. What is in view pops in, one after the other.
//
//     fillShelf(list, cells, 12);
void fillShelf(ScrollView* shelf, const std::vector<Node*>& cells, float gap);
