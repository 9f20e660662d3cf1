#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetFragments.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace
{
// An id with what decides about its place: the group that comes first, then the higher number.
struct Ranked
{
    std::string id;
    std::pair<bool, int64_t> rank;
};

// Equal ones stay as they came.
ValueVector highestFirst(std::vector<Ranked> ids)
{
    std::ranges::stable_sort(ids, std::greater{}, &Ranked::rank);
    ValueVector order;
    for (const Ranked& ranked : ids)
        order.push_back(ranked.id);
    return order;
}

bool comesFirstInBag(int itemType)
{
    return itemType == 1 || (itemType >= 3 && itemType <= 6);
}
}

// All items of the game as the bag shows them.
void GameUser::sortBaseItem()
{
    constexpr int64_t QUALITY = 1'000'000; // one quality more outweighs any id

    std::vector<Ranked> items;
    for (const auto& [id, item] : baseItemMap)
        items.push_back(
            {id, {comesFirstInBag(item["type"].asInt()), item["quality"].asInt() * QUALITY + StrToInt(id)}});
    sortedItemVec = highestFirst(std::move(items));
}

// The player's pets, the strongest first, and the pets that are still missing: first those whose fragments are
// complete, then those with the most fragments.
void GameUser::orderPetVec()
{
    ownedPetOrderVec = sortMapKeysBy(userPetsMap, "petPower");

    std::vector<Ranked> missing;
    for (const auto& [petID, pet] : basePetDataMap)
    {
        if (pet["show_pet"].asInt() == 0 || isUserHasPet(petID))
            continue;
        const PetFragments fragments = PetFragments::of(*this, petID);
        missing.push_back({petID, {fragments.enough(), fragments.enough() ? 0 : fragments.have}});
    }
    unownedPetOrderVec = highestFirst(std::move(missing));
}

// The strongest pet of the main formation, or 0.
int GameUser::getMaxPowerInEmbattleID() const
{
    for (const Value& petID : ownedPetOrderVec)
        if (checkPetInEmBattle(Formation::MAIN, petID.asString()) > 0)
            return petID.asInt();
    return 0;
}
