/*
 * Answers which pets the player owns, where they stand in a formation, and which evolution row or
 * combo skill type belongs to them. A formation maps pet ids to positions, so finding the pet at a
 * position takes a search, while checkPetInEmBattle looks a pet up directly. Position 0 counts as
 * not placed.
 */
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
    // A pet that isn't owned has no quality of its own yet, so it gets the first row of its
    // evolutions.
    if (!isUserHasPet(petID))
        return std::to_string(basePetDataMap[petID]["start_id"].asInt());
    return getEvolIDByPetID(petID, userPetsMap[petID]["quality"].asInt());
}

std::string GameUser::getEvolIDByPetID(const std::string& petID, int quality) const
{
    const Value& pet = basePetDataMap[petID];
    // With a start_id of 500 and a base quality of 3, a pet of quality 5 gets row 502.
    return std::to_string(int64_t(pet["start_id"].asInt()) + quality - pet["quality"].asInt());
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
    // Goes by position, not by the order of the map, so the lowest taken place wins.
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

std::vector<std::string> GameUser::petsFromFormation(const std::string& formation) const
{
    // Both lists keep the order of ownedPetOrderVec within themselves.
    std::vector<std::string> placed, others;
    for (const Value& pet : ownedPetOrderVec)
    {
        const std::string petID = pet.asString();
        (checkPetInEmBattle(formation, petID) > 0 ? placed : others).push_back(petID);
    }
    placed.insert(placed.end(), others.begin(), others.end());
    return placed;
}

// A pet of two elements counts for both.
std::array<int, 8> GameUser::countElements(const std::string& formation) const
{
    std::array<int, 8> counts{};
    for (const auto& [petID, position] : getUserEmbattleMapByKey(formation))
    {
        if (position.asInt() <= 0)
            continue;
        // Index 0 stays unused. A type outside 1 to 7 is skipped, as it would miss the array.
        for (const Value& element : basePetDataMap[petID]["element_type"].asVector())
            if (const int type = element.asInt(); type > 0 && type < int(counts.size()))
                ++counts[type];
    }
    return counts;
}

int GameUser::getComboSkillType(int element, int count) const
{
    // Element 1 with count 1 gives 4, element 7 with count 6 gives 45: the range that comboSkills
    // picks out of the skill table. A count above 6 would land among the types of the next
    // element.
    return (element - 1) * ELEMENT_COMBOS + count + OTHER_COMBOS;
}
