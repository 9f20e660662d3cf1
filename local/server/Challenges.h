#pragma once

#include <map>
#include <set>

// The timed challenges: which of their levels a player has won, and how often each was tried today.
struct Challenges
{
    std::set<int> cleared;

    struct Today
    {
        std::map<int, int> tries; // by activity
    };
};
