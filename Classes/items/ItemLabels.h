#pragma once

#include "engine/scene/Label.h"

// What dialogs and lists say about an item.

Label* createItemName(int id, float size); // in the colour of its quality; its id where no table knows it
Node* createOwned(int id, float size);     // how much of it, or of a currency, the player has
