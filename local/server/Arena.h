#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

// A player's place in the arena, and the places that they may fight for.
struct Arena
{
    int rank = 2400;
    int bestRank = 2400;
    uint64_t readyAt = 0; // ms: when the next challenge may begin
    std::vector<int> offered = ranksAbove(2400);

    struct Today
    {
        int battles = 0;
        int bought = 0;
        int changes = 0;
    };

    static std::vector<int> ranksAbove(int rank) // near ones last
    {
        std::vector<int> ranks;
        for (const int percent : {60, 75, 85, 92, 97})
            if (const int above = std::max(1, rank * percent / 100); above < rank && !std::ranges::count(ranks, above))
                ranks.push_back(above);
        return ranks;
    }
};
