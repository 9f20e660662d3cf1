#pragma once

#include <string>

// What a pet can do in battle, by the numbers that tables, artifacts and buffs use. From PET_CRIT on they are rates:
// 1.0 is 100 %.
enum PetAttribute : int
{
    PET_HP = 1,
    PET_AP = 2,
    PET_DEF = 3,
    PET_MDEF = 4,
    PET_CRIT = 5,
    PET_TENACITY = 6,
    PET_CRIT_FORCE = 7,
    PET_DAMAGE_DEEP = 8,
    PET_DAMAGE_REDUCTION = 9
};
constexpr int PET_ATTRIBUTES = 9;

// Where a pet's record keeps them: that of attribute n stands at n - 1, as in every list of all nine.
constexpr const char* PET_ATTRIBUTE_KEYS[PET_ATTRIBUTES] = {"petHp",        "petAp",         "petDef",
                                                            "petMdef",      "petCrit",       "petTenacity",
                                                            "petCritForce", "petDamageDeep", "petDamageReduction"};

constexpr const char* PET_ATTRIBUTE_NAMES[PET_ATTRIBUTES] = {
    "shengming", "gongji",       "wufang",          "fafang",          "baojilv",
    "kangbaolv", "baojiqiangdu", "shanghaijiashen", "shanghaijianmian"}; // language keys
std::string attributeText(int attribute, float value);                   // "1520", "12.50%"

constexpr bool isPetAttribute(int number)
{
    return number >= PET_HP && number <= PET_DAMAGE_REDUCTION;
}

constexpr bool isRate(int attribute)
{
    return attribute >= PET_CRIT;
}

// Artifacts, and the records that the server keeps of a formation, write a rate of 1.0 as 10,000.
constexpr float WHOLE_RATE = 10000;

// What an artifact's value adds to a pet.
constexpr float artifactBonus(int attribute, int value)
{
    return isRate(attribute) ? float(value) / WHOLE_RATE : float(value);
}
