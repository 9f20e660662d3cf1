#pragma once

#include "challenge/BossState.h"
#include "local/replies/Reply.h"

// World boss, pet park and endless battle, but for their battles.

Package worldBoss(int id, const BossState& boss); // the fields of its phase
Package worldBossRefresh(const BossState& boss);
Package worldBossAuto(uint64_t readyAt);
Package worldBossReward(const Rewards& rewards);

Package parkTargets(int visits, const std::vector<int>& pets);

struct PointGood
{
    int id = 0;
    int bought = 0;
    int secondsLeft = 0; // of those that are there for a time only
};
Package endlessState(int cleared, const std::vector<PointGood>& limited, const std::vector<PointGood>& ordinary);
Package endlessReplaced(int diamonds, const std::vector<PointGood>& ordinary);
Package endlessBought(const Rewards& balances, const Reward& good);
