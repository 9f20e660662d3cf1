#pragma once

#include "local/replies/Teams.h"

// The arena and the ring of rivals, as the server tells of them.

struct ArenaOpponent
{
    int rank = 1;
    bool hasMonsters = false; // a team of the game's own
    int level = 1;
    int vip = 0;
    int server = 1;
    std::string name;
    int head = 1;
    int power = 0;
    int firstValue = 0;
    std::vector<int> comboLevels;
    Team team;
};

struct ArenaInfo
{
    int rank = 1;
    int bestRank = 1;
    int rest = 0;    // seconds until the next battle
    int battles = 0; // today, as are the next two
    int changes = 0;
    int bought = 0;
    std::vector<int> battleRewards; // claimed ones, as are the next
    std::vector<int> rankRewards;
    std::vector<ArenaOpponent> opponents; // the player among them
};
Package arenaInfo(const ArenaInfo& info);
Package arenaChanged(int rank, int diamonds, const std::vector<ArenaOpponent>& opponents);
Package arenaRewards(const Rewards& rewards);
Package arenaRanking(int rank, const std::vector<ArenaOpponent>& players);

struct RingRival
{
    bool hasMonsters = false;
    int power = 0;
    int server = 1;
    std::string name;
    int level = 1;
    std::vector<int> comboLevels;
    Team team;
};

struct RingLevel
{
    int powerFrom = 0;
    int powerTo = 0;
    std::vector<RingRival> rivals;
};
Package ringLevel(const RingLevel& level);

struct RingInfo
{
    int cleared = 0;
    std::vector<int> claimed;
    int mostPets = 5;
    std::vector<int> pets;
    RingLevel level;
    RingRival holder; // of the throne
};
Package ringInfo(const RingInfo& info);
Package ringRewards(const Rewards& rewards);
