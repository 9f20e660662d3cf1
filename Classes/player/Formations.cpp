#include "player/GameUser.h"

namespace
{
constexpr int POSITIONS = 6;
constexpr int ELEMENT_COMBOS = 6; // skill types of one element
constexpr int OTHER_COMBOS = 3;   // skill types before those of the first element
}

bool GameUser::isUserHasPet(const std::string& petID) const
{
    return userPetsMap.has(petID);
}

// Each quality of a pet has a row of its own in the evolution table, one after the other.
std::string GameUser::getEvolIDByPetID(const std::string& petID) const
{
    if (!isUserHasPet(petID))
        return std::to_string(basePetDataMap[petID]["start_id"].asInt());
    return getEvolIDByPetID(petID, userPetsMap[petID]["quality"].asInt());
}

std::string GameUser::getEvolIDByPetID(const std::string& petID, int quality) const
{
    const Value& pet = basePetDataMap[petID];
    return std::to_string(pet["start_id"].asInt() + quality - pet["quality"].asInt());
}

int GameUser::getEmbattleCount(const std::string& formation) const
{
    int count = 0;
    for (const auto& [petID, position] : getUserEmbattleMapByKey(formation))
        count += position.asInt() > 0;
    return count;
}

int GameUser::checkPetInEmBattle(const std::string& formation, const std::string& petID) const
{
    return embattleMap[formation][petID].asInt();
}

std::string GameUser::getInEmbattlePetID(const std::string& formation, int position) const
{
    for (const auto& [petID, taken] : getUserEmbattleMapByKey(formation))
        if (!taken.isNone() && taken.asInt() == position)
            return petID;
    return "";
}

std::string GameUser::getFirstPetIDInEmbattle(const std::string& formation) const
{
    for (int position = 1; position <= POSITIONS; ++position)
        if (std::string petID = getInEmbattlePetID(formation, position); !petID.empty())
            return petID;
    return "";
}

// Whether a pet is left that could still be placed.
bool GameUser::getAbleEmbattle(const std::string& formation) const
{
    for (const auto& [petID, pet] : userPetsMap)
        if (!pet.isNone() && checkPetInEmBattle(formation, petID) == 0)
            return true;
    return false;
}

int GameUser::getComboSkillType(int element, int count) const
{
    return (element - 1) * ELEMENT_COMBOS + count + OTHER_COMBOS;
}
