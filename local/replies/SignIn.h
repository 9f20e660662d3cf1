#pragma once

#include "local/replies/Reply.h"

// The month's calendar, and the gifts of the first seven days.

struct SignDay
{
    int count = 1;
    int doubledFromVip = 0; // 0: for nobody
    int gold = 0;
    int diamonds = 0;
    Reward item;
};

// For so many days signed in all.
struct SignAward
{
    int id = 1;
    int daysNeeded = 0;
    int gold = 0;
    int diamonds = 0;
    Reward item;
};

struct SignMonth
{
    bool signedToday = false;
    int signedDays = 0;
    std::vector<SignDay> days;
    int signedInAll = 0;
    SignAward next;
};
Package signMonth(const SignMonth& month);
Package daySigned(int gold, int diamonds, const Reward& item); // the player's totals
Package signAwardTaken(int gold, int diamonds, const Reward& item, const SignAward& next);

Package firstWeek(bool giftIsOpen, int giftsTaken);
Package firstWeekGift(const Rewards& rewards);
