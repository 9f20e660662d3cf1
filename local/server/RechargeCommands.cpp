/*
 * Sells diamonds and packs for real money, and gifts for VIP levels. An order passes through three
 * steps: makeOrder records it, deliver marks it as paid and hands over the goods, and the game
 * then asks for the result by the order's number. The handlers that answer this last question only
 * report, so asking twice gives nothing twice. VIP gifts need no order and are paid for in
 * diamonds at once.
 */
#include "events/TierCard.h"
#include "local/replies/Recharge.h"
#include "local/server/Commands.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"

#include <algorithm>

// What is sold for real money. An order is made here, the channel service tells when it is paid (deliver), and then the
// game asks for it.
namespace
{
constexpr const char* NOT_PAID_YET = "xtts273";
constexpr int MONTH_CARDS[] = {25, 88}; // yuan: whoever buys diamonds for that much gets the card, too
constexpr int CARD_DAYS = 30;

// The table holds both kinds of goods: a row with rewards is a pack, one without is a tier of
// diamonds.
bool isPack(const Value& goods)
{
    return !goods["rewards"].asVector().empty();
}

// Tells what the next purchase of the tier brings. Once sellDiamonds has entered the tier, the
// answer is the later bonus.
int bonusOf(const Player& player, int tier)
{
    return player.purchases.tiers.contains(tier) ? LATER_BONUS : FIRST_BONUS;
}

void sellDiamonds(Player& player, const Value& tier)
{
    const int id = tier["id"].asInt(), diamonds = tier["base_money"].asInt(), price = tier["rmb"].asInt();
    // The insertion records the tier and tells in one step whether this was its first purchase.
    const bool isFirst = player.purchases.tiers.insert(id).second;
    // The bonus is added for the player but left out of the VIP experience and the total below.
    // With a base of 60 and a first bonus of 60, the player gets 120 diamonds and 60 VIP
    // experience.
    player.give({MONEY_DIAMOND, diamonds + tier[isFirst ? "first_return_money" : "return_money"].asInt()});
    player.gainVipExp(diamonds);
    player.purchases.diamonds += diamonds;
    if (std::ranges::find(MONTH_CARDS, price) != std::end(MONTH_CARDS))
        player.activities.cards[price] += CARD_DAYS;
}

// --- Orders

Package makeOrder(Player& player, Package& request)
{
    const int goods = request.getInt();
    request.getByte(); // the platform
    const Value& row = Samples::row("Recharge", goods);
    // A pack can't be ordered again on the day it was delivered. Tiers of diamonds are not entered
    // in that set by deliver, so they can be ordered repeatedly.
    check(!row.isNone() && !player.today.purchases.packs.contains(goods));
    // The number is made of the player's id, how many orders they had before, and a random part in
    // hexadecimal. The count sets a player's own orders apart: the third order of player 7 begins
    // with 7-2-.
    const std::string order =
        formatText("%llu-%d-%08x", player.id, int(player.purchases.orders.size()), Random::next());
    player.purchases.orders[order] = {.goods = goods};
    return orderMade(order);
}

// The goods of an order that is paid.
const Value& paidGoods(const Player& player, Package& request)
{
    const auto order = player.purchases.orders.find(request.getUTF8());
    request.getByte();
    check(order != player.purchases.orders.end());
    // An order that exists but isn't paid gets a text of its own, apart from the refusal for an
    // unknown number.
    check(order->second.isPaid, NOT_PAID_YET);
    return Samples::row("Recharge", order->second.goods);
}

Package listTiers(Player& player, Package&)
{
    std::map<int, int> bonuses;
    for (const auto& [id, row] : Samples::table("Recharge"))
        if (!isPack(row))
            bonuses[row["id"].asInt()] = bonusOf(player, row["id"].asInt());
    return tierBonuses(bonuses);
}

Package tellDiamonds(Player& player, Package& request)
{
    const int tier = paidGoods(player, request)["id"].asInt();
    return diamondsBought(bonusOf(player, tier), player.money[MONEY_DIAMOND], player.vip, player.vipExp);
}

// --- Packs and gifts. The game adds their rewards itself, diamonds too

int diamondsWithout(const Rewards& rewards, Player player)
{
    // The player is a copy, so this is a trial that leaves the real one alone. Its diamonds start
    // at 0, and whatever give adds is what the rewards are worth. With 500 diamonds, 100 of them
    // from the pack, the result is 400, and the game adds the 100 itself.
    const int diamonds = std::exchange(player.money[MONEY_DIAMOND], 0);
    player.give(rewards);
    return diamonds - player.money[MONEY_DIAMOND];
}

Package listPacks(Player& player, Package&)
{
    std::map<int, Rewards> contents;
    for (const auto& [id, row] : Samples::table("Recharge"))
        if (isPack(row))
            contents[row["id"].asInt()] = rewardsOf(row["rewards"]);
    const std::set<int>& bought = player.today.purchases.packs;
    return packsForSale({bought.begin(), bought.end()}, contents);
}

Package tellPack(Player& player, Package& request)
{
    const Rewards rewards = rewardsOf(paidGoods(player, request)["rewards"]);
    return packBought(diamondsWithout(rewards, player), rewards);
}

Package buyVipGift(Player& player, Package& request)
{
    const int level = request.getInt();
    const Value& row = Samples::row("VIP", level);
    check(level <= player.vip, Refusal::VIP_TOO_LOW);
    check(level > 0 && player.level >= row["lv_limit"].asInt());
    // Each level's gift can be bought once; the level is noted below after it is paid for.
    check(std::ranges::find(player.vipGifts, level) == player.vipGifts.end());
    player.pay(MONEY_DIAMOND, row["price_new"].asInt());
    player.vipGifts.push_back(level);
    const Rewards gift = rewardsOf(row["vip_gift"]);
    // Read after paying but before the gift is handed over, since the game adds the gift's
    // diamonds to this number itself.
    const int diamonds = player.money[MONEY_DIAMOND];
    player.giveClosed(gift);
    return vipGiftBought(diamonds, gift);
}
}

bool deliver(Player& player, const std::string& number, int yuan)
{
    const auto found = player.purchases.orders.find(number);
    if (found == player.purchases.orders.end())
        return false;
    Purchases::Order& order = found->second;
    const Value& goods = Samples::row("Recharge", order.goods);
    // The amount must match the price exactly, and a repeated message about the same order ends
    // here. In both cases nothing about the player has changed.
    if (order.isPaid || yuan != goods["rmb"].asInt())
        return false;
    // Brings the player up to the present first, so that the purchase is entered under the current
    // day.
    player.catchUp();
    order.isPaid = true;
    if (!isPack(goods))
        sellDiamonds(player, goods);
    else
    {
        player.today.purchases.packs.insert(order.goods);
        player.give(rewardsOf(goods["rewards"]));
    }
    return true;
}

const Commands RECHARGE_COMMANDS{
    {RECHARGE_LIST, listTiers},      {RECHARGE_ORDER, makeOrder},      {RECHARGE_RESULT, tellDiamonds},
    {RECHARGE_GIFT_INFO, listPacks}, {RECHARGE_GIFT_RESULT, tellPack}, {VIP_BUY_ITEM, buyVipGift},
};
