/*
 * Builds the replies for events: goals and races of a new server, the limited draw, group buying,
 * the pet offer and the lucky cat. Rankings and latest winners share one writer, putResults, and
 * stand last in the replies that have them. The limited draw and the pet offer borrow writers from
 * Draws.cpp and Activities.cpp, so changes there show up here.
 */
#include "local/replies/Events.h"

#include "local/replies/Activities.h"
#include "local/replies/Draws.h"
#include "player/MoneyType.h"

namespace
{
// Writes the results in the order given. No rank is sent, so callers have to pass a ranking
// already sorted.
void putResults(Package& reply, const std::vector<EventResult>& results)
{
    putList(reply, results, [&](const EventResult& result) {
        reply.putInt(result.server);
        reply.putUTF8(result.name);
        reply.putInt(result.value);
    });
}
}

// --- Of a new server

Package dayGoals(const ServerDay& today, const std::set<int>& taken)
{
    Package reply = acceptedReply(RECHARGE_DAY_INFO);
    reply.putInt(today.day);
    reply.putInt(today.arenaRank);
    reply.putInt(today.trialFloor);
    // A set, so the goals taken go out ascending and without duplicates.
    putInts(reply, taken);
    return reply;
}

Package carnival(const ServerDay& today, const std::map<int, std::set<int>>& taken)
{
    Package reply = acceptedReply(OPEN_SERVICE_INFO);
    // Close to dayGoals, but with the arena's wins between day and rank, so the two replies can't
    // be read alike.
    for (const int number : {today.day, today.arenaWins, today.arenaRank, today.trialFloor})
        reply.putInt(number);
    // The goals taken are grouped here: a group 2 with goals 1 and 4 gives 2, then the list of 1
    // and 4.
    putList(reply, taken, [&](const auto& list) {
        reply.putInt(list.first);
        putInts(reply, list.second);
    });
    return reply;
}

// Several races can share this layout, as the caller names the order. Racers have a level where
// other results have a server, and it follows the name.
Package raceRanking(HttpOrder order, int day, const std::vector<Racer>& racers)
{
    Package reply = acceptedReply(order);
    reply.putInt(day);
    putList(reply, racers, [&](const Racer& racer) {
        reply.putUTF8(racer.name);
        reply.putInt(racer.level);
        reply.putInt(racer.value);
    });
    return reply;
}

// --- The limited draw

Package limitedDraw(int seconds, int score, const std::set<int>& boxes, const std::vector<EventResult>& ranking)
{
    Package reply = acceptedReply(TIME_PET);
    reply.putInt(seconds);
    reply.putInt(score);
    putInts(reply, boxes);
    putResults(reply, ranking);
    return reply;
}

// Refreshes just the ranking, in the form that ends limitedDraw.
Package limitedDrawRanking(const std::vector<EventResult>& ranking)
{
    Package reply = acceptedReply(TIME_PET_REFRESH);
    putResults(reply, ranking);
    return reply;
}

Package limitedDrawn(const LimitedDrawing& draw, const std::vector<EventResult>& ranking)
{
    Package reply = acceptedReply(TIME_PET_BUY);
    // The currency is fixed here, while drawResult takes it from its report. The balance that
    // follows is therefore in diamonds.
    reply.putByte(MONEY_DIAMOND);
    reply.putInt(draw.diamonds);
    reply.putInt(draw.score);
    putLimitedDraw(reply, draw.extra, draw.items);
    putResults(reply, ranking);
    return reply;
}

// --- Group buying

Package groupOffers(int seconds, const std::vector<GroupOffer>& offers)
{
    Package reply = acceptedReply(GROUP_BUYING);
    reply.putInt(seconds);
    putList(reply, offers, [&](const GroupOffer& offer) {
        // Writes id, sold and bought for each offer, in this order.
        for (const int number : {offer.id, offer.sold, offer.bought})
            reply.putInt(number);
    });
    return reply;
}

Package groupBought(int diamonds, int sold, const Reward& goods)
{
    Package reply = acceptedReply(GROUP_BUYING_BUY);
    // The goods are a single reward, written as id and count without a list around them. What was
    // sold comes back, too, so the offer's number can be updated without asking for groupOffers
    // again.
    for (const int number : {diamonds, sold, goods.id, goods.count})
        reply.putInt(number);
    return reply;
}

// --- Diamonds bought, diamonds won

Package petOffer(const ActivityRecord& progress)
{
    Package reply = acceptedReply(ACTIVITY_SPECIAL);
    // No id goes ahead of the state, unlike in activityReport, as the order itself tells which
    // activity is meant.
    putActivityState(reply, progress);
    return reply;
}

Package luckyCat(int tries, const std::vector<EventResult>& latest)
{
    Package reply = acceptedReply(LUCKY_CAT_INFO);
    reply.putInt(tries);
    putResults(reply, latest);
    return reply;
}

// Has the shape of luckyCat, but its number is the diamonds, not the tries.
Package luckyCatPaid(int diamonds, const std::vector<EventResult>& latest)
{
    Package reply = acceptedReply(LUCKY_CAT_BUY);
    reply.putInt(diamonds);
    putResults(reply, latest);
    return reply;
}
