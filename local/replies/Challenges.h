#pragma once

#include "local/replies/Reply.h"

#include <map>
#include <set>

// The timed challenges.
struct ActivityState
{
    int id = 0;
    bool isOpen = true;
    int pause = 0; // seconds until the next battle
    int triesLeft = 0;
};
Package challengeStates(const std::set<int>& cleared, const std::vector<ActivityState>& activities);

// The trial tower: where the player stands, what waits on the floor, and a climb without fights.
struct OfferedBuff
{
    int id = 0;
    bool isBought = false;
};
using BuffOffers = std::map<int, std::vector<OfferedBuff>>; // by floor

struct TowerState
{
    int match = 0; // how strong opponents are
    int floor = 1;
    int bestFloor = 1;
    int stars = 0;
    std::vector<int> claimed; // rewards
    std::vector<int> buffs;
    std::map<int, int> pets; // percent of their HP
    BuffOffers offers;       // that a sweep has left open
};
Package towerState(const TowerState& state);

struct TowerRobot
{
    int id = 0;
    std::string name;
};
Package towerFight(int tiles, int onlyRobot, const std::vector<TowerRobot>& robots);
Package towerBuffs(const std::vector<int>& buffs);
Package towerTreasure(const Rewards& rewards);
Package towerBoxOpened(int diamonds, const Rewards& rewards);
Package towerSwept(int floor, int stars, const std::vector<Rewards>& gains, const BuffOffers& offers);
Package towerBoxesOpened(int diamonds, const std::vector<Rewards>& boxes);
Package towerReward(const Rewards& rewards);
Package towerDone(HttpOrder order); // a purchase of a buff, the end of an offer
