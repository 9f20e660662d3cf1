#pragma once

#include "engine/base/Value.h"

#include <vector>

// What a price or a reward lists, one thing after the other: ids of currencies or items, each with its count.
//
//     for (const auto& [id, count] : amountsIn(price))
struct Amount
{
    int id = 0; // 0: nothing
    int count = 0;
};
std::vector<Amount> amountsIn(const ValueVector& list);
