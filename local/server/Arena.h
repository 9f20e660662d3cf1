#pragma once

#include <algorithm>
#include <cstdint>
#include <set>
#include <vector>

// A player's place in the arena, and the places that they may fight for.
struct Arena
{
    int rank = 2400;
    int bestRank = 2400;
    int wins = 0;
    uint64_t readyAt = 0; // ms: when the next challenge may begin; 0: there was none yet
    std::vector<int> offered = ranksNear(2400);
    std::set<int> rewards; // taken ones, by the row of their stage

    struct Today
    {
        int battles = 0;
        int bought = 0;
        int changes = 0;
        std::set<int> rewards; // taken ones, by their number of battles
    };
    bool hasReward(const Today& today) const; // that can be claimed

    // Above this one, the nearest last; other ones each turn. Where there are too few, some from behind are added.
    static std::vector<int> ranksNear(int rank, int turn = 0)
    {
        constexpr int TURNS = 5, OFFERED = 5;
        std::vector<int> ranks;
        for (const int percent : {60, 75, 85, 92, 97})
            if (const int above = std::max(1, rank * (percent - turn % TURNS) / 100);
                above < rank && !std::ranges::count(ranks, above))
                ranks.push_back(above);
        for (int behind = rank + 1 + turn % TURNS; ranks.size() < OFFERED; ++behind)
            ranks.push_back(behind);
        return ranks;
    }
};
