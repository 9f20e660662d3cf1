#pragma once

// The raid of a player's guild: a boss behind the other.
struct GuildRaid
{
    static constexpr int BATTLES = 3; // a day

    int stage = 1;
    int wounds = 0; // HP that its boss has lost

    struct Today
    {
        int battles = 0;
    };

    int hp() const; // that its boss has left; 0 after the last stage
};
