#pragma once

#include "ui/BaseLayer.h"

#include <string>

// What a pet wears in one of its slots, 0 to 5, behind a padlock while the player can't use it yet.
Node* createEquipSlot(const std::string& petID, int slot);

bool isEquipSlotOpen(int slot);
bool canEnterEquipSlot(BaseLayer* screen, int slot); // if not, the player has been told why
bool canWearTreasure(BaseLayer* screen, int slot);   // the same, but only for what the last two slots need
