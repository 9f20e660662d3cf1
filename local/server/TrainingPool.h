#pragma once

#include <cstdint>
#include <map>
#include <set>

struct Player;

// The places where a player's pets gather experience.
struct TrainingPool
{
    struct Place
    {
        int pet = 0; // 0: nobody
        int exp = 0; // as of then
        uint64_t time = 0;
    };
    std::map<int, Place> places{{1, {}}}; // the open ones, from 1 on

    struct Today
    {
        std::set<uint64_t> helped; // members
    };
};
