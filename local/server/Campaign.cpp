#include "local/server/Campaign.h"

#include "local/server/Player.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"

#include <algorithm>

namespace
{
constexpr int FIRST_ELITE_LEVEL = 1'910'000;
constexpr int ELITE_WINS = 3; // a day
constexpr int PET_EXP_PER_STAMINA = 20;

int neededExp(int pet, int level)
{
    const float cost = Samples::row("VestariData", pet)["exp_cost"].asFloat();
    return int(Samples::row("VestariExp", level)["exp"].asFloat() * cost);
}

// A pet can't outgrow its player: at the highest level its experience stays full.
void teach(const Player& player, int id, OwnedPet& pet, int exp)
{
    const int highest = Samples::row("TrainerExp", player.level)["vestari_limit"].asInt();
    pet.exp += exp;
    while (pet.level < highest && pet.exp >= neededExp(id, pet.level))
        pet.exp -= neededExp(id, pet.level++);
    pet.exp = std::min(pet.exp, neededExp(id, pet.level));
}
}

void checkLevel(const Player& player, int id)
{
    const Value& level = Samples::row("Battle", id);
    const auto isCleared = [&](const Value& before) { return player.levels.contains(before.asInt()); };
    if (level.isNone() || player.level < level["lv_limit"].asInt() ||
        !std::ranges::all_of(level["last_combat"].asVector(), isCleared))
        throw Refusal{Refusal::NOT_POSSIBLE};
    if (player.stamina < level["strength"].asInt())
        throw Refusal{Refusal::NOT_ENOUGH};
    const auto record = player.levels.find(id);
    if (id >= FIRST_ELITE_LEVEL && record != player.levels.end() && record->second.clearsToday >= ELITE_WINS)
        throw Refusal{Refusal::NO_MORE_TODAY};
}

LevelResult winLevel(Player& player, int id, int stars)
{
    checkLevel(player, id);
    const Value& level = Samples::row("Battle", id);
    const int stamina = level["strength"].asInt();
    const bool isFirst = !player.levels.contains(id);
    const float expPerStamina = Samples::row("TrainerExp", player.level)["strength_exp"].asFloat();

    LevelResult result{.expWon = int(float(stamina) * expPerStamina),
                       .petExpWon = stamina * PET_EXP_PER_STAMINA,
                       .items = rewardsOf(level[isFirst ? "fb_rewards" : "rewards_show"])};
    player.stamina -= stamina;
    player.gainExp(result.expWon);
    player.money[MONEY_GOLD] += level["gold"].asInt();
    result.gold = player.money[MONEY_GOLD]; // without that among the items
    player.give(result.items);
    result.level = player.level;
    result.exp = player.exp;
    result.stamina = player.stamina;
    result.staminaTime = player.staminaTime;

    ClearedLevel& record = player.levels[id];
    record.stars = isFirst ? stars : std::max(record.stars, stars);
    ++record.clearsToday;
    for (const auto& [place, petId] : player.formations[1])
        if (const auto pet = player.pets.find(petId); pet != player.pets.end())
        {
            teach(player, petId, pet->second, result.petExpWon);
            result.pets.push_back({petId, pet->second.level, pet->second.exp});
        }
    return result;
}
