#pragma once

#include <cstdint>
#include <vector>

// The league: a player's points of this season, and whom they may challenge.
struct League
{
    static constexpr int TICKETS = 1; // a challenge costs
    static constexpr int POINTS = 20; // a victory brings

    int score = 1000;
    std::vector<uint64_t> offered = opponents(0);

    static std::vector<uint64_t> opponents(int turn); // three of the others; each turn others
};
