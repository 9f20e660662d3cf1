/*
 * Works out what growth costs and how experience turns into levels, from table rows that the
 * caller passes in. Most prices are a product of floats that goes through cut(); larger results
 * are built in 64 bits and brought back with clampToInt. PetGrowth has two ways to gain: eat() is
 * held back by the trainer's level, learn() by a level the caller names.
 */
#include "player/GrowthRules.h"

#include "player/MoneyType.h"
#include "player/Numbers.h"

#include <climits>

namespace
{
int cut(float price)
{
    return Value(price).asInt();
}
}

int expToNextLevel(const Value& levelRow, const Value& petRow)
{
    return cut(levelRow["exp"].asFloat() * petRow["exp_cost"].asFloat());
}

int fragmentsToNextStar(const Value& starRow, const Value& petRow)
{
    return cut(starRow["chip_num"].asFloat() * petRow["star_parameter"].asFloat());
}

int skillPrice(const Value& levelRow, const Value& skillRow)
{
    return cut(levelRow["skill_cost_gold"].asFloat() * skillRow["up_float"].asFloat());
}

SecretSkillPrice secretSkillPrice(const Value& secretSkills, int slot, int level, const Value& curve)
{
    const float from = float(level);
    // A quadratic in the level, its factors from the square down: a curve of {1, 2, 3} at level 2
    // gives 4 + 4 + 3 = 11, so a cost_gold of 100 becomes 1100.
    const float factor = curve[0].asFloat() * from * from + curve[1].asFloat() * from + curve[2].asFloat();
    return {.gold = cut(secretSkills["cost_gold"][slot].asFloat() * factor),
            .currency = secretSkills["cost_type"][slot].asInt(),
            .amount = cut(secretSkills["cost_num"][slot].asFloat() * factor)};
}

// Each slot has columns of its own: treasure1_type for the first, treasure1_type_1 to treasure1_type_5 for the others.
ValueVector refineItems(const Value& qualityRow, int slot, float factor)
{
    constexpr int ITEMS = 4;
    const std::string ending = slot == 0 ? "" : "_" + std::to_string(slot);
    ValueVector items;
    for (int i = 1; i <= ITEMS; ++i)
    {
        const std::string column = "treasure" + std::to_string(i);
        // Types and counts alternate in one flat list of eight entries. The count is not cut here
        // and may carry a fraction.
        items.push_back(qualityRow[column + "_type" + ending].asInt());
        items.push_back(qualityRow[column + "_num" + ending].asFloat() * factor);
    }
    return items;
}

ValueVector refinePrice(const Value& qualityRow, int slot, float factor)
{
    const auto price = [&](MoneyType currency, const char* column) -> ValueVector {
        return {currency, cut(qualityRow[column].asFloat() * factor)};
    };
    if (slot == 4)
        return price(MONEY_ARENA, "Treasure3_gold2");
    if (slot == 5)
        return price(MONEY_TRIAL, "Treasure3_gold3");
    return price(MONEY_GOLD, "Treasure3_gold");
}

// Each level is cut off by itself.
int strengthPrice(const ValueMap& levelRows, const Value& equipRow, int from, int levels)
{
    // Covers the rows from "from" up to, but without, from + levels: from 3 with 2 levels reads
    // rows 3 and 4.
    int64_t sum = 0;
    for (int level = from; level < from + levels; ++level)
        sum += cut(levelRows[std::to_string(level)]["equip_gold"].asFloat() * equipRow["cost_gold"].asFloat());
    return clampToInt(sum);
}

ComboRules::ComboRules(const Value& parameters)
    : highest(parameters[0].asInt()), points(parameters[1].asInt()), highestTalent(parameters[5].asInt()),
      resetPrice(parameters[6].asInt()), square(parameters[2].asFloat()), linear(parameters[3].asFloat()),
      constant(parameters[4].asFloat())
{
}

int ComboRules::gold(int level) const
{
    const float next = float(level + 1);
    // Dividing before the cut drops what is below a thousand. With square 100, linear 200 and
    // constant 300, level 4 is priced at 5: 2500 + 1000 + 300 = 3800 is cut to 3 and gives 3000.
    return clampToInt(int64_t(cut((square * next * next + linear * next + constant) / 1000)) * 1000);
}

bool PetGrowth::isHungry(const Limits& limits) const
{
    return level < limits.highest && limits.trainer >= trainerNeeded(limits);
}

int PetGrowth::trainerNeeded(const Limits& limits) const
{
    // With a full bar the trainer must be one level ahead, because eat() raises a level only while
    // it is below the trainer's.
    return exp < limits.expFrom(level) ? level : level + 1;
}

void PetGrowth::eat(int gain, const Limits& limits)
{
    exp = int(std::min<int64_t>(int64_t(exp) + gain, INT_MAX));
    // Experience that the trainer's level holds back is kept. With bars of 100, level 4, trainer 5
    // and exp 90, a gain of 150 leads to level 5 with 140; a later meal turns that into a level
    // once the trainer has risen.
    for (int need = limits.expFrom(level); exp >= need && level < limits.trainer; need = limits.expFrom(level))
    {
        if (++level >= limits.highest)
        {
            exp = need - 1; // the last bar stays just short of its end
            return;
        }
        exp -= need;
    }
}

void PetGrowth::learn(int gain, int highestLevel, const std::function<int(int)>& expFrom)
{
    int64_t sum = int64_t(exp) + gain;
    for (; level < highestLevel && sum >= expFrom(level); ++level)
        sum -= expFrom(level);
    // sum - gain is what is left of the old experience. At the highest level with a bar of 100, 90
    // + 30 ends at 100, while 140 + 30 stays at 140.
    exp = int(std::max(sum - gain, std::min<int64_t>(sum, expFrom(level))));
}
