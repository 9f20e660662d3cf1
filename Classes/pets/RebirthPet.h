#pragma once

#include "pets/RebirthOffer.h"

// The player's pets as a rebirth sees them.
GrownPet grownPet(const std::string& petID);
void storeGrowth(const std::string& petID, const GrownPet& growth);
RebirthTables rebirthTables(const std::string& petID);
