#pragma once

#include "battle/rules/BattleType.h"
#include "engine/base/Value.h"

#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

// Whom a sub-skill hits, as seen from whoever uses it.
enum HitSide : int
{
    OPPONENTS = 1,
    ITSELF = 2,
    ALLIES = 3 // itself too
};

enum HitLocation : int
{
    FRONT_FIRST = 1, // one; from behind only if nobody stands in front
    BACK_FIRST = 2,
    FRONT_ROW = 3, // or the other, if it is empty
    BACK_ROW = 4,
    ONE_LANE = 5, // one behind the other
    ANYWHERE = 6, // one
    WHOLE_SIDE = 7,
    OWN_ROW = 8,
    ANY_TWO = 10,
    ANY_THREE = 11
};

struct SubSkill
{
    std::string id;
    int category = 0;    // what it does, see Buffs.h
    int probability = 0; // percent, in this kind of battle
    float ratio = 0, ratioUp = 0;
    int value = 0, valueUp = 0;
    int round = 0;
    bool forOneAction = false; // a buff that ends with the fighter's own action

    int hit = 0; // HitSide
    int hitLocation = 0;
    int hitTarget = 0; // which one, if it is one: 1 the nearest, 2 to 9 the highest or lowest value, 10 any

    // How a buff is shown.
    int buffType = 0; // 1 buff, 2 debuff
    std::string buffFile;
    std::string buffWord;
    int buffLocation = 0; // 1 head, 2 body, 3 foot
    float buffAnchor = 0;
};

struct Skill
{
    std::string id;
    std::vector<const SubSkill*> parts;

    std::string effect; // on each target
    float effectPoint = 0;
    int hitCount = 1;        // into how many hits its amount is split
    std::string comboEffect; // of a whole combo
    bool isMirror = false;   // that effect looks the same from both sides
    std::string namePicture;
    float runTime = 0; // to the target
};

// While it holds, a fighter uses another skill, its attacks have an extra effect, or fighters are stronger or weaker.
struct Condition
{
    enum Type
    {
        REPLACES_SKILL = 1,
        ADDS_TO_ATTACK = 2,
        CHANGES_ATTRIBUTES = 3
    };

    std::string id;
    int type = 0;
    int time = 0;                   // 0: judged once, when the wave begins
    std::vector<int> rounds;        // the first, how many (-1: all that follow); empty: always
    std::vector<std::string> front; // only with these skills; empty: with all

    int triggerTarget = 0;
    int triggerType = 0;
    float number = 0; // what the trigger compares with
    std::vector<int> elements;

    int chooseTarget = 0;
    int chooseType = 0;
    float chooseNumber = 0;

    std::vector<std::pair<int, float>> changes; // attribute or effect, and by how much
    std::string replacement;                    // the other skill
};

// The factors of a combo, by the number of tiles or fighters.
struct ComboFactors
{
    float element = 0;
    float hp = 0;
    float ap = 0;
    float damageDeep = 0;
};

struct Restraint
{
    int element = 0; // the one that is restrained
    float ratio = 0; // of a hit on it
};

// The tables by which one kind of battle goes, each row read once, when it is first needed. What a table lacks reads
// as a row that does nothing.
class SkillBook
{
public:
    struct Tables
    {
        ValueMap skills;       // VestariSkill
        ValueMap subSkills;    // SubSkill
        ValueMap conditions;   // SkillsConditions
        ValueMap comboSkills;  // the skill of each combo
        ValueMap comboFactors; // GroupSkillFormula
        ValueMap restraints;   // ElementRestraint
        ValueMap system;       // SystemData
    };

    SkillBook(BattleType type, Tables tables);

    const BattleType type;
    const float minAttack; // of the attack, that every hit takes
    const float minCure;
    const int elementWeight;     // of each element, when a tile is drawn
    const int firstTiles;        // on a row when its side appears
    const float extraTileFactor; // by the level of a combo talent: how likely a turn brings one more

    const Skill& skill(const std::string& id);
    const SubSkill& subSkill(const std::string& id);
    const Condition& condition(const std::string& id);
    const Skill& comboSkill(int element, int fighters); // as many as carried it in the beginning
    const ComboFactors& comboFactors(int count, bool isPlayer);
    const Restraint& restraint(int element);

private:
    template <class Row> using Rows = std::unordered_map<std::string, Row>;

    const Tables tables;
    Rows<Skill> skills;
    Rows<SubSkill> subSkills;
    Rows<Condition> conditions;
    std::unordered_map<int, const Skill*> comboSkills;
    std::unordered_map<int, ComboFactors> factors;
    std::unordered_map<int, Restraint> restraints;
};
