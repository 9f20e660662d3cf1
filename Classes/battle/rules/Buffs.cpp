#include "battle/rules/Buffs.h"

#include <algorithm>
#include <initializer_list>

namespace
{
void keep(std::vector<Buff>& list, std::initializer_list<int> ids)
{
    std::erase_if(list, [ids](const Buff& buff) { return std::ranges::find(ids, buff.id) == ids.end(); });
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
    for (Buff& buff : list)
        --buff.round;
    std::erase_if(list, [](const Buff& buff) { return buff.round == 0; });
}

void Buffs::clearBuffs()
{
    keep(list, {AP_DOWN, DEF_DOWN, MDEF_DOWN, STUN, POISON, BURN, HEALED_LESS, SILENCE});
}

void Buffs::clearDebuffs()
{
    keep(list, {RECOVERY, AP_UP, DEF_UP, MDEF_UP, DAMAGE_DEEP_UP, DAMAGE_REDUCTION_UP, CRIT_UP, TENACITY_UP, STEAL,
                CURE_UP, REFLECTION, CRIT_FORCE_UP, HEALED_MORE});
}
