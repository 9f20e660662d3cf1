#pragma once

#include "events/ActivityState.h"
#include "events/EventResults.h"
#include "events/RacePages.h"
#include "local/replies/Reply.h"

#include <map>
#include <set>
#include <vector>

// The events of a new server, and those that last for some days. What a goal or a box brings is a list of rewards and
// nothing else (rewardReply).

struct ServerDay
{
    int day = 1; // since the server opened
    int arenaWins = 0;
    int arenaRank = 0; // 0: none
    int trialFloor = 0;
};
Package dayGoals(const ServerDay& today, const std::set<int>& taken);
Package carnival(const ServerDay& today, const std::map<int, std::set<int>>& taken); // numbers of goals by their list
Package raceRanking(HttpOrder order, int day, const std::vector<Racer>& racers);

Package limitedDraw(int seconds, int score, const std::set<int>& boxes, const std::vector<EventResult>& ranking);
Package limitedDrawRanking(const std::vector<EventResult>& ranking);
struct LimitedDrawing
{
    int diamonds = 0; // that are left
    int score = 0;
    Reward extra;
    Rewards items;
};
Package limitedDrawn(const LimitedDrawing& draw, const std::vector<EventResult>& ranking);

struct GroupOffer
{
    int id;
    int sold;   // on the whole server
    int bought; // by the player
};
Package groupOffers(int seconds, const std::vector<GroupOffer>& offers);
Package groupBought(int diamonds, int sold, const Reward& goods);

Package petOffer(const ActivityRecord& progress);
Package luckyCat(int tries, const std::vector<EventResult>& latest);
Package luckyCatPaid(int diamonds, const std::vector<EventResult>& latest);
