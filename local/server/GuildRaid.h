#pragma once

#include <cstdint>
#include <map>

// The raid of a guild: one boss behind the other, which all members wear down. Each week it begins anew.
struct GuildRaid
{
    static constexpr int BATTLES = 3; // of each member a day

    int week = 0; // see weekNow
    int stage = 1;
    int wounds = 0;                  // HP that its boss has lost
    std::map<uint64_t, int> battles; // against this boss, by member

    int hp() const;           // that its boss has left; 0 after the last stage
    int battlesInAll() const; // each of them makes the next ones easier
    void hurt(int damage);    // the next boss comes when this one falls

    struct Today
    {
        int battles = 0;
    };
};
