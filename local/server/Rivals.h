#pragma once

#include <set>
#include <vector>

// The ring of rivals: twelve levels, and the throne behind them.
struct Rivals
{
    static constexpr int LEVELS = 12;
    static constexpr int THRONE = LEVELS + 1;
    static constexpr int PLACES = 5; // on each level; the throne has one
    static constexpr int PETS = 5;   // that may fight at once

    static std::vector<int> petsAllowed();
    static bool mayFight(int pet);

    int power = 0;   // of the formation that fights there
    int cleared = 0; // levels, up to and with the throne
    int level = 0;   // where the player stands since the last victory there
    int place = 0;
    std::set<int> rewards; // taken ones, by level

    bool isOnThrone() const { return level == THRONE; }
    bool hasReward() const { return int(rewards.size()) < cleared; } // that can be claimed
};
