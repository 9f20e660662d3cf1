// Whether a condition of a fighter holds, and for whom.
#include "battle/rules/Battle.h"

#include <algorithm>

namespace
{
// Values of Condition::triggerType. They are compared with the numbers in the data, so they can't
// be renumbered freely; a number not listed here makes specialTrigger() false.
enum Trigger
{
    ALWAYS = 0,
    HP_AT_LEAST = 1,
    HP_AT_MOST = 2,
    TYPES_AT_LEAST = 3,
    TYPES_AT_MOST = 4,
    FALLEN_AT_LEAST = 5,
    MAIN_ELEMENTS_AT_LEAST = 6,
    MAIN_ELEMENTS_AT_MOST = 7,
    ELEMENTS_AT_LEAST = 8,
    ELEMENTS_AT_MOST = 9,
    OWNER_IS_DEAD = 10
};

// Values of Condition::chooseType. 2 to 9 are passed on to chooseByProp(); 20 and 30 are bases to
// which the element is added, so 23 asks for main element 3 and 33 for anyone who carries element
// 3.
enum Choice
{
    ITSELF_OR_ALL = 1, // the owner; of those whom a skill hits: all
    FIRST_VALUE = 2,
    LAST_VALUE = 9,
    WITH_HP_AT_LEAST = 10,
    WITH_HP_AT_MOST = 11,
    IN_FRONT = 12,
    BEHIND = 13,
    EVERYBODY = 14,
    MAIN_ELEMENT = 20, // and its number
    ANY_ELEMENT = 30
};

// Used as bits: BOTH is ENEMIES | PLAYERS, so side & PLAYERS holds for 2 and for 3.
enum Side
{
    ENEMIES = 1,
    PLAYERS = 2,
    BOTH = 3
};

constexpr int FOR_EVER = -1;
// Bounds the element codes to 21 to 27 and 31 to 37.
constexpr int TYPES = 7;

bool isBetween(int number, int least, int most)
{
    return number >= least && number <= most;
}

// Tables tell sides as the owner sees them: 1 its opponents, 2 its own, 3 both.
int getFinalTarget(const Fighter& owner, int code)
{
    // For a player's fighter the codes already match the enum. For an enemy they swap: its code 2,
    // its own side, becomes ENEMIES.
    if (code == BOTH || !owner.isEnemy)
        return code;
    return code == 1 ? PLAYERS : ENEMIES;
}

bool getPetHasElement(const Fighter& fighter, bool mainOnly, int element)
{
    return mainOnly ? fighter.mainElement() == element : fighter.petIsJoinCombo(element);
}

bool isChosen(const Fighter& fighter, const Condition& condition)
{
    // Judges one fighter by itself. Codes 1 to 9 need the whole group and are dealt with by
    // getSpecialSkillTarget() before this is called.
    const int code = condition.chooseType;
    switch (code)
    {
    case WITH_HP_AT_LEAST:
        return fighter.hpShare() >= condition.chooseNumber;
    case WITH_HP_AT_MOST:
        return fighter.hpShare() <= condition.chooseNumber;
    case IN_FRONT:
        return fighter.data.position <= 3;
    case BEHIND:
        return fighter.data.position > 3;
    case EVERYBODY:
        return true;
    }
    if (isBetween(code, MAIN_ELEMENT + 1, MAIN_ELEMENT + TYPES))
        return getPetHasElement(fighter, true, code - MAIN_ELEMENT);
    // What fits neither range, such as 20 or 28, chooses nobody.
    return isBetween(code, ANY_ELEMENT + 1, ANY_ELEMENT + TYPES) &&
           getPetHasElement(fighter, false, code - ANY_ELEMENT);
}
}

bool Battle::triggerInRound(const std::vector<int>& rounds) const
{
    // Without both a first round and a duration there is no limit.
    if (rounds.size() < 2)
        return true;
    // The second number is a duration: 3 and 2 hold in rounds 3 and 4, 3 and -1 from round 3 on.
    return roundNumber >= rounds[0] && (rounds[1] == FOR_EVER || roundNumber < rounds[0] + rounds[1]);
}

bool Battle::triggerInFront(const std::vector<std::string>& skills, const std::string& skill) const
{
    // An empty list stands for every skill.
    return skills.empty() || std::ranges::find(skills, skill) != skills.end();
}

bool Battle::specialTrigger(const Fighter& owner, const Condition& condition) const
{
    const int side = getFinalTarget(owner, condition.triggerTarget);
    // Counts are compared with the whole part, the shares of HP below with the number as it is.
    const int number = int(condition.number);
    const auto count = [&](bool mainOnly) { return getPetElementCount(side, mainOnly, condition.elements); };
    switch (condition.triggerType)
    {
    case ALWAYS:
        return true;
    case HP_AT_LEAST:
        return owner.hpShare() >= condition.number;
    case HP_AT_MOST:
        return owner.hpShare() <= condition.number;
    case TYPES_AT_LEAST:
        return getPetElementTypeCount(side) >= number;
    case TYPES_AT_MOST:
        return getPetElementTypeCount(side) <= number;
    case FALLEN_AT_LEAST:
        // The dead are those of this wave, as startWave() sets both counters to 0. For both sides
        // they add up: two monsters and one pet make 3. An invalid side fails even if the number
        // is 0.
        return isBetween(side, ENEMIES, BOTH) &&
               (side & ENEMIES ? monsterDeadCount : 0) + (side & PLAYERS ? petDeadCount : 0) >= number;
    case MAIN_ELEMENTS_AT_LEAST:
        return count(true) >= number;
    case MAIN_ELEMENTS_AT_MOST:
        return count(true) <= number;
    case ELEMENTS_AT_LEAST:
        return count(false) >= number;
    case ELEMENTS_AT_MOST:
        return count(false) <= number;
    case OWNER_IS_DEAD:
        // Can hold because a dead fighter stays in its place until checkBattleEnd() removes it.
        return owner.isDead();
    }
    return false;
}

Targets Battle::getSpecialSkillTarget(Fighter& owner, const Condition& condition) const
{
    // The owner is returned without a look at its side or whether it still lives.
    if (condition.chooseType == ITSELF_OR_ALL)
        return Targets(&owner);
    return getSpecialSkillTarget(fightersOf(getFinalTarget(owner, condition.chooseTarget)), condition);
}

Targets Battle::getSpecialSkillTarget(const Targets& candidates, const Condition& condition) const
{
    // Here the same code means the whole group, as the candidates were already picked by a skill.
    if (condition.chooseType == ITSELF_OR_ALL)
        return candidates;
    if (isBetween(condition.chooseType, FIRST_VALUE, LAST_VALUE))
        return Targets(chooseByProp(candidates, condition.chooseType));
    Targets chosen;
    for (Fighter* fighter : candidates)
        if (isChosen(*fighter, condition))
            chosen.push(fighter);
    return chosen;
}

// By place, and in each the player's fighter before the enemy's.
Targets Battle::fightersOf(int side) const
{
    Targets fighters;
    // An unknown side gives an empty group, so nobody is chosen and the counts below are 0.
    if (!isBetween(side, ENEMIES, BOTH))
        return fighters;
    for (int position = 1; position <= int(petMap.size()); ++position)
    {
        if (side & PLAYERS)
            fighters.push(getTargetPetByIndex(true, position));
        if (side & ENEMIES)
            fighters.push(getTargetPetByIndex(false, position));
    }
    return fighters;
}

int Battle::getPetElementTypeCount(int side) const
{
    // Each element counts once, however many carry it: fighters with 1, 2 and with 2, 5 make 3
    // types.
    std::vector<int> seen;
    for (const Fighter* fighter : fightersOf(side))
        for (const int element : fighter->data.elements)
            if (std::ranges::find(seen, element) == seen.end())
                seen.push_back(element);
    return int(seen.size());
}

// A fighter counts once for each listed element that it carries.
int Battle::getPetElementCount(int side, bool mainOnly, const std::vector<int>& elements) const
{
    int count = 0;
    for (const Fighter* fighter : fightersOf(side))
        for (const int element : elements)
            count += getPetHasElement(*fighter, mainOnly, element);
    return count;
}
