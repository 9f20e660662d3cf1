/*
 * Writes stored teams, with as much of each pet as the given StoredPet asks for, and combo levels.
 */
#include "local/replies/Teams.h"

void putTeam(Package& reply, const Team& team, StoredPet kind)
{
    putList(reply, team, [&](const TeamPet& pet) {
        reply.putByte(pet.position);
        reply.putInt(pet.id);
        // Ends this pet, not the list: PLACE_ONLY gives position and id of each one. A kind that
        // is neither this nor WHOLE goes on, but without level and quality.
        if (kind == StoredPet::PLACE_ONLY)
            return;
        if (kind == StoredPet::WHOLE)
            reply.putInt(pet.level);
        reply.putByte(pet.star);
        if (kind == StoredPet::WHOLE)
            reply.putByte(pet.quality);
        reply.putInt(pet.skillLevel);
        for (const int strength : pet.strengths)
            reply.putInt(strength);
        for (const int rate : pet.rates)
            reply.putInt(rate);
        reply.putInt(pet.firstValue);
        reply.putInt(pet.skillChance);
    });
}

void putComboLevels(Package& reply, const std::vector<int>& levels)
{
    putInts(reply, levels);
}
