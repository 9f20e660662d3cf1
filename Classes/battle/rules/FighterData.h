#pragma once

#include <string>
#include <vector>

// What a fighter enters a battle with. Whatever the kind of battle adds or takes away is in it.
struct FighterData
{
    std::string id = {};            // of the pet or the monster
    int position = 0;               // 1 to 3 in front, 4 to 6 behind them
    std::vector<int> elements = {}; // types 1 to 7, the main one first

    int hp = 0; // what it begins with
    int totalHp = 0;
    int ap = 0;
    int def = 0;
    int mdef = 0;
    float crit = 0;
    float tenacity = 0; // taken off the chance of a crit on it
    float critForce = 0;
    float damageDeep = 0;
    float damageReduction = 0;
    int skillLv = 0;
    int skillRatio = 0; // how often of 10,000 the special skill charges in a round
    int firstValue = 0; // adds to its side's first strike

    std::string normalSkill = {};
    std::string skill = {};                   // the special one
    std::vector<std::string> conditions = {}; // ids in "SkillsConditions"
    std::vector<std::string> passives = {};   // ids of sub-skills

    bool isBoss = false;
    std::string body = {}; // its skeleton's files
    float scale = 1;
};
