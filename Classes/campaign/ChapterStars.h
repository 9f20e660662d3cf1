#pragma once

#include <map>

// The stars that the player has won in a chapter, and the boxes that they open, one after the other.
struct ChapterStars
{
    static constexpr int BOXES = 3;

    int won = 0;
    int all = 0;   // that can be won
    int taken = 0; // boxes
    bool isBegun = false;

    static std::map<int, ChapterStars> count(); // by chapter

    int neededFor(int box) const; // 1 to BOXES
    int opened() const;           // the last box that they open; 0: none
    bool canClaim() const { return opened() > taken; }
};
