/*
 * Works out what the next draws of a pool cost and moves the offer on once they are paid for. The
 * short forms of price and drew look up the table row and the player's items and hand them to the
 * full forms, which decide by these and the offer's own state.
 */
#include "draws/DrawOffer.h"

#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
Value rowOf(int pool)
{
    return user->getBaseExploreMap()[std::to_string(pool)];
}

int itemsFor(int pool)
{
    const int item = rowOf(pool)["first_use_item"].asInt();
    return item > 0 ? user->getItemNumberInBag(item) : 0;
}
}

std::string DrawOffer::Price::text() const
{
    if (amount == 0)
        return lang(Texts::FREE);
    return user->isMoneyTypeByID(id) ? std::to_string(amount)
                                     : formatText("%d/%d", user->getItemNumberInBag(id), amount);
}

DrawOffer::Price DrawOffer::price(int times) const
{
    return price(times, rowOf(pool), itemsFor(pool));
}

void DrawOffer::drew(int times)
{
    drew(times, itemsFor(pool));
}

int DrawOffer::untilSure(int period) const
{
    // With a period of 10 and 3 draws made, 10 - 1 - 3 = 6 come before the sure one; after 9 it is
    // 0, so the very next one is sure. The period must not be 0.
    return period - 1 - made % period;
}

DrawOffer::Price DrawOffer::price(int times, const Value& row, int items) const
{
    const int currency = pool == GOLD_POOL ? MONEY_GOLD : MONEY_DIAMOND;
    const auto reduced = [currency](const Value& price, bool half) -> Price {
        // Half of an odd price is rounded down: 45 becomes 22.
        return {currency, half ? price.asInt() / 2 : price.asInt(), half};
    };
    if (times > 1)
        return reduced(row["ten_price"], tenAtHalf);
    // The order matters for a single draw: a free one is used up before an item, and an item
    // before the half price.
    if (one == FREE)
        return {currency, 0, false};
    if (items > 0)
        return {row["first_use_item"].asInt(), 1, false};
    return reduced(row["one_price"], one == HALF);
}

// A box in the shop stays at half price as long as there are keys for it; elsewhere only single draws count.
void DrawOffer::drew(int times, int itemsLeft)
{
    made += times;
    if (times > 1)
        tenAtHalf = false;
    // With keys left, a box at HALF stays there, but a free one still moves on to HALF. In the
    // other pools, ten draws leave the state of the single draw alone.
    const bool counts = pool == BOX_POOL ? one == FREE || itemsLeft == 0 : times == 1;
    if (counts && one != FULL)
        one = State(one + 1);
}
