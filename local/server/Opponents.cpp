/*
 * Builds the teams and players that others fight: sample players, made-up strangers, monsters and
 * the player's own pets. A sample player is little more than a level and a list of pet ids; teamOf
 * turns these into fighters, strengthen works out their values from the tables, and powerOf and
 * firstValueOf sum up a team. Strangers are written like sample players, so they go through the
 * same steps.
 */
#include "local/server/Opponents.h"

#include "local/server/Player.h"
#include "local/server/Samples.h"
#include "player/PetAttribute.h"
#include "player/PetPower.h"

namespace
{
constexpr int ELEMENTS = 7;
constexpr float LEVELS_PER_GEAR = 30; // that double a pet's strength
constexpr float RATE_PER_GEAR = 0.09f;

constexpr struct
{
    const char* start;
    const char* perLevel;
} STRENGTHS[] = {{"hp", "hp_up"}, {"ap", "ap_up"}, {"dp0", "dp0_up"}, {"dp1", "dp1_up"}};
constexpr const char* RATES[] = {"crit_lv", "tenacity_lv", "critintensity_lv", "damagedeep_lv", "damagereduction_lv"};

// By its row among the pets or the monsters; a monster doesn't grow. Gear is what a pet wears and has learnt.
void strengthen(TeamPet& fighter, const Value& row, float gear = 0)
{
    // The row's start value is that of level 1, so growth counts from the level after it.
    const float levels = float(fighter.level - 1);
    for (size_t i = 0; i < fighter.strengths.size(); ++i)
        fighter.strengths[i] =
            int((row[STRENGTHS[i].start].asFloat() + row[STRENGTHS[i].perLevel].asFloat() * levels) * (1 + gear));
    for (size_t i = 0; i < fighter.rates.size(); ++i)
        fighter.rates[i] = int((row[RATES[i]].asFloat() + RATE_PER_GEAR * gear) * WHOLE_RATE);
}

TeamPet petOf(int id, int position, int level)
{
    const Value& row = Samples::row("VestariData", id);
    TeamPet pet{.id = id,
                .position = position,
                .level = level,
                .star = row["initial_star"].asInt(),
                .quality = row["quality"].asInt(),
                .skillLevel = level,
                .firstValue = level,
                .skillChance = row["skill_probability"].asInt()};
    strengthen(pet, row, float(level) / LEVELS_PER_GEAR);
    return pet;
}
}

Team teamOf(const Value& other)
{
    Team team;
    // Places are counted from 1 in the order of the list.
    for (const Value& pet : other["pets"].asVector())
        team.push_back(petOf(pet.asInt(), int(team.size()) + 1, other["level"].asInt()));
    return team;
}

int powerOf(const Team& team)
{
    int power = 0;
    for (const TeamPet& pet : team)
    {
        ValueMap record{{"petSkillLv", pet.skillLevel}};
        // The keys are used up in order, strengths first and then rates. They must stay in the
        // order of these two arrays, or values end up under wrong names.
        const char* const* key = PET_ATTRIBUTE_KEYS;
        for (const int strength : pet.strengths)
            record[*key++] = strength;
        for (const int rate : pet.rates)
            record[*key++] = float(rate) / WHOLE_RATE;
        power += powerOf(record, Samples::table("SystemData"));
    }
    return power;
}

int firstValueOf(const Team& team)
{
    int sum = 0;
    for (const TeamPet& pet : team)
        sum += pet.firstValue;
    return sum;
}

const ValueMap& samplePlayers()
{
    // Working out the power of all is done once for each edition of the sample world. References
    // handed out stay valid when another edition is added, as a map doesn't move its entries.
    static std::map<int, ValueMap> editions;
    const auto [entry, isNew] = editions.try_emplace(Samples::edition(), Samples::world("players").asMap());
    ValueMap& players = entry->second;
    if (isNew)
        for (const auto& [id, player] : players)
            players[id]["power"] = powerOf(teamOf(player));
    return players;
}

std::vector<int> comboLevelsOf(const Value& other)
{
    // Divided as whole numbers: level 23 gives 4 for each element.
    return std::vector<int>(ELEMENTS, other["level"].asInt() / 5);
}

std::string strangerName(int number)
{
    const ValueVector kinds = Samples::world("kinds_of_people").asVector();
    const ValueVector names = Samples::world("names").asVector();
    // Each round through the names shifts the kind by one more. With 10 names and 4 kinds, number
    // 12 gets name 2 and kind (36 + 1) % 4 = 1.
    return kinds[(number * 3 + number / names.size()) % kinds.size()].asString() +
           names[number % names.size()].asString();
}

Value strangerFor(int number, int level)
{
    constexpr int LEVELS_PER_PET = 4; // until the team is complete
    ValueVector samples;
    for (const auto& [id, player] : samplePlayers())
        samples.push_back(player);
    // Thirteen numbers in a row share a sample: 0 to 12 take the first, 13 to 25 the second.
    Value stranger = samples[number / 13 % samples.size()];
    stranger["name"] = strangerName(number);
    stranger["level"] = level;
    ValueVector pets = stranger["pets"].asVector();
    // Level 9 leaves at most three pets, a level below 4 just one. One is left in any case, and it
    // lends its head below.
    while (pets.size() > 1 + level / LEVELS_PER_PET)
        pets.erase(pets.size() - 1);
    stranger["pets"] = pets;
    stranger["head"] = pets[0];
    stranger["vip"] = number % 4;
    // Comes last, as it depends on the level and the pets set above.
    stranger["power"] = powerOf(teamOf(stranger));
    return stranger;
}

Team monstersFor(const ValueMap& table, int number)
{
    constexpr int MONSTERS = 3;
    std::vector<int> ids;
    for (const auto& [id, monster] : table)
        if (!monster["is_boss"].asBool())
            ids.push_back(std::stoi(id));
    Team team;
    for (int place = 1; place <= MONSTERS; ++place)
    {
        // Neighbours in the list, wrapping at its end: of five ids, number 3 takes indexes 4, 0
        // and 1. At least one monster must not be a boss, and with fewer than three some appear
        // twice.
        const int id = ids[(number + place) % ids.size()];
        const Value& row = table[std::to_string(id)];
        strengthen(team.emplace_back(TeamPet{.id = id, .position = place, .skillLevel = row["skill_lv"].asInt()}), row);
    }
    return team;
}

Team ownTeam(const Player& player, int formation)
{
    Team team;
    const auto places = player.formations.find(formation);
    if (places == player.formations.end())
        return team;
    for (const auto& [place, id] : places->second)
        if (const auto pet = player.pets.find(id); pet != player.pets.end())
            team.push_back({.id = id,
                            .position = place,
                            .level = pet->second.level,
                            .star = pet->second.star,
                            .quality = pet->second.quality});
    return team;
}
