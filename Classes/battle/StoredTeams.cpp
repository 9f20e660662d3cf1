/*
 * Turns stored teams from a server reply into value maps. Fields are taken from the package one
 * after the other, so the order of the reads is the format itself, and the kind decides which
 * fields are read at all.
 */
#include "battle/StoredTeams.h"

#include "player/PetAttribute.h"

#include <cstdint>

namespace
{
constexpr int COMBO_KINDS = 8;

// The same values as the player's own formations are sent with.
void readStrength(Package& reply, ValueMap& pet)
{
    pet["petSkillLv"] = reply.getInt();
    for (int attribute = PET_HP; attribute <= PET_ATTRIBUTES; ++attribute)
    {
        const int value = reply.getInt();
        const char* key = PET_ATTRIBUTE_KEYS[attribute - 1];
        // A rate is read as unsigned bits, so the top bit doesn't make it negative, and is then
        // divided by WHOLE_RATE.
        pet[key] = isRate(attribute) ? Value(float(uint32_t(value)) / WHOLE_RATE) : Value(value);
    }
    pet["petFirstValue"] = reply.getInt();
    pet["petSkillCDRatio"] = reply.getInt();
}

ValueMap readStoredPet(Package& reply, StoredPet kind)
{
    // Braces evaluate from left to right, so the position is read before the id.
    ValueMap pet{{"pos", reply.getByte()}, {"petID", reply.getInt()}};
    if (kind == StoredPet::PLACE_ONLY)
        return pet;
    if (kind == StoredPet::WHOLE)
        pet["petLv"] = reply.getInt();
    pet["petStar"] = reply.getByte();
    if (kind == StoredPet::WHOLE)
        pet["quality"] = reply.getByte();
    readStrength(reply, pet);
    return pet;
}
}

ValueMap readStoredPets(Package& reply, StoredPet kind)
{
    ValueMap pets;
    reply.getList([&] {
        const ValueMap pet = readStoredPet(reply, kind);
        // If an id comes twice, the later pet replaces the earlier.
        pets[pet["petID"].asString()] = pet;
    });
    return pets;
}

ValueVector readComboLevels(Package& reply)
{
    // Index 0 is a filler, so the first level sent stands at index 1: 5, 2, 4 become 0, 5, 2, 4,
    // 0, 0, 0, 0. Surplus levels are dropped.
    ValueVector levels{0};
    for (const int level : reply.getInts())
        if (levels.size() < COMBO_KINDS)
            levels.push_back(level);
    while (levels.size() < COMBO_KINDS)
        levels.push_back(0);
    return levels;
}
