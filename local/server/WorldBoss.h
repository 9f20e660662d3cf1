#pragma once

#include <cstdint>

// The boss whom all players fight together, as this player has met it.
struct WorldBoss
{
    int id = 1;
    int wounds = 0;       // HP that it has lost
    int damage = 0;       // the player's part in that
    uint64_t readyAt = 0; // ms: when the player may fight again

    int fullHp() const;
    int hp() const;
};
