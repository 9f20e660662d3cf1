#pragma once

#include "engine/Engine.h"

// Something that an upgrade takes, with "12/30" below it: red and dimmed while the player has too little. A tap tells
// where to get it.
//
//     pane->add(createNeedIcon(id, count, 1.05f), {.at = {111, 73}});
Node* createNeedIcon(int id, int count, float scale = 1);
