#pragma once

#include "player/GameUser.h"

// A pet that the player does not own yet is put together from its fragments in the bag.
struct PetFragments
{
    int have;
    int need;

    bool enough() const { return have >= need; }

    static PetFragments of(const GameUser& player, const std::string& petID)
    {
        const Value& pet = player.basePetDataMap[petID];
        return {player.getItemNumberInBag(pet["chip_id"].asInt()), pet["chip_num"].asInt()};
    }
};
