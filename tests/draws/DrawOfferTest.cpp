/*
 * Checks the rules for the price of a draw and for how the offer changes after it, with one table
 * of cases for each. No stage is needed, since an offer is plain data: price() reads it, drew()
 * moves it on and untilSure() counts from the draws made.
 */
#include "draws/DrawOffer.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace
{
constexpr int TICKET = 1116002;
}

TEST(DrawOffer, TellsWhatTheNextDrawsCost)
{
    using enum DrawOffer::State;
    // A free draw costs nothing and keeps the items. After that one item pays for a single draw
    // before any crystals do, even at half price. Ten draws never take items here. Half of 275 is
    // rounded down to 137.
    constexpr struct
    {
        int pool, times;
        DrawOffer::State one;
        bool tenAtHalf;
        int items;
        int id, amount;
        bool half;
    } CASES[] = {
        {CRYSTAL_POOL, 1, FREE, false, 3, MONEY_DIAMOND, 0, false}, // keeps the items
        {CRYSTAL_POOL, 1, HALF, false, 3, TICKET, 1, false},
        {CRYSTAL_POOL, 1, HALF, true, 0, MONEY_DIAMOND, 137, true},
        {CRYSTAL_POOL, 1, FULL, true, 0, MONEY_DIAMOND, 275, false},
        {CRYSTAL_POOL, 10, FREE, true, 3, MONEY_DIAMOND, 1250, true},
        {CRYSTAL_POOL, 10, FREE, false, 3, MONEY_DIAMOND, 2500, false},
        {GOLD_POOL, 10, FREE, false, 0, MONEY_GOLD, 2500, false},
    };
    const ValueMap row{{"one_price", 275}, {"ten_price", 2500}, {"first_use_item", TICKET}};
    for (const auto& c : CASES)
    {
        const DrawOffer offer{.pool = c.pool, .one = c.one, .tenAtHalf = c.tenAtHalf};
        const DrawOffer::Price price = offer.price(c.times, row, c.items);
        // The difference of the pointers is the index of the case, which a failure then shows.
        EXPECT_EQ(std::tuple(price.id, price.amount, price.half), std::tuple(c.id, c.amount, c.half)) << &c - CASES;
    }
}

TEST(DrawOffer, GetsDearerWithEachDraw)
{
    using enum DrawOffer::State;
    // Single crystal draws go from free to half to full, whatever items are left. For boxes the
    // state stays at half while items remain and becomes full with the last one. Ten crystal draws
    // leave the state of the single one alone.
    constexpr struct
    {
        int pool, times, itemsLeft;
        DrawOffer::State before, after;
    } CASES[] = {
        {CRYSTAL_POOL, 1, 2, FREE, HALF}, {CRYSTAL_POOL, 1, 2, HALF, FULL}, {CRYSTAL_POOL, 10, 0, FREE, FREE},
        {BOX_POOL, 10, 2, FREE, HALF},    {BOX_POOL, 1, 2, HALF, HALF},     {BOX_POOL, 1, 0, HALF, FULL},
        {BOX_POOL, 1, 0, FULL, FULL},
    };
    for (const auto& c : CASES)
    {
        DrawOffer offer{.pool = c.pool, .one = c.before, .tenAtHalf = true, .made = 3};
        offer.drew(c.times, c.itemsLeft);
        EXPECT_EQ(offer.one, c.after) << &c - CASES;
        // Only ten draws use up the half price for ten.
        EXPECT_EQ(offer.tenAtHalf, c.times == 1);
        // Counts the draws that still come before the sure one: 3 + 1 = 4 made leaves 5, and 3 +
        // 10 = 13 made leaves 6, as 3 would.
        EXPECT_EQ(offer.untilSure(10), c.times == 1 ? 5 : 6);
    }
    EXPECT_EQ(DrawOffer({.pool = PET_POOL, .made = 19}).untilSure(10), 0);
}
