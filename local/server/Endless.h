#pragma once

#include <map>
#include <vector>

// The endless battle: how many of its stages a player has won this week, and what its shop offers them. The points are
// a currency.
struct Endless
{
    int cleared = 0;
    int turn = 0;              // of the goods: the player can have them replaced
    std::map<int, int> bought; // of these goods

    struct Today
    {
        std::map<int, int> bought; // of what is offered for a day only
    };

    std::vector<int> goods() const;
    static std::vector<int> goodsOfToday();
};
