/*
 * Hands out three kinds of gifts: one for each day signed, an award after every five days signed
 * in all, and the gifts of the first week. The methods that give something first check that it is
 * due, then move the player's counter on, and only then give it. The counters alone decide which
 * row of the data comes next.
 */
#include "local/replies/SignIn.h"

#include "engine/base/Clock.h"
#include "local/server/Commands.h"

#include <chrono>

namespace
{
constexpr int DAYS_PER_AWARD = 5;

int daysInMonth()
{
    using namespace std::chrono;
    const std::tm now = Clock::local(Clock::now() / 1000);
    // tm_year counts from 1900 and tm_mon from 0. The last day of the month is its length, with
    // leap years respected: 29 for February 2024.
    return int(unsigned((year(now.tm_year + 1900) / (now.tm_mon + 1) / last).day()));
}

// A row of the sample world: [VIP level from which it counts twice, gold, diamonds, item, count]
SignDay dayIn(int number)
{
    // Days count from 1, the rows from 0.
    const Value& day = Samples::world("sign_days")[number - 1];
    return {number, day[0].asInt(), day[1].asInt(), day[2].asInt(), {day[3].asInt(), day[4].asInt()}};
}

// One after the other, and from the start again: [gold, diamonds, item, count]
SignAward nextAward(const Player& player)
{
    const ValueVector awards = Samples::world("sign_awards").asVector();
    const int number = player.signAwards;
    // With four awards, a player who has taken five gets row 1 next, as number 6, and needs 30
    // days for it. The max() avoids a division by zero when the list is empty.
    const Value& award = awards[number % std::max(1, awards.size())];
    return {number + 1,
            DAYS_PER_AWARD * (number + 1),
            award[0].asInt(),
            award[1].asInt(),
            {award[2].asInt(), award[3].asInt()}};
}

void give(Player& player, int gold, int diamonds, const Reward& item)
{
    player.money[MONEY_GOLD] += gold;
    player.money[MONEY_DIAMOND] += diamonds;
    // Item 0 stands for a gift of money alone.
    if (item.id != 0)
        player.giveClosed({item});
}

Package showMonth(Player& player, Package&)
{
    SignMonth month{player.today.isSigned, player.signedDays, {}, player.signedInAll, nextAward(player)};
    for (int day = 1; day <= daysInMonth(); ++day)
        month.days.push_back(dayIn(day));
    return signMonth(month);
}

Package signToday(Player& player, Package&)
{
    if (player.today.isSigned || player.signedDays >= daysInMonth())
        throw Refusal{Refusal::NO_MORE_TODAY};
    player.today.isSigned = true;
    ++player.signedInAll;
    // The row goes by how many days were signed, not by the date: whoever signs first on the 10th
    // gets row 1.
    SignDay day = dayIn(++player.signedDays);
    // A level of 0 means that the day is never doubled; with 3, it is doubled from VIP 3 on.
    const int times = day.doubledFromVip > 0 && player.vip >= day.doubledFromVip ? 2 : 1;
    day.item.count *= times;
    give(player, day.gold * times, day.diamonds * times, day.item);
    return daySigned(player.money[MONEY_GOLD], player.money[MONEY_DIAMOND], day.item);
}

Package takeSignAward(Player& player, Package& request)
{
    const SignAward award = nextAward(player);
    // Only the next award can be taken. Once it is, nextAward() has another id, so the same
    // request sent again is refused.
    if (request.getInt() != award.id || player.signedInAll < award.daysNeeded)
        throw Refusal{Refusal::NOT_POSSIBLE};
    ++player.signAwards;
    give(player, award.gold, award.diamonds, award.item);
    return signAwardTaken(player.money[MONEY_GOLD], player.money[MONEY_DIAMOND], award.item, nextAward(player));
}

Package showWeek(Player& player, Package&)
{
    return firstWeek(player.weekGiftIsOpen(), player.sevenDays);
}

Package takeWeekGift(Player& player, Package&)
{
    if (!player.weekGiftIsOpen())
        throw Refusal{Refusal::NO_MORE_TODAY};
    player.today.hasWeekGift = true;
    // The count rises before the lookup, so the first gift is row 1.
    const Rewards gift = rewardsOf(Samples::row("SevenSignIn", ++player.sevenDays)["rewards"]);
    player.give(gift);
    return firstWeekGift(gift);
}
}

const Commands SIGN_IN_COMMANDS{
    {SIGN_ENTER, showMonth}, {SIGN_DAY, signToday},       {SIGN_AWARD, takeSignAward},
    {SIGN7_ENTER, showWeek}, {SIGN7_AWARD, takeWeekGift},
};
