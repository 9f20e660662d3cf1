#pragma once

#include "engine/base/Value.h"

#include <vector>

class Package;

struct GiftRecord
{
    int gold = 0;
    int diamonds = 0;
    int itemID = 0; // 0: none
    int itemCount = 0;
};

// What a day of the month brings: one thing, or nothing where the id is 0.
struct DayRecord
{
    int id = 0;
    int count = 0;
    int doubledFromVip = 0; // the level from which it counts twice; 0: for nobody
};

// The next gift for coming often.
struct BonusRecord
{
    int id = 0;
    int daysNeeded = 1; // in all, over the months
    GiftRecord gift;
};

// How often the player has signed in, and for what.
struct SignRecord
{
    bool isOpen = false; // today's
    int daysThisMonth = 0;
    std::vector<DayRecord> days;
    int daysInAll = 0;
    BonusRecord bonus;

    bool hasBonus() const { return daysInAll >= bonus.daysNeeded; }
};

SignRecord readSignRecord(Package& reply);
BonusRecord readBonus(Package& reply);
GiftRecord readGift(Package& reply);

ValueVector rewardsIn(const GiftRecord& gift); // without what there is none of
