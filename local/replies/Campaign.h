#pragma once

#include "local/replies/Session.h"

// The campaign's map: which levels were won, what a sweep brings, and what the boxes of stars hold.

void putLevels(Package& reply, const std::map<int, ClearedLevel>& levels);
Package levelRecords(const std::map<int, ClearedLevel>& levels);

struct SweptRound
{
    int gold = 0;
    int exp = 0;
    Rewards items;
};

struct SweepResult
{
    int gold = 0; // the player's new total, as are level, exp and stamina: with what lies among the items
    int level = 1;
    int exp = 0;
    int stamina = 0;
    uint64_t staminaTime = 0;
    std::vector<SweptRound> rounds;
    Rewards extras;
};
Package sweepResult(const SweepResult& result);

Package starBoxesOpened(const std::vector<int>& taken, const Rewards& rewards); // taken: all of that chapter
