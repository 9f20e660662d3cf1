#pragma once

#include <map>
#include <set>
#include <vector>

struct Player;

// What a player has done in the events of a new server, and in those that last for some days.
struct Events
{
    std::set<int> days;                 // whose goals have paid, and the number of the final reward
    std::map<int, std::set<int>> goals; // of the carnival that have paid, by their list

    int drawScore = 0;
    std::set<int> drawBoxes;       // opened ones, from 1 on
    std::map<int, int> groupGoods; // how many were bought of each
    std::vector<int> catWins;      // diamonds, the latest first
    bool racesPaid = false;
};

std::vector<int> eventTips(const Player& player); // red dots

// Letters for the player's places, once each event is over.
void payRaces(Player& player);
void payLimitedDraw(Player& player);
