#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"

// Teams of other players as the server has stored them, to be fought without their owners.
enum class StoredPet
{
    WHOLE,     // with level, star and quality
    STAR,      // with the star alone
    PLACE_ONLY // of the game's own teams: the values stand in a table
};
ValueMap readStoredPets(Package& reply, StoredPet kind); // by id
ValueVector readComboLevels(Package& reply);             // eight, the first of no use
