#pragma once

#include <map>
#include <set>
#include <vector>

// How far a player has climbed in the trial tower, and what the fights have left of their pets. Each day they begin
// below again.
struct Tower
{
    static constexpr int MOST_TILES = 9;

    int floor = 1;
    int bestFloor = 1;
    int stars = 0;
    int opponent = 0;        // whom the player has chosen on this floor; 0: nobody yet
    int tiles = 3;           // the next battle begins with
    std::map<int, int> pets; // percent of their HP; who isn't here is whole

    std::vector<int> buffs;    // that are bought
    std::set<int> claimed;     // rows of the rewards
    std::map<int, int> scores; // the most stars that a battle has brought, by floor

    // What the floor that was left last still sells or, after a sweep, all those on the way.
    struct Offer
    {
        std::vector<int> buffs;
        std::set<int> bought; // places
    };
    std::map<int, Offer> offers; // by floor
    std::vector<int> boxes;      // floors
    int boxesOpened = 0;         // times
    bool isSwept = false;

    std::vector<int> robots() const; // on this floor, the easiest first
    bool hasReward() const;          // that can be claimed
    void climb(int starsWon);
    void leaveFloor(); // with what it sells
    void beginDay();
};
