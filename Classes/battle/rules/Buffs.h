#pragma once

#include "battle/rules/SkillBook.h"

#include <vector>

// What a sub-skill does, by the numbers of the tables: nearly always it lays a buff.
enum Category : int
{
    // Passive, of monsters
    PASSIVE_ARMOUR = 20, // each physical hit takes 1
    PASSIVE_SHIELD = 21, // each magic hit takes 1
    PASSIVE_STEAL = 22,
    PASSIVE_REFLECTION = 23,
    PASSIVE_TOUGHNESS = 24, // against fixed damage

    PHYSICAL_HIT = 31,
    MAGIC_HIT = 32,
    FIXED_DAMAGE = 33,
    HEALING = 34,

    RECOVERY = 35, // HP at the start of each action
    AP_UP = 36,
    DEF_UP = 37,
    MDEF_UP = 38,
    DAMAGE_DEEP_UP = 39,
    DAMAGE_REDUCTION_UP = 40,
    CRIT_UP = 43,
    TENACITY_UP = 44,
    AP_DOWN = 45,
    DEF_DOWN = 46,
    MDEF_DOWN = 47,
    STUN = 48,   // cannot act
    POISON = 49, // takes HP at the start of each action
    BURN = 50,   // the same
    STEAL = 51,  // HP from what it hits
    CURE_UP = 52,
    REFLECTION = 54,
    CRIT_FORCE_UP = 55,
    HEALED_LESS = 56,
    HEALED_MORE = 57,
    SILENCE = 58, // no special skill

    DISPEL = 59, // takes buffs away
    CLEANSE = 60 // takes debuffs away
};

struct Buff
{
    int id = 0;
    const SubSkill* from = nullptr;
    int round = 0; // left; 0 and below never end
    float ratio = 0;
    int value = 0;
};

// One of each id at the most: a new one replaces the old.
class Buffs
{
public:
    const Buff* find(int id) const
    {
        for (const Buff& buff : list)
            if (buff.id == id)
                return &buff;
        return nullptr;
    }
    bool has(int id) const { return find(id); }
    void lay(const Buff& buff);
    void endRound(); // one round less for each
    void clearBuffs();
    void clearDebuffs();
    void clear() { list.clear(); }

    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }

private:
    std::vector<Buff> list;
};
