/*
 * Turns requests about a player's pets into payments and stronger or new pets. As a rule a handler
 * reads the pet and an amount from the request, holds them against the tables, pays, changes the
 * pet in place and replies with the new values. A handler may pay before its last check, because
 * Game::attempt puts the players back after a refusal or a request that was cut short. The list at
 * the end ties the handlers to their orders.
 */
#include "local/server/Commands.h"
#include "player/GrowthRules.h"

// Raising pets, and putting new ones together. What it takes stands in the same tables that the game shows.
namespace
{
constexpr int MOST_FOOD = 1'000'000;
constexpr int MOST_FRAGMENTS = 10; // in one exchange
constexpr int MOST_SKILL_LEVELS = 10;
constexpr int COSTS = 4; // of an evolution
constexpr const char* OUTGROWN = "喂食不能让精灵超过训练师";

// Positions in the "Vestari_limit" setting, so these values have to follow the table.
enum PetLimit
{
    QUALITY = 0,
    STARS = 1
};

const Value& setting(const char* name)
{
    return Samples::table("SystemData")[name];
}

Package feed(Player& player, Package& request)
{
    const auto [id, pet, row] = petIn(player, request);
    const int food = request.getInt();
    const int count = amountIn(request, MOST_FOOD);
    // The request names the item, so it has to stand in the list of pet foods before it is paid.
    bool isFood = false;
    for (const Value& item : setting("pet_uplv_items").asVector())
        isFood |= item.asInt() == food;
    check(isFood);
    player.pay(food, count);

    const auto expFrom = [&row](int level) { return expToNextLevel(Samples::row("VestariExp", level), row); };
    const PetGrowth::Limits limits{
        .trainer = player.level, .highest = setting("user_lv_limit").asInt(), .expFrom = expFrom};
    PetGrowth growth{.level = pet.level, .exp = pet.exp};
    // Eats on a copy and one by one, since a new level changes what the next one takes. A pet that
    // is full too early refuses the whole request: of 5 items with room for 3, the fourth fails
    // and none is paid.
    for (int i = 0; i < count; ++i)
    {
        check(growth.isHungry(limits), OUTGROWN);
        growth.eat(Samples::row("Item", food)["value"][0].asInt(), limits);
    }
    // Has to come before pet.level is overwritten: going from level 7 to 9 counts as 2 deeds.
    player.today.deeds[RAISE_PET] += growth.level - pet.level;
    pet.level = growth.level;
    pet.exp = growth.exp;
    return petFed(pet.level, pet.exp);
}

Package raiseStar(Player& player, Package& request)
{
    const auto [id, pet, row] = petIn(player, request);
    check(pet.star < setting("Vestari_limit")[STARS].asInt());
    // The row of the present star holds the price of the next one: a pet with 3 stars pays by row
    // 3.
    const Value& step = Samples::row("VestariStar", pet.star);
    player.pay(row["chip_id"].asInt(), fragmentsToNextStar(step, row));
    player.pay(MONEY_GOLD, step["gold_num"].asInt());
    return petStars(++pet.star, player.money[MONEY_GOLD]);
}

Package evolve(Player& player, Package& request)
{
    const auto [id, pet, row] = petIn(player, request);
    // The forms of a pet have consecutive ids. With a start_id of 100 and a first quality of 2,
    // quality 3 is form 101. The form at end_id can't evolve further.
    const int form = row["start_id"].asInt() + pet.quality - row["quality"].asInt();
    check(pet.quality < setting("Vestari_limit")[QUALITY].asInt() && form < row["end_id"].asInt());
    const Value& step = Samples::row("VestariEvolution", form);
    check(pet.level >= step["lv_limit"].asInt());
    for (int i = 1; i <= COSTS; ++i)
        player.pay(step["cost_type" + std::to_string(i)].asInt(), step["cost_num" + std::to_string(i)].asInt());
    player.pay(MONEY_GOLD, step["gold"].asInt());
    ++pet.quality;
    return petEvolved(player.money[MONEY_GOLD]);
}

// As many levels as the pet's own level allows.
Package raiseSkill(Player& player, Package& request)
{
    const auto [id, pet, row] = petIn(player, request);
    const int levels = amountIn(request, MOST_SKILL_LEVELS);
    // A zero in the table means that this pet never awakens. The awakened skill has a row of its
    // own, which then sets the price.
    const bool awake = row["awake_need_star"].asInt() != 0 && pet.star >= row["awake_need_star"].asInt();
    const Value& skill = Samples::row("VestariSkill", row[awake ? "awake_skill" : "skill_special"].asInt());
    // Prices are read from VestariExp by skill level, so its size is a limit beside the pet's
    // level.
    const int highest = std::min(pet.level, Samples::table("VestariExp").size());
    check(pet.skillLevel < highest);
    // Pays level by level, since the price depends on the level reached so far. At level 8, with
    // 10 asked for and a highest of 12, it pays by rows 8 to 11 and stops at 12.
    for (const int target = std::min(pet.skillLevel + levels, highest); pet.skillLevel < target; ++pet.skillLevel)
        player.pay(MONEY_GOLD, skillPrice(Samples::row("VestariExp", pet.skillLevel), skill));
    return petSkill(pet.skillLevel, player.money[MONEY_GOLD]);
}

int& secretSkillIn(Package& request, OwnedPet& pet)
{
    // The request counts slots from 1. A 0 wraps round to a huge number, which the next check
    // turns away.
    const size_t slot = request.getByte() - 1u;
    check(slot < pet.profound.size());
    check(pet.star >= setting("vestari_profound_star_limit")[int(slot)].asInt());
    return pet.profound[slot];
}

Package openSecretSkill(Player& player, Package& request)
{
    const PetInHand hand = petIn(player, request);
    int& level = secretSkillIn(request, hand.pet);
    // Level 0 is a closed skill. Opening it costs nothing; the stars it takes are checked in
    // secretSkillIn.
    check(level == 0);
    level = 1;
    return acceptedReply(PROFOUND_OPEN);
}

Package raiseSecretSkill(Player& player, Package& request)
{
    const PetInHand hand = petIn(player, request);
    int& level = secretSkillIn(request, hand.pet);
    const Value& curve = setting("vestari_profound_parameter");
    check(level > 0 && level < curve[3].asInt());
    // The level is a reference into the array, so its distance from the start gives the slot back:
    // 2 for the third skill.
    const int slot = int(&level - hand.pet.profound.data());
    const SecretSkillPrice price = secretSkillPrice(Samples::row("VestariProfound", hand.id), slot, level, curve);
    player.pay(MONEY_GOLD, price.gold);
    player.pay(price.currency, price.amount);
    ++level;
    return secretSkillRaised(player.money[MONEY_GOLD], price.currency, player.money[price.currency]);
}

Package exchangeFragments(Player& player, Package& request)
{
    const int fragment = request.getInt();
    const int count = amountIn(request, MOST_FRAGMENTS);
    // Universal fragments are changed one for one, and only into an item that some pet in the
    // table has as its fragment.
    bool isOfPet = false;
    for (const auto& [id, row] : Samples::table("VestariData"))
        isOfPet |= row["chip_id"].asInt() == fragment;
    check(isOfPet);
    player.pay(setting("universal_chip").asInt(), count);
    player.items[fragment] += count;
    return acceptedReply(UPDATE_STAR_CHIP);
}

Package makePet(Player& player, Package& request)
{
    const int id = request.getInt();
    const Value& row = Samples::row("VestariData", id);
    // An unknown id has no row to pay by, and a pet the player already owns would be overwritten
    // by a new one.
    check(!row.isNone() && !player.pets.contains(id));
    player.pay(row["chip_id"].asInt(), row["chip_num"].asInt());
    player.pets[id] = newPet(id);
    return petMade(id, player.pets[id]);
}
}

const Commands GROWTH_COMMANDS{
    {PET_LV_UP, feed},
    {PET_STAR_UP, raiseStar},
    {PET_EVO_UP, evolve},
    {SKILL_LV_UP, raiseSkill},
    {PROFOUND_OPEN, openSecretSkill},
    {PROFOUND_LV_UP, raiseSecretSkill},
    {UPDATE_STAR_CHIP, exchangeFragments},
    {PET_COMBO, makePet},
};
