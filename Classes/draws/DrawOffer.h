#pragma once

#include "items/Payment.h"

// What the next draws of a pool cost: the first one nothing or half, ten at half once, or an item in place of diamonds.
//
//     const DrawOffer::Price price = crystals.price(10);
//     if (canPay(this, {price.id, price.amount}))
//         ask([] { message->sendExplore(CRYSTAL_POOL, 10); });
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
        int id;     // diamonds, or the item that pays instead
        int amount; // 0: free
        bool half;
    };
    Price price(int times) const;
    int untilSure(int period) const; // draws before the one that surely brings something good
    void drew(int times);

    int pool;
    State one = FULL;
    bool tenAtHalf = false;
    int made = 0;
};
