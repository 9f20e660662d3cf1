// What the tiles do: all fighters of a side who carry their element strike together.
#include "battle/rules/Battle.h"
#include "battle/rules/Numbers.h"

#include <algorithm>

void Battle::fireFrontRun(bool isPlayer)
{
    ElementRow& row = isPlayer ? petRow : monsterRow;
    const int length = row.frontRun();
    // No run to fire: the turn still has to be ended, or the battle would wait for ever.
    if (length == 0)
        return comboSkillEnd();
    // Read before take() removes the tiles that tell it.
    const int element = row.tiles()[0];
    row.take(0, length);
    fireComboSkill(element, length, isPlayer);
}

void Battle::fireComboSkill(int element, int length, bool isPlayer)
{
    // One combo a turn, and only from the side whose turn it is; any other call is dropped without
    // ending the turn.
    if (comboTurn != IS_OPEN || isPlayer != isPlayersTurn())
        return;
    // The element is used as an index into the levels later on, so one out of range ends the turn
    // without a combo.
    if (element < 1 || element >= int(ElementCounts().size()))
        return comboSkillEnd();
    // From here a second combo is refused, while comboSkillEnd() can still close the turn.
    comboTurn = FIRED;

    const ElementRow& row = isPlayer ? petRow : monsterRow;
    combo = {.isPlayer = isPlayer,
             .element = element,
             .length = length,
             .fighters = row.fighters(element),
             .ratio = book().comboFactors(length, isPlayer).element,
             .skill = &book().comboSkill(element, row.firstFighters(element))};
    note("%s释放组合技%s 元素类型 %d 元素数量 %d 元素类型数量 %d", isPlayer ? "玩家" : "怪", combo.skill->id.c_str(),
         element, length, combo.fighters);

    // comboAttack() reads combo, so that must be complete by now. It is worked out once, and each
    // part of the skill starts from the same power.
    const Attack attack = comboAttack();
    for (const SubSkill* part : combo.skill->parts)
        countComboSkillResult(*part, getComboSkillTarget(isPlayer, *part), attack);
    showCombo(combo);
}

// The pool of all who join in.
Attack Battle::comboAttack() const
{
    int64_t hp = 0, ap = 0;
    float damageDeep = 0;
    for (const auto& fighter : combo.isPlayer ? petMap : monsterMap)
    {
        if (!fighter || !fighter->petIsJoinCombo(combo.element))
            continue;
        hp += fighter->getPetTotalHp();
        ap += fighter->getPetAp();
        damageDeep += fighter->countFinalDamageDeep();
    }
    // Here the factors go by the number of fighters, while combo.ratio went by the length of the
    // chain. Five tiles fired by two fighters take the ratio of 5 and the pool factors of 2.
    const ComboFactors& factors = book().comboFactors(combo.fighters, combo.isPlayer);
    int power = whole(float(hp) * factors.hp + float(ap) * factors.ap);
    if (setup.parkCombos && combo.isPlayer)
    {
        const auto& [elements, listed, others] = *setup.parkCombos;
        // Elements on the list take one factor, the rest the other; monsters' combos are not
        // scaled.
        power = whole(float(power) * (std::ranges::find(elements, combo.element) != elements.end() ? listed : others));
    }
    return {.isCombo = true,
            .ap = power,
            .damageDeep = damageDeep * factors.damageDeep,
            .restraint = book().restraint(combo.element),
            .elementRatio = combo.ratio};
}

void Battle::countComboSkillResult(const SubSkill& subSkill, const Targets& targets, Attack attack)
{
    const ElementCounts& levels = combo.isPlayer ? setup.petComboLevels : setup.monsterComboLevels;
    const float level = float(levels[combo.element]);
    attack.subSkill = &subSkill;
    // The level adds to the base: ratio 1.5 with ratioUp 0.1 at level 3 gives 1.8. The attack is a
    // copy, so nothing carries over to the next part.
    attack.skillRatio = subSkill.ratio + level * subSkill.ratioUp;
    attack.skillValue = whole(float(subSkill.value) + level * float(subSkill.valueUp));

    // A sure hit throws no dice.
    const bool allHit = subSkill.probability >= 100 || guidance().hitsSurely(subSkill.id);
    Targets hit;
    for (Fighter* target : targets)
        if (allHit || dice.comboHits(subSkill.probability))
            hit.push(target);
    // Hits land only after all rolls are made, so what one target suffers can't change who else is
    // hit.
    for (Fighter* target : hit)
        target->receiveCombo(attack, *combo.skill);
}
