/*
 * Keeps the buffs on a fighter as a flat list with one entry for each id. Laying adds or replaces,
 * the end of a round counts down, and the two clearing methods sort by natureOf, which knows the
 * ids of Category.
 */
#include "battle/rules/Buffs.h"

#include <algorithm>

namespace
{
enum Nature
{
    GOOD,
    BAD,
    PASSIVE // goes with either
};

// The compiler tells which buff is missing.
Nature natureOf(const Buff& buff)
{
    switch (Category(buff.id))
    {
    case RECOVERY:
    case AP_UP:
    case DEF_UP:
    case MDEF_UP:
    case DAMAGE_DEEP_UP:
    case DAMAGE_REDUCTION_UP:
    case CRIT_UP:
    case TENACITY_UP:
    case STEAL:
    case CURE_UP:
    case REFLECTION:
    case CRIT_FORCE_UP:
    case HEALED_MORE:
        return GOOD;
    case AP_DOWN:
    case DEF_DOWN:
    case MDEF_DOWN:
    case STUN:
    case POISON:
    case BURN:
    case HEALED_LESS:
    case SILENCE:
        return BAD;
    case PASSIVE_ARMOUR:
    case PASSIVE_SHIELD:
    case PASSIVE_STEAL:
    case PASSIVE_REFLECTION:
    case PASSIVE_TOUGHNESS:
        break;
    case PHYSICAL_HIT:
    case MAGIC_HIT:
    case FIXED_DAMAGE:
    case HEALING:
    case DISPEL:
    case CLEANSE:
        break; // lay none
    }
    // Passives and ids that lay nothing end here, and so does a number outside Category.
    return PASSIVE;
}
}

void Buffs::lay(const Buff& buff)
{
    const auto old = std::ranges::find(list, buff.id, &Buff::id);
    if (old == list.end())
        list.push_back(buff);
    else
        *old = buff;
}

void Buffs::endRound()
{
    // Counting comes before the test for exactly 0: a buff with 1 round left goes now, while one
    // laid with 0 drops to -1 and stays for good.
    for (Buff& buff : list)
        --buff.round;
    std::erase_if(list, [](const Buff& buff) { return buff.round == 0; });
}

void Buffs::clearBuffs()
{
    std::erase_if(list, [](const Buff& buff) { return natureOf(buff) != BAD; });
}

void Buffs::clearDebuffs()
{
    std::erase_if(list, [](const Buff& buff) { return natureOf(buff) != GOOD; });
}
