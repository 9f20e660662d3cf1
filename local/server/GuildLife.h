#pragma once

#include <cstdint>
#include <set>

// What one player does in their guild.
struct GuildLife
{
    static constexpr int STAMINA_GIFTS = 5; // a day

    std::set<uint64_t> stars; // given to other members
    uint64_t heard = 0;       // the last line that was said there

    struct Today
    {
        bool hasWelfare = false;
        std::set<uint64_t> staminaSentTo;
    };
};
