#pragma once

#include <set>
#include <vector>

// The pet park: whom a player has visited today, and which boxes they have opened after their last victory.
struct Park
{
    struct Today
    {
        bool isSeen = false;
        int visits = 0;
        int beaten = 0; // the last one
        std::set<int> boxes;
    };

    static int today(); // its number
    static std::vector<int> targets(int day = today());
};
