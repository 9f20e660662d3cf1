// Conditions of a fighter that make it or others stronger or weaker for some rounds.
#include "battle/rules/Battle.h"
#include "battle/rules/Fighter.h"

#include <algorithm>

void Fighter::resetSpecialSkill()
{
    skillsConditionsMap.clear();
    for (const std::string& id : data.conditions)
        skillsConditionsMap.push_back({&battle.book().condition(id)});
    // Their ids are numbers.
    std::ranges::sort(skillsConditionsMap, {}, [](const Held& held) {
        // Comparing the length first puts "9" before "10", which text order alone would not. It
        // also brings equal ids together, as unique needs.
        return std::pair(held.condition->id.size(), std::string_view(held.condition->id));
    });
    const auto repeated = std::ranges::unique(skillsConditionsMap, {}, &Held::condition);
    skillsConditionsMap.erase(repeated.begin(), repeated.end());
}

void Fighter::Held::choose(const Targets& fighters)
{
    // Posts are kept instead of pointers, so change looks each fighter up again and skips those no
    // longer there.
    targets.clear();
    for (const Fighter* fighter : fighters)
        targets.push_back(fighter->post);
}

// Those that are judged once are judged now, and keep the targets that they find.
void Fighter::initSpecialSkill()
{
    for (Held& held : skillsConditionsMap)
    {
        // Only conditions with time 0 are judged here; the others wait for checkSpecialSkillBuff.
        if (held.condition->time != 0 || !battle.specialTrigger(*this, *held.condition))
            continue;
        held.isActive = true;
        if (held.condition->type == Condition::CHANGES_ATTRIBUTES)
            held.choose(battle.getSpecialSkillTarget(*this, *held.condition));
    }
}

void Fighter::checkSpecialSkillBuff()
{
    for (Held& held : skillsConditionsMap)
    {
        const Condition& condition = *held.condition;
        if (condition.type != Condition::CHANGES_ATTRIBUTES || condition.time > 1)
            continue;
        const bool inRound = battle.triggerInRound(condition.rounds);
        // Outside its rounds a condition in effect is taken back; inside them it is put into
        // effect once, as isUsed blocks a second time.
        if (held.isUsed && !inRound)
            change(held, false);
        else if (!held.isUsed && inRound && holds(held))
        {
            // With time 0 the targets found at the start stay. Others choose now, and only while
            // unused, so taking back reaches the same posts as adding.
            if (condition.time != 0)
                held.choose(battle.getSpecialSkillTarget(*this, condition));
            change(held, true);
        }
    }
}

void Fighter::change(Held& held, bool add)
{
    held.isUsed = add;
    for (const int post : held.targets)
        if (Fighter* target = battle.getPetByTag(post))
            target->setSpecialSkillBuff(held.condition->changes, add);
}

void Fighter::setSpecialSkillBuff(const std::vector<std::pair<int, float>>& changes, bool add)
{
    for (const auto& [attribute, amount] : changes)
    {
        if (attribute < 1 || attribute >= int(specialAttrMap.size()))
            continue;
        float& value = specialAttrMap[attribute];
        // The floor of -1 keeps factors such as value + 1 from going below 0, where a loss would
        // turn into a negative attribute.
        value = std::max(-1.0f, add ? value + amount : value - amount);
    }
}
