#pragma once

#include <cstdint>
#include <vector>

// The league: a player's points of this season, and whom they may challenge.
struct League
{
    static constexpr int TICKETS = 1; // a challenge costs
    static constexpr int POINTS = 20; // a victory brings
    static constexpr int FIRST_SCORE = 1000;

    int season = 0; // 0: they have not been there yet in this one
    int score = FIRST_SCORE;
    int turn = 0; // how often they have asked for others
    std::vector<uint64_t> offered = opponents(0);

    static std::vector<uint64_t> opponents(int turn); // three of the others; each turn others

    int rank() const;
    static int seasonBefore(int days); // its number

    struct Today
    {
        int ticketsBought = 0;
    };
};
