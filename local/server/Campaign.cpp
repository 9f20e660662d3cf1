/*
 * Holds the rules for winning a campaign level, by battle or by sweeping. obstacle() names the
 * reason against a battle, checkLevel turns it into a refusal, and takeGains books one victory.
 * winLevel does this once and also teaches the pets and notes the stars, while sweepLevel repeats
 * it round by round and hands out the items at the end. Both change the player only after
 * checkLevel has passed.
 */
#include "local/server/Campaign.h"

#include "engine/base/Clock.h"
#include "local/server/Player.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"
#include "player/ActivityTimes.h"
#include "player/CampaignProgress.h"
#include "player/GrowthRules.h"

#include <algorithm>

namespace
{
constexpr int PET_EXP = 2; // for each point that the player gets

// Why it can't be fought now; null: it can.
const char* obstacle(const Player& player, int id)
{
    const Value& level = Samples::row("Battle", id);
    const auto isCleared = [&](const Value& before) { return player.levels.contains(before.asInt()); };
    // The missing row is tested first. A level with an empty last_combat list needs no other
    // level, since all_of is true for an empty list.
    if (level.isNone() || player.level < level["lv_limit"].asInt() ||
        !std::ranges::all_of(level["last_combat"].asVector(), isCleared))
        return Refusal::NOT_POSSIBLE;
    if (player.stamina < level["strength"].asInt())
        return Refusal::NOT_ENOUGH;
    const auto record = player.levels.find(id);
    // The daily limit holds for elite levels only; other levels are limited by stamina alone.
    if (isElite(id) && record != player.levels.end() && record->second.clearsToday >= ELITE_BATTLES)
        return Refusal::NO_MORE_TODAY;
    return nullptr;
}

// While an activity of the first days goes on.
bool isDoubled(const Player& player, int id)
{
    constexpr int DOUBLE_DROPS = 102;
    return !isElite(id) &&
           uint64_t(Clock::now()) < activityEnd(Samples::row("OperatingData", DOUBLE_DROPS), player.serverOpenTime);
}

Rewards dropsOf(const Player& player, int id, const char* column)
{
    Rewards drops = rewardsOf(Samples::row("Battle", id)[column]);
    if (isDoubled(player, id))
        for (Reward& drop : drops)
            drop.count *= 2;
    return drops;
}

// Pays for one victory and gives the money and the experience of it, which it returns.
int takeGains(Player& player, int id)
{
    const Value& level = Samples::row("Battle", id);
    const int stamina = level["strength"].asInt();
    // Goes by the player's level before this victory's experience is added, and drops the
    // fraction: 5 stamina at 2.5 each give 12.
    const int exp = int(float(stamina) * Samples::row("TrainerExp", player.level)["strength_exp"].asFloat());
    // Nothing is tested here. The caller must have found no obstacle, or stamina could fall below
    // zero.
    player.stamina -= stamina;
    player.gainExp(exp);
    player.money[MONEY_GOLD] += level["gold"].asInt();
    ++player.today.deeds[isElite(id) ? WIN_ELITE_LEVEL : WIN_LEVEL];
    return exp;
}
}

void teach(const Player& player, int id, OwnedPet& pet, int exp)
{
    // Growth is worked out on a copy and then written back. The player's level sets the highest
    // level the pet can reach, and the price of each level depends on the pet's level and its id.
    PetGrowth growth{.level = pet.level, .exp = pet.exp};
    growth.learn(exp, Samples::row("TrainerExp", player.level)["vestari_limit"].asInt(), [id](int level) {
        return expToNextLevel(Samples::row("VestariExp", level), Samples::row("VestariData", id));
    });
    pet.level = growth.level;
    pet.exp = growth.exp;
}

void checkLevel(const Player& player, int id)
{
    if (const char* reason = obstacle(player, id))
        throw Refusal{reason};
}

LevelResult winLevel(Player& player, int id, int stars)
{
    checkLevel(player, id);
    // Has to be asked before player.levels[id] below creates the record, or no victory would count
    // as the first.
    const bool isFirst = !player.levels.contains(id);
    const int exp = takeGains(player, id);
    LevelResult result{.isDoubled = isDoubled(player, id),
                       .expWon = exp,
                       .petExpWon = exp * PET_EXP,
                       .items = dropsOf(player, id, isFirst ? "fb_rewards" : "rewards_show")};
    result.gold = player.money[MONEY_GOLD]; // without that among the items
    player.give(result.items);
    result.level = player.level;
    result.exp = player.exp;
    result.stamina = player.stamina;
    result.staminaTime = player.staminaTime;

    ClearedLevel& record = player.levels[id];
    // Later victories can only improve the stars: 2 after 3 leaves 3.
    record.stars = isFirst ? stars : std::max(record.stars, stars);
    ++record.clearsToday;
    // Places whose pet the player doesn't own are passed over. As the player has learned already,
    // the pets' limit is that of the level after the victory.
    for (const auto& [place, petId] : player.formations[1])
        if (const auto pet = player.pets.find(petId); pet != player.pets.end())
        {
            teach(player, petId, pet->second, result.petExpWon);
            result.pets.push_back({petId, pet->second.level, pet->second.exp});
        }
    return result;
}

SweepResult sweepLevel(Player& player, int id, int rounds)
{
    constexpr int ALL_STARS = 3, SWEET = 1112001;
    const auto record = player.levels.find(id);
    if (record == player.levels.end() || record->second.stars < ALL_STARS)
        throw Refusal{Refusal::NOT_POSSIBLE};
    // Refuses with the reason when not even one round is possible. The loop below just stops at an
    // obstacle and keeps the rounds it has.
    checkLevel(player, id);

    const Value& level = Samples::row("Battle", id);
    SweepResult result;
    // Asked anew for each round, as every round takes stamina: at 6 a round, another starts only
    // while 6 are left.
    while (int(result.rounds.size()) < rounds && !obstacle(player, id))
    {
        const int exp = takeGains(player, id);
        result.rounds.push_back({level["gold"].asInt(), exp, dropsOf(player, id, "rewards_show")});
        // obstacle() reads this count, so without it a sweep could pass the daily limit of an
        // elite level.
        ++record->second.clearsToday;
    }
    for (const SweptRound& round : result.rounds)
        player.giveClosed(round.items);
    // One for each round really swept, not for each one asked for.
    result.extras = {{SWEET, int(result.rounds.size())}}; // for the pets, who learn nothing by it
    player.giveClosed(result.extras);
    result.gold = player.money[MONEY_GOLD];
    result.level = player.level;
    result.exp = player.exp;
    result.stamina = player.stamina;
    result.staminaTime = player.staminaTime;
    return result;
}
