#include "local/server/Opponents.h"

#include "local/server/Samples.h"

namespace
{
constexpr int ELEMENTS = 7;
constexpr int FIRST_VALUE_PER_LEVEL = 10;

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
    for (size_t i = 0; i < pet.strengths.size(); ++i)
        pet.strengths[i] =
            int(row[STRENGTHS[i].start].asFloat() + row[STRENGTHS[i].perLevel].asFloat() * float(level - 1));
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
