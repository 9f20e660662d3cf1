#pragma once

#include "pets/PetLabels.h"

struct EquipState
{
    int quality, strength, stars;
};

// One side of "now and next": name, picture and what it adds. Placed by the middle of the picture.
//
//     pane->add(createEquipColumn(petID, slot, {.quality = 3, .strength = 10}, {{PET_HP, "+112"}}), {.at = {98, 384}});
Node* createEquipColumn(const std::string& petID, int slot, const EquipState& state,
                        const std::vector<AttributeLine>& lines);
