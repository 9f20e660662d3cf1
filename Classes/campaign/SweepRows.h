#pragma once

#include "engine/Engine.h"

class Package;

// What a level gave that was won without a battle, round by round.
struct SweepRound
{
    int gold = 0;
    int exp = 0;
    ValueVector items;
};
struct Sweep
{
    std::vector<SweepRound> rounds;
    ValueVector extras; // for all rounds together
};
Sweep readSweep(Package& reply);                // as it stands behind the player's progress
int countInSweep(const Sweep& sweep, int item); // how many of it there were

// A row for each round, one that says that it is over, and one for the extra rewards, if any. Each is unseen until its
// time has come.
struct SweepRow
{
    Node* node;
    float start; // seconds from now
};
std::vector<SweepRow> createSweepRows(const Sweep& sweep);
