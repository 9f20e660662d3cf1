#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"

#include <optional>
#include <set>
#include <string>
#include <vector>

// How far a guild has come in its raid, where one boss stands behind the other. Stages count from 1.
struct RaidProgress
{
    static constexpr int BATTLES = 3; // of each member a day

    struct Fighter
    {
        std::string name;
        int battles = 0;
    };

    int battlesLeft = BATTLES;
    std::set<int> rewardsTaken; // of stages, by the player
    int stage = 1;              // the one that is fought for
    int bossHp = 0;             // that its boss has left
    int strength = 0;           // that the player's pets gain, in thousandths
    std::vector<Fighter> fighters;

    ValueMap rows; // of the table, by stage

    int stages() const { return rows.size(); }
    Value row(int stage) const;
    int fullHp(int stage) const { return row(stage)["monter_hp"].asInt(); }
    bool isOver() const { return stage == stages() && bossHp == 0; }
    bool isReached(int number) const { return number <= stage || isOver(); }
    bool isCleared(int number) const { return number < stage || isOver(); }
    bool canFight(int number) const { return number == stage && bossHp > 0; }
};
std::optional<RaidProgress> readRaid(Package& reply); // none: cut short
