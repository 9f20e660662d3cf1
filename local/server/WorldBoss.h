#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <vector>

// The boss whom all players fight together, as this player has met it. Others strike it while the player looks on.
struct WorldBoss
{
    enum Phase // as the game's: between two fights, during one, and while its rewards can be taken
    {
        WAITING = 1,
        FIGHTING = 2,
        ENDED = 3
    };
    static constexpr uint64_t FIGHT = 30 * 60'000, REWARDS = 9 * 60'000, BREAK = 60'000; // ms
    static constexpr uint64_t PAUSE = 60'000; // between two battles of the player

    int id = 1;
    uint64_t endsAt = 0;            // ms, as readyAt; 0: nobody has met it yet
    uint64_t readyAt = 0;           // when the player may fight again
    bool isAuto = false;            // the player need not be there to fight
    std::map<uint64_t, int> damage; // by player
    uint64_t killer = 0;
    int strikes = 0; // of others
    std::set<int> claimed;

    void goOn(uint64_t player, int power); // to what the clock says; power: of the player's team
    void strike(uint64_t player, int damage);
    void strikeByOthers();

    Phase phase() const;
    int next() const;                                              // its id
    uint64_t startsAt() const { return endsAt + REWARDS + BREAK; } // the next one
    int fullHp() const;
    int hp() const;
    int damageOf(uint64_t player) const;
    std::vector<uint64_t> ranking() const;
};
