#pragma once

#include <map>
#include <vector>

// How far a player has climbed in the trial tower, and what the fights have left of their pets.
struct Tower
{
    static constexpr int MOST_TILES = 9;

    int floor = 1;
    int bestFloor = 1;
    int stars = 0;
    int opponent = 0;        // whom the player has chosen on this floor; 0: nobody yet
    int tiles = 3;           // the next battle begins with
    std::map<int, int> pets; // percent of their HP; who isn't here is whole

    std::vector<int> robots() const; // on this floor, the easiest first
    void climb(int starsWon);
};
