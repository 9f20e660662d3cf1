#pragma once

#include <array>
#include <cstdint>
#include <set>
#include <string>
#include <vector>

// A red packet of which each member of a guild can take one share, as long as there are any.
struct RedPacket
{
    struct Share
    {
        uint64_t player;
        int amount;
    };

    int id = 0;
    int type = 0;        // of those that members send
    uint64_t sender = 0; // 0: the game
    int amount = 0;      // what is left
    int shares = 0;      // that are left
    std::vector<Share> taken;

    bool isTakenBy(uint64_t player) const;
    const Share* largest() const; // null as long as nobody has taken one
    int take(uint64_t player);    // by chance; the last share is all that is left
};

// Those of one day.
struct GuildPackets
{
    std::string date;
    std::array<RedPacket, 3> fromGame; // gold, diamonds, refine stones
    std::vector<RedPacket> fromMembers;

    struct Today // of one player
    {
        std::set<int> fromGame; // of which they took a share, in whatever guild
        int sent = 0;
        int grabbed = 0;
        std::array<int, 3> amounts{}; // that were grabbed
    };
};
