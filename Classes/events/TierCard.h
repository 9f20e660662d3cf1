#pragma once

#include "engine/Engine.h"

// Which bonus comes with a tier of diamonds, as the server has it.
enum TierBonus : int
{
    FIRST_BONUS = 1, // of the first purchase
    LATER_BONUS = 2
};

// One tier of diamonds for real money: a row of the table Recharge. Its tag is the tier's id.
//
//     cards.push_back(createTierCard(row, FIRST_BONUS));
Node* createTierCard(const Value& row, int bonus);
