/*
 * Runs the places where pets gather experience, and lets members of a guild speed each other up.
 * Experience isn't added as time passes: poolOf works it out from the stored time whenever a
 * player looks, collects or sends a pet. help only raises a counter on the mate's guild
 * membership, which poolOf turns into experience when that mate's pool is next updated.
 */
#include "engine/base/Clock.h"
#include "local/replies/GuildActivities.h"
#include "local/server/Campaign.h"
#include "local/server/Commands.h"
#include "local/server/GuildActivities.h"
#include "local/server/People.h"

#include <algorithm>

// The training pool, where pets gather experience while their player is away.
namespace
{
constexpr int64_t HOURS_UNTIL_FULL = 8;
constexpr int64_t UNTIL_FULL = HOURS_UNTIL_FULL * 3600 * 1000; // ms
constexpr int HELP = 10;                                       // percent of a full place
constexpr const char* LEVEL_TOO_LOW = "xtts117";

const Value& setting(const char* name)
{
    return Samples::table("SystemData")[name];
}

// What pets have gathered since the last look, and what other members have done for them. The more the guild knows of
// training, the faster it goes.
TrainingPool& poolOf(Player& player)
{
    Guild& guild = Guild::of(player);
    const int64_t now = Clock::now();
    const int64_t full = Samples::row("TrainerExp", player.level)["add_pet_exp_limit"].asInt();
    // exchange clears the count, so a help is used once, but it counts for each place with a pet.
    // If a full place holds 1000, two helps make 1000 * 10 / 100 * 2 = 200.
    const int64_t helped = full * HELP / 100 * std::exchange(guild.members[player.id].trainingHelps, 0);
    const int speed = 100 + guild.subjects[GuildActivities::TRAINING].level;
    for (auto& [number, place] : player.training.places)
    {
        if (place.pet == 0)
            continue;
        // Dividing last keeps short times from being rounded away. After 2 of 8 hours, with full
        // at 1000 and the guild's training at level 20, this gives 250, then 300. Time beyond 8
        // hours adds nothing.
        const int64_t gained = std::min(UNTIL_FULL, now - int64_t(place.time)) * full / UNTIL_FULL * speed / 100;
        // A look too soon gains 0 after rounding; the old time then stays, so that short intervals
        // add up instead of being lost.
        if (gained > 0)
            place.time = now;
        place.exp = int(std::min(full, place.exp + gained + helped));
    }
    return player.training;
}

Package describePool(Player& player, Package&)
{
    std::vector<PetInTraining> places;
    for (const auto& [number, place] : poolOf(player).places)
        places.push_back({number, place.pet, place.exp});
    const std::set<uint64_t>& helped = player.today.training.helped;
    std::vector<GuildMate> mates;
    for (const auto& [id, member] : Guild::of(player).members)
        mates.push_back({People::listed(id), player.guild.stars.contains(id), !helped.contains(id)});
    return trainingPool(int(helped.size()), places, mates);
}

Package open(Player& player, Package& request)
{
    const int number = request.getInt();
    const ValueVector places = setting("guild_battle_pool").asVector();
    // Places count from 1 but the table from 0, so the range must be checked before the table is
    // read.
    check(number >= 1 && number <= places.size() && !player.training.places.contains(number));
    check(player.level >= places[number - 1][0].asInt(), LEVEL_TOO_LOW);
    player.pay(MONEY_DIAMOND, places[number - 1][1].asInt());
    player.training.places[number] = {};
    return trainingOpened(player.money[MONEY_DIAMOND]);
}

Package help(Player& player, Package& request)
{
    const uint64_t mate = request.getLong();
    Guild& guild = Guild::of(player);
    std::set<uint64_t>& helped = player.today.training.helped;
    check(mate != player.id && guild.members.contains(mate));
    check(int(helped.size()) < setting("guild_battle_pool_times").asInt(), Refusal::NO_MORE_TODAY);
    // insert fails for a mate who was already helped today.
    check(helped.insert(mate).second);
    ++guild.members[mate].trainingHelps;
    return trainingHelped(false);
}

int takeExp(Player& player, TrainingPool::Place& place)
{
    const int gathered = std::exchange(place.exp, 0);
    // A pet that the player no longer has learns nothing, but the place is emptied all the same.
    if (const auto pet = player.pets.find(place.pet); pet != player.pets.end())
        teach(player, place.pet, pet->second, gathered);
    return gathered;
}

Package collect(Player& player, Package&)
{
    std::vector<PetInTraining> gains;
    for (auto& [number, place] : poolOf(player).places)
        if (place.pet != 0 && place.exp > 0)
            gains.push_back({number, place.pet, takeExp(player, place)});
    return trainingGains(gains);
}

Package sendPet(Player& player, Package& request)
{
    const int number = request.getInt();
    const int pet = petIn(player, request).id;
    std::map<int, TrainingPool::Place>& places = player.training.places;
    // Without this, places[number] below would create a place that was never paid for.
    check(places.contains(number));
    check(std::ranges::none_of(places, [pet](const auto& place) { return place.second.pet == pet; }));
    // Brings the old pet's experience up to date before takeExp hands it over, because the place
    // then starts again with a new time.
    poolOf(player);
    const int gathered = takeExp(player, places[number]);
    places[number] = {.pet = pet, .time = uint64_t(Clock::now())};
    return trainingPet(gathered);
}
}

const Commands GUILD_TRAINING_COMMANDS{
    {GUILD_TRAINING_INFO, describePool}, {GUILD_TRAINING_OPEN, open},   {GUILD_TRAINING_SPEED, help},
    {GUILD_TRAINING_GAIN, collect},      {GUILD_TRAINING_PET, sendPet},
};
