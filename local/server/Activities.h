#pragma once

#include <map>
#include <set>
#include <vector>

struct ActivityRecord;
struct Player;

// What a player has taken from the timed activities.
struct Activities
{
    std::map<int, std::set<int>> taken; // places of rewards, by activity
    bool hasFund = false;
    std::set<int> fundLevels;
    std::map<int, int> cards; // how often each still pays, by its price

    struct Today
    {
        std::set<int> staminaGifts; // by the hour at which they begin
        std::set<int> cards;
    };
};

ActivityRecord activityOf(const Player& player, int id); // as the game is told
std::vector<int> activityTips(const Player& player);     // red dots
