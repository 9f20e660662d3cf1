#include "local/server/Opponents.h"

#include "local/server/Player.h"
#include "local/server/Samples.h"

namespace
{
constexpr int ELEMENTS = 7;
constexpr int FIRST_VALUE_PER_LEVEL = 10;
constexpr float LEVELS_PER_GEAR = 20; // that double a pet's strength

constexpr struct
{
    const char* start;
    const char* perLevel;
} STRENGTHS[] = {{"hp", "hp_up"}, {"ap", "ap_up"}, {"dp0", "dp0_up"}, {"dp1", "dp1_up"}};
constexpr const char* RATES[] = {"crit_lv", "tenacity_lv", "critintensity_lv", "damagedeep_lv", "damagereduction_lv"};
constexpr float WHOLE_RATE = 10'000;

TeamPet petOf(int id, int position, int level)
{
    const Value& row = Samples::row("VestariData", id);
    TeamPet pet{.id = id,
                .position = position,
                .level = level,
                .star = row["initial_star"].asInt(),
                .quality = row["quality"].asInt(),
                .skillLevel = level,
                .firstValue = level * FIRST_VALUE_PER_LEVEL,
                .skillChance = row["skill_probability"].asInt()};
    const float gear = 1 + float(level) / LEVELS_PER_GEAR; // what the pet wears and has learnt
    for (size_t i = 0; i < pet.strengths.size(); ++i)
        pet.strengths[i] =
            int((row[STRENGTHS[i].start].asFloat() + row[STRENGTHS[i].perLevel].asFloat() * float(level - 1)) * gear);
    for (size_t i = 0; i < pet.rates.size(); ++i)
        pet.rates[i] = int(row[RATES[i]].asFloat() * WHOLE_RATE);
    return pet;
}
}

Team teamOf(const Value& other)
{
    Team team;
    for (const Value& pet : other["pets"].asVector())
        team.push_back(petOf(pet.asInt(), int(team.size()) + 1, other["level"].asInt()));
    return team;
}

std::vector<int> comboLevelsOf(const Value& other)
{
    return std::vector<int>(ELEMENTS, other["level"].asInt() / 5);
}

Value strangerFor(int number, int level)
{
    constexpr int POWER = 50; // grows with the square of the level
    // Neighbours differ in name and pets.
    const ValueMap players = Samples::world("players").asMap();
    const ValueVector names = Samples::world("names").asVector();
    ValueVector samples;
    for (const auto& [id, player] : players)
        samples.push_back(player);
    Value stranger = samples[number / 13 % samples.size()];
    stranger["name"] = names[number / 7 % names.size()];
    stranger["level"] = level;
    stranger["vip"] = number % 4;
    stranger["power"] = level * level * POWER;
    return stranger;
}

Team monstersFor(const ValueMap& table, int number)
{
    constexpr int MONSTERS = 3;
    std::vector<int> ids;
    for (const auto& [id, monster] : table)
        ids.push_back(std::stoi(id));
    Team team;
    for (int place = 1; place <= MONSTERS; ++place)
        team.push_back({.id = ids[(number + place) % ids.size()], .position = place});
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
