#pragma once

#include "engine/Engine.h"
#include "items/ClaimSign.h"
#include "net/Package.h"

#include <set>

struct BossFighter
{
    int server = 0;
    std::string name;
    int head = 0;
    int damage = 0;
};

// The boss that all players fight together, as the server last told of it.
//
//     if (boss.read(reply))
//         show();
struct BossState
{
    enum Phase
    {
        UNKNOWN = 0,
        WAITING = 1,
        FIGHTING = 2,
        ENDED = 3
    };
    Phase phase = UNKNOWN;
    bool isAuto = false;   // the server fights for the player
    ValueMap row;          // in the table of bosses
    uint64_t startsAt = 0; // ms, as the others: when the next fight begins
    uint64_t readyAt = 0;  // when the player may fight again
    uint64_t endsAt = 0;
    int64_t hp = 0;
    int64_t fullHp = 0;
    int ownDamage = 0;
    std::vector<BossFighter> ranking;
    std::optional<BossFighter> best;   // who has hit hardest
    std::optional<BossFighter> killer; // who has struck the last blow
    std::set<int> claimed;             // rewards

    // False: the reply was cut short and nothing has changed.
    bool read(Package& reply);
    bool readRefresh(Package& reply); // while the fight goes on

    int percentLeft() const;
    ClaimState reward(int place) const; // for damage, from 0 on

private:
    void readFight(Package& reply);
    void readRanking(Package& reply);
    void readHeroes(Package& reply);
};
