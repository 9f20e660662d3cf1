/*
 * Builds the record of a formation that others fight against. initPvpInfoMap adds the totals of
 * the player and passes each placed pet through opponentPet, which copies its values under the
 * keys of an ordinary pet but takes the skill ratio from the PvP one.
 */
#include "player/GameUser.h"
#include "player/PetAttribute.h"

namespace
{
// Other players fight this pet without its owner: with the values that count against players.
ValueMap opponentPet(const Value& pet, int position)
{
    ValueMap opponent{{"pos", position},
                      {"petSkillLv", pet["petSkillLv"]},
                      {"quality", pet["quality"]},
                      {"petStar", pet["petStar"]},
                      {"petLv", pet["petLv"]},
                      {"petSkillCDRatio", pet["petPvpSkillCDRatio"].asInt()},
                      {"petFirstValue", pet["petFirstValue"].asInt()}};
    for (int attribute = PET_HP; attribute <= PET_ATTRIBUTES; ++attribute)
    {
        const char* key = PET_ATTRIBUTE_KEYS[attribute - 1];
        // Rates are multiplied by WHOLE_RATE, while the other attributes go over unchanged.
        opponent[key] = isRate(attribute) ? Value(pet[key].asFloat() * WHOLE_RATE) : pet[key];
    }
    // Set after the loop, so that the sum with the PvP share stands whatever the loop has written.
    opponent["petHp"] = pet["petHp"].asInt() + pet["petPvpHp"].asInt();
    return opponent;
}
}

ValueMap GameUser::initPvpInfoMap(const std::string& formation) const
{
    ValueMap pets;
    for (const auto& [petID, position] : getUserEmbattleMapByKey(formation))
        if (position.asInt() > 0)
            pets[petID] = opponentPet(userPetsMap[petID], position.asInt());

    return {{"embattleType", formation},
            {"power", getPetTotalPower(formation)},
            {"firstValue", getPetTotalFirstValue()}, // of all pets, placed or not
            {"embattleCount", getEmbattleCount(formation)},
            {"embattle", pets}};
}
