#pragma once

#include "engine/base/Value.h"

#include <functional>

// What a pet's growth takes, by the rows of the game's tables. Prices are cut off, not rounded.

int expToNextLevel(const Value& levelRow, const Value& petRow);     // VestariExp, VestariData
int fragmentsToNextStar(const Value& starRow, const Value& petRow); // VestariStar, VestariData
int skillPrice(const Value& levelRow, const Value& skillRow);       // of one level more: VestariExp, VestariSkill

struct SecretSkillPrice
{
    int gold;
    int currency, amount; // a second one besides
};
SecretSkillPrice secretSkillPrice(const Value& secretSkills, int slot, int level,
                                  const Value& curve); // VestariProfound

// --- What a pet wears, in its slots 0 to 5

ValueVector refineItems(const Value& qualityRow, int slot, float factor); // of EquipRefine
ValueVector refinePrice(const Value& qualityRow, int slot, float factor); // the currency besides, and how much
int strengthPrice(const ValueMap& levelRows, const Value& equipRow, int from, int levels); // EquipStrengthen, EquipData

// --- Element combos: "group_skill_parameter" in SystemData

struct ComboRules
{
    explicit ComboRules(const Value& parameters);
    int gold(int level) const; // from there to the next; whole thousands

    int highest;       // level of a combo
    int points;        // of the element, for a level
    int highestTalent; // level
    int resetPrice;    // in diamonds

private:
    float square, linear, constant;
};

// A pet that grows. By food it doesn't outgrow its trainer: then it eats until its bar is full.
struct PetGrowth
{
    int level = 1;
    int exp = 0;

    struct Limits
    {
        int trainer;                     // level
        int highest;                     // of any pet
        std::function<int(int)> expFrom; // a level to the next
    };
    bool isHungry(const Limits& limits) const;
    int trainerNeeded(const Limits& limits) const; // the level with which it eats on
    void eat(int gain, const Limits& limits);

    // From battles and training, up to a level. What they bring beyond a full bar there is lost; what it had stays.
    void learn(int gain, int highestLevel, const std::function<int(int)>& expFrom);
};
