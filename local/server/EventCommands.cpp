/*
 * Runs events that last for some days: a draw with a ranking, group buying, a pet offer and a
 * lucky cat. What the player has done lies in player.events, and the other players in the rankings
 * and win lists are made up from the sample players. Commands that take diamonds first check that
 * their event still runs, and change the counters after payment. payLimitedDraw settles the draw's
 * ranking once its time is up.
 */
#include "events/GroupGoods.h"
#include "local/replies/Activities.h"
#include "local/replies/Events.h"
#include "local/server/Commands.h"
#include "local/server/Opponents.h"
#include "player/ActivityTimes.h"

#include "draws/DrawOffer.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"

#include <algorithm>

// Events that last for some days: the limited draw, group buying, the pet for whoever recharges, the lucky cat.
namespace
{
constexpr const char* IS_OVER = "tsxt020";

enum Event // in the table of activities
{
    PET_OFFER = 1000,
    LUCKY_CAT = 1001,
    LIMITED_DRAW = 1002,
    GROUP_SALE = 1003
};

int secondsLeft(const Player& player, Event event)
{
    const uint64_t end = activityEnd(Samples::row("OperatingData", event), player.serverOpenTime);
    // The end is made signed before the subtraction, so that a past one gives a negative number,
    // which becomes 0. Parts of a second are dropped: with 999 ms left, the event already counts
    // as over.
    return int(std::max<int64_t>(0, int64_t(end) - Clock::now()) / 1000);
}

void checkRuns(const Player& player, Event event)
{
    check(secondsLeft(player, event) > 0, IS_OVER);
}

// --- The limited draw

constexpr int POINTS = 10; // for each thing

std::vector<EventResult> drawRanking(const Player& player)
{
    constexpr int POWER_PER_DRAW = 1750;
    std::vector<EventResult> players;
    // The division drops its remainder before the points are multiplied: a power of 36000 gives 20
    // draws and so 200 points.
    for (const auto& [id, other] : samplePlayers())
        players.push_back({player.server, other["name"].asString(), other["power"].asInt() / POWER_PER_DRAW * POINTS});
    if (player.events.drawScore > 0)
        players.push_back({player.server, player.name, player.events.drawScore});
    // The player was added last and the sort is stable, so on equal points the others stay ahead.
    std::ranges::stable_sort(players, std::greater(), &EventResult::value);
    return players;
}

Package showDraw(Player& player, Package&)
{
    const Events& events = player.events;
    return limitedDraw(secondsLeft(player, LIMITED_DRAW), events.drawScore, events.drawBoxes, drawRanking(player));
}

Package refreshRanking(Player& player, Package&)
{
    return limitedDrawRanking(drawRanking(player));
}

Package draw(Player& player, Package& request)
{
    const int times = request.getInt();
    check(times == 1 || times == 10);
    checkRuns(player, LIMITED_DRAW);
    const Value& pool = Samples::row("ExploreItem", LIMITED_POOL);
    player.pay(MONEY_DIAMOND, pool[times == 1 ? "one_price" : "ten_price"].asInt());

    const ValueVector things = pool["Preview_item"].asVector();
    LimitedDrawing drawing{.extra = {pool["buy_item_1"].asInt(), times}};
    for (int i = 0; i < times; ++i)
    {
        // Each pick is made from the whole list, so one thing can come up several times in ten
        // draws.
        const Value& thing = things[int(Random::next() % uint32_t(things.size()))];
        drawing.items.push_back({thing[0].asInt(), thing[1].asInt()});
    }
    player.giveClosed(drawing.items);
    player.giveClosed({drawing.extra});
    player.events.drawScore += POINTS * times;
    drawing.diamonds = player.money[MONEY_DIAMOND];
    drawing.score = player.events.drawScore;
    return limitedDrawn(drawing, drawRanking(player));
}

Package openDrawBox(Player& player, Package& request)
{
    const int number = request.getInt();
    const Value& event = Samples::row("TimeVestari", 1); // all servers are of one group
    const Value& step = event["phase_integral"][number - 1];
    check(!step.isNone() && player.events.drawScore >= step.asInt());
    // The insertion both tests and marks the box: a second request for the same number finds it
    // there and is refused before anything is given.
    check(player.events.drawBoxes.insert(number).second);
    const Rewards rewards = rewardsOf(event["phase_rewards"][number - 1]);
    player.give(rewards);
    return rewardReply(TIME_PET_REWARDS, rewards);
}

// --- Group buying

// To everybody, since the event began. Others buy so many a day.
int soldOf(Player& player, int id)
{
    const int days = openDay(player.serverOpenTime, Clock::now());
    // On open day 3, with 50 sold a day and 4 bought by the player, this gives 154. The lookup
    // adds an entry of 0 for goods not bought yet, which is why the player isn't const.
    return days * Samples::world("group_sales")[std::to_string(id)].asInt() + player.events.groupGoods[id];
}

Package showGoods(Player& player, Package&)
{
    std::vector<GroupOffer> offers;
    for (const auto& [key, row] : Samples::table("GroupBuying"))
    {
        const int id = std::stoi(key);
        offers.push_back({id, soldOf(player, id), player.events.groupGoods[id]});
    }
    return groupOffers(secondsLeft(player, GROUP_SALE), offers);
}

Package buyGoods(Player& player, Package& request)
{
    const int id = request.getInt();
    const GroupGoods goods{Samples::row("GroupBuying", id), soldOf(player, id), player.events.groupGoods[id]};
    checkRuns(player, GROUP_SALE);
    // With nothing left, every amount is refused. The whole purchase is paid at the price that
    // held before it, as the goods were looked up with the old counts.
    const int amount = amountIn(request, goods.left());
    player.pay(MONEY_DIAMOND, goods.price() * amount);
    const Reward bought{goods.row["item_id"].asInt(), goods.row["num"].asInt() * amount};
    player.give(bought);
    player.events.groupGoods[id] += amount;
    return groupBought(player.money[MONEY_DIAMOND], soldOf(player, id), bought);
}

// --- A pet for whoever recharges, and the lucky cat

Package showPetOffer(Player& player, Package& request)
{
    const int id = request.getInt();
    check(id == PET_OFFER);
    return petOffer(activityOf(player, id));
}

std::vector<EventResult> latestWins(const Player& player)
{
    constexpr size_t SHOWN = 9;
    std::vector<EventResult> wins;
    // The player's own wins come first and the samples fill up the list, so nine wins push all the
    // samples out.
    for (const int diamonds : player.events.catWins)
        wins.push_back({player.server, player.name, diamonds});
    for (const auto& [id, other] : samplePlayers())
        wins.push_back({player.server, other["name"].asString(), 100 + other["power"].asInt() / 65});
    // Without the min, a shorter list would be padded with blank entries.
    wins.resize(std::min(SHOWN, wins.size()));
    return wins;
}

Package showCat(Player& player, Package&)
{
    return luckyCat(int(player.events.catWins.size()), latestWins(player));
}

Package payCat(Player& player, Package&)
{
    std::vector<int>& wins = player.events.catWins;
    // The tier follows from the wins so far: after two wins, row 3 sets the price, the VIP level
    // and the range. When no row is left, the check below refuses.
    const Value& tier = Samples::row("CatDiamond", int(wins.size()) + 1);
    checkRuns(player, LUCKY_CAT);
    check(!tier.isNone() && player.vip >= tier["vip_lv"].asInt());
    player.pay(MONEY_DIAMOND, tier["need_num"].asInt());
    const int least = tier["get_num"][0].asInt(), most = tier["get_num"][1].asInt();
    // Both ends can come up: from 100 to 150 the remainder runs from 0 to 50. The win goes to the
    // front, where the next line reads it, and moves the player to the next tier.
    wins.insert(wins.begin(), least + int(Random::next() % uint32_t(most - least + 1)));
    player.give({MONEY_DIAMOND, wins.front()});
    return luckyCatPaid(player.money[MONEY_DIAMOND], latestWins(player));
}
}

void payLimitedDraw(Player& player)
{
    if (player.events.drawScore == 0 || secondsLeft(player, LIMITED_DRAW) > 0)
        return;
    const std::vector<EventResult> ranking = drawRanking(player);
    // A score above 0 puts the player in the ranking, so the search by name finds a place, counted
    // from 1.
    const int place = int(std::ranges::find(ranking, player.name, &EventResult::name) - ranking.begin()) + 1;
    const Value& event = Samples::row("TimeVestari", 1);
    // The counter keeps each range of places in step with the rewards at the same index.
    for (int i = 0; const Value& places : event["rank"].asVector())
    {
        if (place >= places[0].asInt() && place <= places[1].asInt())
            player.receive("limited_draw", place, rewardsOf(event["sepecial_rewards"][i]));
        ++i;
    }
    // Without this, the next call would send the letter again.
    player.events.drawScore = 0;
}

const Commands EVENT_COMMANDS{
    {TIME_PET, showDraw},
    {TIME_PET_REFRESH, refreshRanking},
    {TIME_PET_BUY, draw},
    {GROUP_BUYING, showGoods},
    {GROUP_BUYING_BUY, buyGoods},
    {TIME_PET_REWARDS, openDrawBox},
    {LUCKY_CAT_INFO, showCat},
    {LUCKY_CAT_BUY, payCat},
    {ACTIVITY_SPECIAL, showPetOffer},
};
