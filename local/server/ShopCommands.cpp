/*
 * Sells goods from counters that are filled only when somebody looks. The commands reach a counter
 * through counterIn(), which fills it anew once the part of the day has changed. The stock is
 * dealt out in turn, and the counter's round decides where the next set begins.
 */
#include "engine/base/Clock.h"
#include "local/server/Commands.h"

#include <algorithm>

// The shops. Their goods stand in the sample world; each player gets a part of them, and other ones several times a
// day.
namespace
{
constexpr int GOODS = 8; // at a time
// In one shop the first refresh costs 25, the second 75, the third 125.
constexpr int REFRESH_PRICE = 25, REFRESH_RISE = 50;
// Discounts are tenths of the price: 200 at a discount of 8 costs 200 * 8 / 10 = 160.
constexpr int FULL_PRICE = 10;
constexpr int NEW_GOODS_HOURS[] = {9, 12, 18, 21}; // and midnight

std::string period()
{
    const int64_t now = Clock::now() / 1000;
    const int hour = std::stoi(Clock::text(now, "%H"));
    // Counts the hours of the list that have been reached: 0 at 8 o'clock, 1 at 9, 4 at 22. The
    // date in front makes midnight a change too.
    const auto part = std::ranges::upper_bound(NEW_GOODS_HOURS, hour) - NEW_GOODS_HOURS;
    return Clock::text(now, "%Y-%m-%d ") + std::to_string(part);
}

const Value& stockOf(int shop)
{
    const Value& stock = Samples::world("shops")[std::to_string(shop)];
    check(!stock.isNone());
    return stock;
}

void fill(Shops::Counter& counter, const Value& stock)
{
    const ValueVector rows = stock.asVector();
    counter.period = period();
    counter.goods.clear();
    for (int i = 0; i < GOODS; ++i)
    {
        // With 20 rows, round 0 takes rows 0 to 7, and round 2 takes 16 to 19 and then 0 to 3.
        const Value& row = rows[(counter.round * GOODS + i) % rows.size()];
        const Value& discount = row[4];
        // The round is part of the id, 3000 to 3007 in round 2, so an id from an older set isn't
        // found among the new goods.
        counter.goods.push_back({.id = 1000 * (counter.round + 1) + i,
                                 .place = i + 1,
                                 .item = row[0].asInt(),
                                 .count = row[1].asInt(),
                                 .money = row[2].asInt(),
                                 .price = row[3].asInt(),
                                 .discount = discount.isNone() ? FULL_PRICE : discount.asInt()});
    }
    ++counter.round;
}

Shops::Counter& counterIn(Player& player, int shop)
{
    const Value& stock = stockOf(shop);
    Shops::Counter& counter = player.shops.counters[shop];
    // A new counter has an empty period, so it is filled at the first visit.
    if (counter.period != period())
        fill(counter, stock);
    return counter;
}

Package enter(Player& player, Package& request)
{
    const int shop = request.getByte();
    return shopGoods(player.today.shops.refreshes[shop], counterIn(player, shop).goods);
}

Package refresh(Player& player, Package& request)
{
    const int shop = request.getByte();
    Shops::Counter& counter = counterIn(player, shop);
    int& refreshes = player.today.shops.refreshes[shop];
    // The price depends on the refreshes made before this one, so the count may rise only
    // afterwards.
    player.pay(MONEY_DIAMOND, REFRESH_PRICE + REFRESH_RISE * refreshes);
    ++refreshes;
    fill(counter, stockOf(shop));
    return shopRefreshed(player.money[MONEY_DIAMOND], refreshes, counter.goods);
}

Package buy(Player& player, Package& request)
{
    std::vector<Goods>& list = counterIn(player, request.getByte()).goods;
    const auto goods = std::ranges::find(list, request.getInt(), &Goods::id);
    check(goods != list.end() && !goods->soldOut);
    player.pay(goods->money, goods->price * goods->discount / FULL_PRICE);
    player.giveClosed({{goods->item, goods->count}});
    goods->soldOut = true;
    return goodsBought(goods->money, player.money[goods->money]);
}
}

const Commands SHOP_COMMANDS{
    {SHOP_ENTER, enter},
    {SHOP_REFRESH, refresh},
    {SHOP_BUY, buy},
};
