#pragma once

#include "engine/base/Clock.h"

#include <cstdint>
#include <map>
#include <set>

// The timed challenges: which of their levels a player has won, and how often each was tried today.
struct Challenges
{
    static constexpr int PAUSE = 300'000; // ms between two battles of an activity

    std::set<int> cleared;
    std::map<int, int64_t> readyAt; // ms, by activity

    bool isReady(int activity) { return Clock::now() >= readyAt[activity]; }

    struct Today
    {
        std::map<int, int> tries; // by activity
        bool isSeen = false;
    };
};
