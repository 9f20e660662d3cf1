/*
 * Lets a player claim and buy what is open now, and tells what is. Claims are checked against the
 * sample tables, the clock and the player's record, then written into that record, and answered
 * with a new total or the rewards. Tests such as fundPaysAt and cardIsOpen also serve
 * activityTips, so that a red dot and the command behind it agree.
 */
#include "local/replies/Activities.h"
#include "local/server/Commands.h"

#include "engine/base/Clock.h"
#include "player/ActivityTimes.h"
#include "player/Report.h"

#include <algorithm>

// Timed activities, free stamina, month cards and the growth fund.
namespace
{
constexpr int FIRST_WITH_BUTTON = 1000; // from there on activities have buttons of their own in the hub

constexpr int FUND_PRICE = 1000; // diamonds, as the picture says
constexpr int FUND_VIP = 3;
constexpr int CARD_PAYS = 100; // diamonds a day

// What goals may ask for.
enum Condition
{
    LEVEL = 1,
    TRIAL_FLOOR = 2,
    HAS_MONTH_CARD = 9
    // all else: diamonds bought
};

// Puts each condition into one number, which isReached compares with the goal's value. A month
// card gives 1 or 0, and counts even with no days left, since takeFromCard keeps its entry at 0.
int reached(const Player& player, int condition)
{
    switch (condition)
    {
    case LEVEL:
        return player.level;
    case TRIAL_FLOOR:
        return player.tower.bestFloor;
    case HAS_MONTH_CARD:
        return !player.activities.cards.empty();
    default:
        return player.purchases.diamonds;
    }
}

bool runs(const Player& player, int id)
{
    const Value& row = Samples::row("OperatingData", id);
    const uint64_t now = Clock::now(), end = activityEnd(row, player.serverOpenTime);
    // The end is excluded: at now == end it is over. A duration of 0 days skips the look at the
    // start, so such a row runs at any time before its end.
    return now < end && (row["duration_days"].asInt() == 0 || now >= activityStart(row, end));
}

const Value& runningActivity(const Player& player, int id)
{
    check(runs(player, id));
    return Samples::row("OperatingData", id);
}

// --- Free stamina

// The hour at which the gift that is open now began; -1: none is.
int openStaminaGift()
{
    const int now = std::stoi(Clock::text(Clock::now() / 1000, "%H"));
    const Value& hours = Samples::table("SystemData")["receive_strength_time"];
    // Begin and end hours lie in pairs, and a last one without its pair is passed over. With 12,
    // 14, 18, 20 the hour 13 gives 12, while 14 already gives -1, as the end is excluded.
    for (int i = 0; i + 1 < hours.asVector().size(); i += 2)
        if (now >= hours[i].asInt() && now < hours[i + 1].asInt())
            return hours[i].asInt();
    return -1;
}

ClaimState staminaGift(const Player& player)
{
    const int gift = openStaminaGift();
    if (gift < 0)
        return ClaimState::IN_PROGRESS;
    return player.today.activities.staminaGifts.contains(gift) ? ClaimState::CLAIMED : ClaimState::CLAIMABLE;
}

Package takeStamina(Player& player, Package&)
{
    check(staminaGift(player) == ClaimState::CLAIMABLE);
    player.today.activities.staminaGifts.insert(openStaminaGift());
    player.stamina += Samples::table("SystemData")["receive_strength_num"].asInt();
    return staminaTaken(player.stamina, player.staminaTime);
}

// --- What pays diamonds

Package buyFund(Player& player, Package&)
{
    check(!player.activities.hasFund && player.vip >= FUND_VIP);
    player.pay(MONEY_DIAMOND, FUND_PRICE);
    player.activities.hasFund = true;
    return numberReply(ACTIVITY_FUND_BUY, player.money[MONEY_DIAMOND]);
}

bool fundPaysAt(const Player& player, int level)
{
    return player.activities.hasFund && player.level >= level && !player.activities.fundLevels.contains(level);
}

Package takeFromFund(Player& player, Package& request)
{
    const int level = request.getInt();
    const Value& row = Samples::row("Gradefund", level);
    // The level comes from the request and has to be a row of the table: other numbers below the
    // player's level would pass fundPaysAt.
    check(!row.isNone() && fundPaysAt(player, level));
    player.activities.fundLevels.insert(level);
    player.give({MONEY_DIAMOND, row["Gradefund"].asInt()});
    return numberReply(ACTIVITY_FUND_GET, player.money[MONEY_DIAMOND]);
}

bool cardIsOpen(const Player& player, int price)
{
    const auto card = player.activities.cards.find(price);
    return card != player.activities.cards.end() && card->second > 0 && !player.today.activities.cards.contains(price);
}

Package takeFromCard(Player& player, Package& request)
{
    const int price = request.getInt();
    check(cardIsOpen(player, price));
    // The check has shown that the entry exists, so [] adds none. A card goes from 30 to 29 here,
    // and at 0 it stays in the map but is no longer open.
    --player.activities.cards[price];
    player.today.activities.cards.insert(price);
    player.give({MONEY_DIAMOND, CARD_PAYS});
    return numberReply(ACTIVITY_MONTH_CARD_GET, player.money[MONEY_DIAMOND]);
}

// --- Activities

bool isReached(const Player& player, const Value& activity, int place)
{
    return reached(player, activity["conditions"][place].asInt()) >= activity["conditions_value"][place].asInt();
}

Package takeGoal(Player& player, Package& request)
{
    const int id = request.getInt();
    const int place = request.getInt();
    const Value& activity = runningActivity(player, id);
    // Places count from 1 in the request and in taken, but from 0 in the table's columns: place 3
    // reads rewards[2], conditions[2] and conditions_value[2].
    const Rewards rewards = rewardsOf(activity["rewards"][place - 1]);
    check(!rewards.empty() && isReached(player, activity, place - 1));
    // insert says false for a place already there, so a second claim fails. It is the last check
    // because it also makes the mark, which a goal not yet reached must not get.
    check(player.activities.taken[id].insert(place).second);
    player.giveClosed(rewards);
    return rewardReply(ACTIVITY_ITEM_GET, rewards);
}

Package exchange(Player& player, Package& request)
{
    const int id = request.getInt();
    const int place = request.getInt();
    const Value& activity = runningActivity(player, id);
    // The column magnification holds the prices here and limit_times the goods, side by side:
    // place 2 reads entry 1 of both. Nothing goes into taken, so an exchange can be made again.
    const Rewards price = rewardsOf(activity["magnification"][place - 1]);
    check(!price.empty());
    for (const Reward& part : price)
        player.pay(part.id, part.count);
    const Rewards goods = rewardsOf(activity["limit_times"][place - 1]);
    player.giveClosed(goods);
    return rewardReply(ACTIVITY_ITEM_EXCHANGE, goods);
}

std::vector<int> runningActivities(const Player& player)
{
    std::vector<int> ids;
    for (const auto& [key, row] : Samples::table("OperatingData"))
        if (const int id = std::stoi(key); id < FIRST_WITH_BUTTON && runs(player, id))
            ids.push_back(id);
    return ids;
}

Package showActivities(Player& player, Package&)
{
    const Activities& own = player.activities;
    ActivityReport report{.serverOpenTime = player.serverOpenTime,
                          .trialFloor = player.tower.bestFloor,
                          .stamina = staminaGift(player),
                          .hasFund = own.hasFund,
                          .fundLevels = own.fundLevels};
    for (const int id : runningActivities(player))
        report.running[id] = activityOf(player, id);
    for (const auto& [price, left] : own.cards)
        report.cards[price] = {left, cardIsOpen(player, price)};
    return activityReport(report);
}

bool canTakeGoal(const Player& player, int id)
{
    const Value& activity = Samples::row("OperatingData", id);
    const ActivityRecord own = activityOf(player, id);
    for (int place = 0; place < activity["rewards"].asVector().size(); ++place)
        if (!own.taken.contains(place + 1) && isReached(player, activity, place))
            return true;
    return false;
}
}

ActivityRecord activityOf(const Player& player, int id)
{
    ActivityRecord record;
    if (const auto taken = player.activities.taken.find(id); taken != player.activities.taken.end())
        record.taken = taken->second;
    // Conditions that repeat meet at one key with the same value, so counts has one entry for each
    // kind. The trial floor is not among them: showActivities sends it once for the whole report.
    for (const Value& condition : Samples::row("OperatingData", id)["conditions"].asVector())
        if (condition.asInt() != LEVEL && condition.asInt() != TRIAL_FLOOR)
            record.counts[condition.asInt()] = reached(player, condition.asInt());
    return record;
}

std::vector<int> activityTips(const Player& player)
{
    std::vector<int> tips;
    if (std::ranges::any_of(runningActivities(player), [&](int id) { return canTakeGoal(player, id); }))
        tips.push_back(Report::ACTIVITIES);
    if (staminaGift(player) == ClaimState::CLAIMABLE)
        tips.push_back(Report::STAMINA_GIFT);
    // One level that pays is enough: without the break the fund's dot would be in the list once
    // for each.
    for (const auto& [level, row] : Samples::table("Gradefund"))
        if (fundPaysAt(player, std::stoi(level)))
        {
            tips.push_back(Report::GROWTH_FUND);
            break;
        }
    if (std::ranges::any_of(player.activities.cards, [&](const auto& card) { return cardIsOpen(player, card.first); }))
        tips.push_back(Report::MONTH_CARDS);
    return tips;
}

const Commands ACTIVITY_COMMANDS{
    {ACTIVITY_INFO, showActivities},         {ACTIVITY_ITEM_GET, takeGoal}, {ACTIVITY_ITEM_EXCHANGE, exchange},
    {ACTIVITY_STAMINA_GET, takeStamina},     {ACTIVITY_FUND_BUY, buyFund},  {ACTIVITY_FUND_GET, takeFromFund},
    {ACTIVITY_MONTH_CARD_GET, takeFromCard},
};
