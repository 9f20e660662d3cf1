/*
 * Reads the flat list in pairs; a last id without a count is left out.
 */
#include "player/Amounts.h"

std::vector<Amount> amountsIn(const ValueVector& list)
{
    std::vector<Amount> amounts;
    for (int i = 0; i + 1 < list.size(); i += 2)
        amounts.push_back({list[i].asInt(), list[i + 1].asInt()});
    return amounts;
}
