/*
 * Turns items into what they are worth: currency, experience, stamina, the content of boxes, or
 * one gift of the player's choice. A use request is gathered into a Used, paid for, and then
 * passed on by the item's kind and id, with the boxes as the last resort. Exchanges and gift boxes
 * have handlers of their own, which also take the payment before they give anything.
 */
#include "local/replies/Bag.h"
#include "local/server/Commands.h"
#include "player/ItemKind.h"
#include "player/Numbers.h"

// What items are good for. The item table says how much is in each, the sample world what lies in boxes.
namespace
{
constexpr int MOST_AT_ONCE = 1'000'000;
constexpr int TO_USE = 1; // in the column item_type
constexpr const char* IS_HIGHEST = "xtts005";

struct Used
{
    int id;
    int count;
    const Value& row;
    // Multiplied in 64 bits, because 5000 times a count of 1,000,000 is already more than an int
    // holds.
    int worth() const { return clampToInt(int64_t(row["value"][0].asInt()) * count); }
};

// Works on its own copy of the list, so the caller's counts stay as they were.
Rewards times(Rewards rewards, int count)
{
    for (Reward& reward : rewards)
        reward.count *= count;
    return rewards;
}

Package openPack(Player& player, const Used& used)
{
    // In a currency pack the value column holds the currency first and the amount second: four
    // packs of 500 give 2000.
    const int currency = used.row["value"][0].asInt();
    player.give({currency, clampToInt(int64_t(used.row["value"][1].asInt()) * used.count)});
    return packOpened(currency, player.money[currency]);
}

Package openBoxes(Player& player, const Used& used)
{
    const Value& content = Samples::world("boxes")[std::to_string(used.id)];
    // Since use() ends here for every item without a handler, this check also refuses usable items
    // that have no box content.
    check(!content.isNone());
    const Rewards gifts = times(rewardsOf(content), used.count);
    player.giveClosed(gifts);
    // A single kind of reward has a reply of its own; an empty list goes out as the longer reply.
    return gifts.size() == 1 ? boxOpened(gifts.front()) : boxesOpened(gifts);
}

Package read(Player& player, const Used& used)
{
    // The highest level is the one without a row after it.
    check(!Samples::row("TrainerExp", player.level + 1).isNone(), IS_HIGHEST);
    player.gainExp(used.worth());
    return experienceUsed(player.level, player.exp);
}

Package eat(Player& player, const Used& used)
{
    player.stamina += used.worth();
    return staminaUsed(player.stamina, player.staminaTime);
}

Package wear(Player& player, const Used& used)
{
    check(!Samples::row("VIP", player.vip + 1).isNone(), IS_HIGHEST);
    player.gainVipExp(used.worth());
    return vipExperienceUsed(player.vip, player.vipExp);
}

constexpr struct
{
    int item;
    Package (*use)(Player& player, const Used& used);
} USES[] = {{1111001, eat}, {1111002, wear}, {1111003, read}};

Package use(Player& player, Package& request)
{
    const int id = request.getInt();
    const int count = amountIn(request, MOST_AT_ONCE);
    const Used used{id, count, Samples::row("Item", id)};
    const int kind = used.row["item_type"].asInt();
    check(used.row["jumping"].asInt() == 0 && (kind == TO_USE || kind == CURRENCY_PACK));
    player.pay(id, count);
    // Must come before the search in USES: here the first value is a currency, not the worth that
    // those handlers multiply.
    if (kind == CURRENCY_PACK)
        return openPack(player, used);
    for (const auto& entry : USES)
        if (entry.item == id)
            return entry.use(player, used);
    return openBoxes(player, used);
}

// Once, or as often as there is enough for.
Package exchange(Player& player, Package& request)
{
    const Value& row = Samples::row("Exchange", request.getInt());
    check(!row.isNone());
    const bool all = request.getByte() == 1;
    const int material = row["cost_id"].asInt(), price = row["cost_num"].asInt();
    // With 25 pieces at a price of 10 this makes 2. With fewer than 10 it still makes 1, so that
    // pay() is asked for a full price and not for nothing.
    const int count = all ? std::max(1, player.items[material] / price) : 1;
    player.pay(material, price * count);
    const Reward made{row["get_id"].asInt(), row["get_num"].asInt() * count};
    player.giveClosed({made});
    return exchanged(made);
}

// Shared by looking and opening, so the place that the player picks refers to the same list in
// both.
Rewards choicesOf(int box)
{
    const Value& choices = Samples::world("gift_boxes")[std::to_string(box)];
    check(!choices.isNone());
    return rewardsOf(choices);
}

Package lookIntoGift(Player&, Package& request)
{
    return giftChoices(choicesOf(request.getInt()));
}

Package openGift(Player& player, Package& request)
{
    const int box = request.getInt();
    const Rewards choices = choicesOf(box);
    // Places count from 0. Being unsigned, the number needs only the one comparison with the size.
    const size_t choice = request.getByte();
    const int count = amountIn(request, MOST_AT_ONCE);
    check(choice < choices.size());
    player.pay(box, count);
    const Rewards gift = times({choices[choice]}, count);
    player.giveClosed(gift);
    return giftChosen(gift.front());
}
}

const Commands BAG_COMMANDS{
    {ITEM_USE, use},
    {EXCHANGE_ITEM, exchange},
    {LUCKY_BOX_ITEMS, lookIntoGift},
    {LUCKY_BOX_GET, openGift},
};
