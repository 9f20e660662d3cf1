#pragma once

#include "engine/base/Value.h"

// What can be drawn from, by the numbers of the table ExploreItem.
enum DrawPool : int
{
    GOLD_POOL = 1,
    CRYSTAL_POOL = 2,
    PET_POOL = 3,
    BOX_POOL = 4,    // of the shop
    LIMITED_POOL = 5 // of an event
};

// What the next draws of a pool cost: the first one nothing or half, ten at half once, or an item in place of money.
//
//     const DrawOffer::Price price = crystals.price(10);
//     if (canPay(this, {price.id, price.amount}))
//         ask([] { message->sendExplore(CRYSTAL_POOL, 10); });
//     ...and when they are there:
//     crystals.drew(10);
class DrawOffer
{
public:
    enum State
    {
        FREE = 1,
        HALF = 2,
        FULL = 3
    };
    struct Price
    {
        std::string text() const; // "free", "6/1" of an item that pays, or the amount

        int id;     // a currency, or the item that pays instead
        int amount; // 0: free
        bool half;
    };
    Price price(int times) const;
    int untilSure(int period) const; // draws before the one that surely brings something good
    void drew(int times);            // they are paid for

    // The same for a player who owns so many of the item that pays, with the pool's row of the table.
    Price price(int times, const Value& row, int items) const;
    void drew(int times, int itemsLeft);

    int pool;
    State one = FULL;
    bool tenAtHalf = false;
    int made = 0;
};
