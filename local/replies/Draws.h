#pragma once

#include "local/replies/Pets.h"

#include <optional>

// What can be drawn, and what was.

struct PoolsReport
{
    int goldPause = 0; // seconds until the next free draw
    int freeGold = 0;  // draws
    int goldDraws = 0;
    int crystalState = 3; // of a single draw: free, half, full
    bool tenCrystalsAtHalf = false;
    int crystalDraws = 0;
    std::optional<int> petDraws; // none: that pool is closed
};
Package drawPools(const PoolsReport& pools);
Package boxState(int state, bool tenAtHalf, int opened); // of the box in the shop

struct DrawReport
{
    int currency = 1; // that may have paid, and what is left of it
    int balance = 0;
    int payingItems = 0; // the same of the item that may pay, without what was drawn
    Reward extra;        // comes with every draw
    Rewards items, fragments;
    std::vector<std::pair<int, OwnedPet>> pets;
};
Package drawResult(const DrawReport& draw);
void putLimitedDraw(Package& reply, const Reward& extra, const Rewards& items); // of an event: more fields follow
