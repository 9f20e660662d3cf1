/*
 * Keeps a player's possessions and brings them up to date. The constructor fills a new player from
 * a sample; after that pay and give move money, items and experience, and catchUp applies what has
 * happened since the last time: new days and weeks, due prizes and regained stamina. Days are
 * compared as date texts, and today.date is the mark that tells whether a day has begun. Clock
 * times are in milliseconds, most table values in seconds.
 */
#include "local/server/Player.h"

#include "engine/base/Clock.h"
#include "items/RewardIcons.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"
#include "player/Amounts.h"
#include "player/ItemKind.h"
#include "player/Numbers.h"

#include <algorithm>

namespace
{
constexpr int64_t SECOND = 1000;
constexpr int64_t DAY = 24 * 3600 * SECOND;
constexpr int DAYS_OF_LETTERS = 7; // finished ones are kept, missed ones written

std::map<int, int> numbersIn(const Value& map)
{
    std::map<int, int> numbers;
    for (const auto& [key, number] : map.asMap())
        numbers[std::stoi(key)] = number.asInt();
    return numbers;
}

// A pet starts with the quality and the stars of its row in the pet table.
OwnedPet petIn(int id, const Value& sample)
{
    const Value& row = Samples::row("VestariData", id);
    // A sample can raise these values but not push them below the row or below level 1. newPet
    // passes an empty sample, so there the row alone counts.
    OwnedPet pet{.level = std::max(1, sample["level"].asInt()),
                 .star = std::max(row["initial_star"].asInt(), sample["star"].asInt()),
                 .quality = std::max(row["quality"].asInt(), sample["quality"].asInt()),
                 .skillLevel = std::max(1, sample["skill"].asInt()),
                 .intimacy = sample["intimacy"].asInt()};
    // The sample gives a number of pieces: 3 fills slots 1 to 3, all of one grade and as strong as
    // the pet's level.
    for (int slot = 1; slot <= sample["equipment"].asInt(); ++slot)
        pet.equipment.push_back({.slot = slot, .grade = sample["grade"].asInt(), .strength = pet.level});
    return pet;
}

std::vector<Letter> lettersIn(const Value& samples)
{
    std::vector<Letter> letters;
    for (const Value& letter : samples.asVector())
        letters.push_back({.id = int(letters.size()) + 1,
                           .sender = letter["from"].asString(),
                           .time = dateBefore(letter["days_ago"].asInt()),
                           .title = letter["title"].asString(),
                           .text = letter["text"].asString(),
                           .gifts = rewardsOf(letter["gifts"])});
    return letters;
}
}

std::string dateBefore(int days)
{
    // Year first and padded with zeros, such dates sort as text in the order of time; beginDay
    // relies on it.
    return Clock::text((Clock::now() - days * DAY) / SECOND, "%Y-%m-%d");
}

int secondsLeftToday()
{
    constexpr int HOUR = 3600;
    const std::tm now = Clock::local(Clock::now() / SECOND);
    // At 23:59:50 this gives 10, at midnight a whole day.
    return 24 * HOUR - now.tm_hour * HOUR - now.tm_min * 60 - now.tm_sec;
}

int weekNow()
{
    constexpr int DAYS = 7, FIRST_MONDAY = 4;
    // Day 0, the first of January 1970, was a Thursday, so day 4 was a Monday. Day 3 gives week 0,
    // days 4 to 10 give 1, and day 11 gives 2: weeks change on Mondays.
    return (Park::today() + DAYS - FIRST_MONDAY) / DAYS;
}

OwnedPet newPet(int id)
{
    return petIn(id, {});
}

Rewards rewardsOf(const Value& column)
{
    Rewards rewards;
    // Going through add joins entries with the same id, so an id appears once in the result.
    for (const auto& [id, count] : amountsIn(rewardsIn(column)))
        add(rewards, {{id, count}});
    return rewards;
}

void add(Rewards& all, const Rewards& more)
{
    for (const Reward& reward : more)
        if (const auto same = std::ranges::find(all, reward.id, &Reward::id); same != all.end())
            same->count += reward.count;
        else
            all.push_back(reward);
}

Player::Player(const Value& sample)
{
    // Must come first: it replaces today and resets signedDays, which would wipe what is read from
    // the sample below. As no date is set yet, no missed letters are written.
    beginDay();
    name = sample["name"].asString();
    head = sample["head"].asInt();
    tutorialStep = sample["tutorial"].asInt();
    createTime = staminaTime = Clock::now();
    vip = sample["vip"].asInt();
    // VIP levels end at a running sum, so a player of level 3 starts with the sum that ended level
    // 2.
    vipExp = vip > 0 ? Samples::row("VIP", vip - 1)["vip_exp"].asInt() : 0;
    level = sample["level"].asInt();
    stamina = sample["stamina"].asInt();
    money = numbersIn(sample["money"]);
    items = numbersIn(sample["items"]);
    for (const auto& [id, pet] : sample["pets"].asMap())
        pets[std::stoi(id)] = petIn(std::stoi(id), pet);
    for (const auto& [type, places] : sample["formations"].asMap())
        formations[std::stoi(type)] = numbersIn(places);
    for (const auto& [element, combo] : sample["combos"].asMap())
        combos[std::stoi(element)] = {
            .level = combo["level"].asInt(), .points = combo["points"].asInt(), .talents = numbersIn(combo["talents"])};
    for (const auto& [id, stars] : numbersIn(sample["levels"]))
        levels[id] = {.stars = stars};
    for (const Value& won : sample["challenges"].asVector())
        challenges.cleared.insert(won.asInt());

    letters = lettersIn(sample["letters"].isNone() ? Samples::world("letters") : sample["letters"]);
    signedDays = signedInAll = sample["signed_days"].asInt();
    sevenDays = sample["week_gifts"].asInt();
    for (const Value& advert : Samples::world("adverts").asVector())
        adverts.push_back(advert.asString());
    switches = {0};
    today.deeds = numbersIn(sample["deeds"]);
    tower.bestFloor = std::max(1, sample["best_floor"].asInt());
}

void Player::pay(int id, int count)
{
    std::map<int, int>& owned = id < MONEY_END ? money : items;
    // While reliving, a payment takes what is there instead of being refused: 30 owned of 50 asked
    // pays 30.
    if (isReliving)
        count = std::min(count, owned[id]);
    // Refused before anything is taken, so a failed payment costs nothing.
    if (owned[id] < count)
        throw Refusal{id == MONEY_GOLD      ? Refusal::NO_GOLD
                      : id == MONEY_DIAMOND ? Refusal::NO_DIAMONDS
                                            : Refusal::NOT_ENOUGH};
    owned[id] -= count;
    // What is used up leaves the map, so no entry with 0 remains after paying.
    if (owned[id] == 0)
        owned.erase(id);
}

void Player::give(const Reward& reward)
{
    const Value& row = Samples::row("Item", reward.id);
    if (reward.id < MONEY_END)
        money[reward.id] = clampToInt(int64_t(money[reward.id]) + reward.count);
    else if (reward.id == MONEY_EXP)
        gainExp(reward.count);
    else if (reward.id == MONEY_STAMINA)
        stamina += reward.count;
    else if (row["item_type"].asInt() == CURRENCY_PACK && row["type"].asInt() == OPENS_AT_ONCE)
        give({row["value"][0].asInt(), clampToInt(int64_t(row["value"][1].asInt()) * reward.count)});
    else
        items[reward.id] += reward.count;
}

void Player::giveClosed(const Rewards& rewards)
{
    for (const Reward& reward : rewards)
        if (reward.id > MONEY_STAMINA)
            items[reward.id] += reward.count;
        else
            give(reward);
}

void Player::give(const Rewards& rewards)
{
    for (const Reward& reward : rewards)
        give(reward);
}

void Player::gainExp(int amount)
{
    exp += amount;
    // Ends at the last level that has a row; there experience just piles up. With 250 points and
    // levels asking 100 and 120, level 1 becomes 3 with 30 left. The stamina added on the way may
    // pass the usual maximum.
    while (!Samples::row("TrainerExp", level + 1).isNone())
    {
        const Value& left = Samples::row("TrainerExp", level);
        const int needed = left["exp"].asInt();
        if (exp < needed)
            return;
        exp -= needed;
        stamina += left["add_strength"].asInt();
        ++level;
    }
}

// It is never taken away: a level ends at a sum.
void Player::gainVipExp(int amount)
{
    vipExp = clampToInt(int64_t(vipExp) + amount);
    // With ends at 100 and 300, a sum of 350 leads from vip 0 to 2 and stays 350. An end of 0
    // stops the climb.
    for (int end; (end = Samples::row("VIP", vip)["vip_exp"].asInt()) > 0 && vipExp >= end;)
        ++vip;
}

void Player::catchUp()
{
    // Has to come before rest, where a staminaTime ahead of now would count negative points and
    // take stamina away.
    forgetFuture();
    beginDay();
    payRaces(*this);
    payLimitedDraw(*this);
    rest();
}

// Where the clock has been set back, a time that lies further ahead than it ever can becomes now. Nothing takes longer
// than a fight with the world boss.
void Player::forgetFuture()
{
    // The times may be unsigned, so they are compared as signed 64-bit numbers. Stamina and
    // training note moments gone by and may not lie ahead at all; the others may by up to a
    // fight's length.
    const auto bound = [now = Clock::now()](auto& time, int64_t ahead = WorldBoss::FIGHT) {
        if (int64_t(time) > now + ahead)
            time = now;
    };
    bound(staminaTime, 0);
    for (auto& [number, place] : training.places)
        bound(place.time, 0);
    for (auto& [activity, readyAt] : challenges.readyAt)
        bound(readyAt);
    bound(arena.readyAt);
    bound(draws.goldReady);
    bound(boss.readyAt);
    bound(boss.endsAt);
}

bool Player::weekGiftIsOpen() const
{
    // The next gift is the one after those taken; when the table has no further row, all have been
    // had.
    return !today.hasWeekGift && !Samples::row("SevenSignIn", sevenDays + 1).isNone();
}

void Player::rest()
{
    const int64_t now = Clock::now();
    const int most = Samples::row("TrainerExp", level)["strength_max"].asInt();
    // At least one second, so that a row without a value doesn't lead to a division by zero.
    const int64_t pause = std::max(1, Samples::row("VIP", vip)["strength_restore"].asInt()) * SECOND;
    const int64_t points = (now - int64_t(staminaTime)) / pause;
    if (stamina >= most)
        staminaTime = now;
    else
    {
        stamina = int(std::min<int64_t>(most, stamina + points));
        // Moves on by whole points only, so the rest of the wait isn't lost: with a pause of 300
        // seconds, 700 give two points and leave 100 counted.
        staminaTime += points * pause;
    }
}

void Player::beginDay()
{
    const std::string last = today.date, date = dateBefore(0);
    if (last == date)
        return;
    // Only finished letters go, once older than seven days; unread ones and those with gifts
    // waiting stay.
    std::erase_if(letters, [](const Letter& letter) {
        return letter.state == MAIL_FINISHED && letter.time < dateBefore(DAYS_OF_LETTERS);
    });
    // Written from the oldest day to today. Someone last here three days ago gets those for days
    // 2, 1 and 0; after a longer absence there are seven at most, and a new player gets none.
    for (int days = DAYS_OF_LETTERS - 1; days >= 0 && !last.empty(); --days)
        if (dateBefore(days) > last)
            sendDailyRewards(days);
    // Up to the last dash a date is its year and month, so the same month of another year counts
    // as new.
    const size_t month = date.rfind('-');
    if (last.substr(0, month) != date.substr(0, month))
        signedDays = 0;
    // Drops all that was counted for the day at once; the old date was copied above because the
    // letters and the month needed it.
    today = {.date = date};
    draws.beginDay();
    tower.beginDay();
    if (fight.result == TRIAL_RESULT) // on yesterday's floor
        fight = {};
    for (auto& [id, level] : levels)
        level.resetsToday = level.clearsToday = 0;
    beginWeek();
}

void Player::beginWeek()
{
    // Asked only when a day begins, but weeks change at midnight too, so none is missed.
    if (week == weekNow())
        return;
    week = weekNow();
    raidRewards.clear();
    // Progress, turn and purchases of the endless battle all start over.
    endless = {};
}
