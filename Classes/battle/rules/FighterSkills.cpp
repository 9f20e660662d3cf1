// Which skill a fighter uses, whom each part of it reaches, and what comes back.
#include "battle/rules/Battle.h"
#include "battle/rules/Fighter.h"
#include "battle/rules/Numbers.h"

namespace
{
// What a condition adds to an attack, by the numbers of its table.
enum Effect
{
    STRONGER = 21,
    STUN_SURER = 22,
    BURN_SURER = 23,
    POISON_SURER = 24,
    SILENCE_SURER = 25,
    BURN_HARDER = 26,
    POISON_HARDER = 27,
    KILLS = 28
};

// Pairs a buff with the effect that makes it likelier. A category without a row here gets no such
// bonus.
constexpr struct
{
    int buff;
    Effect surer;
} CHANCES[] = {{STUN, STUN_SURER}, {POISON, POISON_SURER}, {BURN, BURN_SURER}, {SILENCE, SILENCE_SURER}};

bool isHit(int category)
{
    // Needs the categories from PHYSICAL_HIT to HEALING to be numbered in one run. Healing counts
    // as a hit here, so STRONGER raises it too.
    return category >= PHYSICAL_HIT && category <= HEALING;
}

// Gives the share by which the chance of this category grows, 0 without a condition or a matching
// effect. The first matching change counts.
float checkSpecialSkillTriggerValue(const Condition* condition, int category)
{
    if (!condition)
        return 0;
    for (const auto& [buff, surer] : CHANCES)
        if (buff == category)
            for (const auto& [effect, amount] : condition->changes)
                if (effect == surer)
                    return amount;
    return 0;
}

// Works on a copy, so what a condition adds for one target doesn't carry over to the next.
Attack checkSpecialSkillAttackMap(Attack attack, const Condition* condition, const Fighter& target)
{
    if (!condition)
        return attack;
    const int category = attack.subSkill->category;
    // Kept from before the loop so that several changes don't compound; the last one counts. A
    // ratio of 0.2 with an amount of 0.5 becomes 0.3.
    const float ratio = attack.skillRatio;
    for (const auto& [effect, amount] : condition->changes)
    {
        if ((category == POISON && effect == POISON_HARDER) || (category == BURN && effect == BURN_HARDER))
            attack.skillRatio = ratio * (amount + 1);
        else if (isHit(category) && effect == STRONGER)
            attack.extra = amount;
        else if (isHit(category) && effect == KILLS && !target.data.isBoss)
            attack.kills = true;
    }
    return attack;
}
}

void Fighter::updateFireState()
{
    initByAttackInfo();
    // Must be set before the conditions are gathered, since they are matched against the skill
    // really used, replacement included.
    currSkill = checkSpecialSkillID(getEnableSkill());
    battle.note("petID %s tag %d 使用技能%s", data.id.c_str(), post, currSkill->id.c_str());

    const Conditions conditions = checkSpecialSkillEffectActivityID();
    for (const SubSkill* part : currSkill->parts)
    {
        // Targets are chosen part by part, after the earlier parts have taken effect, whereas the
        // conditions were judged once for the whole skill.
        const Targets targets = battle.getSkillTarget(*this, *part, part == currSkill->parts.back());
        countAttackResult(reach(*part, targets, conditions));
    }
}

// --- Which skill

// A silenced fighter keeps its order for a better turn.
const Skill* Fighter::getEnableSkill()
{
    if (!skillFire || buffMap.has(SILENCE))
        return normalSkill;
    // The charge is spent as soon as the special skill is handed out, even if a condition then
    // replaces it.
    skillReady = skillFire = false;
    return skill;
}

const Skill* Fighter::checkSpecialSkillID(const Skill* chosen)
{
    // The first condition that fits wins, so the order of the held ones matters. They are matched
    // against the chosen skill, as currSkill is not yet set for this turn.
    for (const Held& held : skillsConditionsMap)
    {
        const Condition& condition = *held.condition;
        if (condition.type != Condition::REPLACES_SKILL || condition.replacement.empty() ||
            !battle.triggerInRound(condition.rounds) || !battle.triggerInFront(condition.front, chosen->id) ||
            !holds(held))
            continue;
        return specialSkill = &battle.book().skill(condition.replacement);
    }
    return chosen;
}

// Gathers every condition that adds to this attack, in the order they are held; reach relies on
// that order when several touch the same target.
Fighter::Conditions Fighter::checkSpecialSkillEffectActivityID() const
{
    Conditions conditions;
    for (const Held& held : skillsConditionsMap)
    {
        const Condition& condition = *held.condition;
        if (condition.type == Condition::ADDS_TO_ATTACK && battle.triggerInRound(condition.rounds) &&
            battle.triggerInFront(condition.front, currSkill->id) && holds(held))
            conditions.push_back(&condition);
    }
    return conditions;
}

bool Fighter::holds(const Held& held) const
{
    // With a time other than 0 the battle is asked afresh on each call, so the answer can change
    // from turn to turn.
    return held.condition->time == 0 ? held.isActive : battle.specialTrigger(*this, *held.condition);
}

// --- Whom it reaches

Fighter::Strike Fighter::reach(const SubSkill& subSkill, const Targets& targets, const Conditions& conditions) const
{
    Strike strike{subSkill};
    const auto effectOn = [&](const Fighter* target) {
        const Condition* effect = nullptr; // the last one counts
        // Each condition picks its own targets from those of this part, so two targets of one
        // strike can carry different effects.
        for (const Condition* condition : conditions)
            if (battle.getSpecialSkillTarget(targets, *condition).has(target))
                effect = condition;
        return effect;
    };
    for (Fighter* target : targets)
    {
        const Condition* effect = effectOn(target);
        const float surer = checkSpecialSkillTriggerValue(effect, subSkill.category) + 1;
        // From 100 percent up nothing is rolled. A probability of 60 with a bonus of 0.5 is rolled
        // as 90, while one of 0 stays 0 whatever the bonus.
        if (subSkill.probability < 100 && !battle.dice.hits(whole(float(subSkill.probability) * surer)))
            continue;
        // Effects and targets share an index. This line must come before the push, which raises
        // the size used as that index.
        strike.effects[strike.targets.size()] = effect;
        strike.targets.push(target);
    }
    return strike;
}

void Fighter::countAttackResult(const Strike& strike)
{
    if (strike.targets.empty())
        return;
    const int category = strike.subSkill.category;
    // Worked out once, before the first target is hit, so all targets face the same figures; only
    // the condition's effect differs between them.
    const Attack attack = attackWith(strike.subSkill);
    if (category == HEALING)
        blow.isCalm = true;

    std::array<HitResult, Targets::MOST> results;
    for (int i = 0; i < strike.targets.size(); ++i)
    {
        Fighter& target = *strike.targets[i];
        results[i] = target.receive(checkSpecialSkillAttackMap(attack, strike.effects[i], target));
        if (isHit(category))
            target.blow.skill = currSkill;
    }
    // Stealing and reflection wait until all targets are hit. Other categories return nothing to
    // reckon with.
    if (category == PHYSICAL_HIT || category == MAGIC_HIT)
        drain({results.data(), size_t(strike.targets.size())});
}

Attack Fighter::attackWith(const SubSkill& subSkill) const
{
    // The first level adds nothing. At level 4 a ratio of 1.2 that grows by 0.1 becomes 1.5; a
    // skill that isn't special stays at its base.
    const float level = isSpecial() ? float(data.skillLv - 1) : 0;
    Attack attack{.subSkill = &subSkill,
                  .skillRatio = subSkill.ratio + level * subSkill.ratioUp,
                  .skillValue = whole(float(subSkill.value) + level * float(subSkill.valueUp)),
                  .ap = data.ap,
                  .restraint = restraint};
    // From here on the attack's ap is the healing power, which countHeal takes as it is.
    if (subSkill.category == HEALING)
        attack.ap = curePower(attack);
    // Buffs and fixed damage leave here with the plain data.ap and no crit or deepened damage.
    // Poison, burn and recovery therefore don't profit from what raises the fighter's attack in
    // battle.
    if (subSkill.category != PHYSICAL_HIT && subSkill.category != MAGIC_HIT)
        return attack;
    attack.ap = countFinalAp();
    attack.damageDeep = countFinalDamageDeep();
    attack.crit = countFinalCrit();
    attack.critForce = countFinalCritForce();
    return attack;
}

int Fighter::curePower(const Attack& attack) const
{
    int64_t value = 0;
    for (const Buffs* buffs : {&buffMap, &actionBuffMap})
        if (const Buff* up = buffs->find(CURE_UP))
            value += up->value;
    // The flat values of both buff maps are added after the multiplying. Attack 500, raised by
    // 0.2, at ratio 1.5 gives 900; buffs worth 30 and a skill value of 20 make it 950.
    return whole(float(data.ap) * (raised(CURE_UP) + 1) * attack.skillRatio + float(value) + float(attack.skillValue));
}

HitResult Fighter::receive(const Attack& attack)
{
    switch (attack.subSkill->category)
    {
    case PHYSICAL_HIT:
        return countPhysicalAttack(attack);
    case MAGIC_HIT:
        return countMagicAttack(attack);
    case FIXED_DAMAGE:
        countStatAttack(attack);
        return {};
    case HEALING:
        countHeal(attack);
        return {};
    case DISPEL:
        clearBuff();
        return {};
    case CLEANSE:
        clearDebuff();
        return {};
    }
    // Whatever category has no case above is laid as a buff. Only physical and magic hits return
    // something for drain.
    countNewBuff(attack);
    return {};
}

void Fighter::receiveCombo(const Attack& attack, const Skill& combo)
{
    if (!isHit(attack.subSkill->category))
        return countNewBuff(attack);
    // The result is dropped, so a combo hit brings neither stealing nor reflection. The combo's
    // skill is set here because countAttackResult, which does this for ordinary skills, is not
    // involved.
    receive(attack);
    blow.skill = &combo;
}

// --- What comes back: first all that it steals, then all that is reflected

void Fighter::drain(std::span<const HitResult> results)
{
    const Buff* steal = buffMap.find(STEAL);
    const Buff* passive = passiveMap.find(PASSIVE_STEAL);
    if (steal || passive)
    {
        const float ratio = (steal ? steal->ratio : 0) + (passive ? passive->ratio : 0);
        const float value = float((steal ? int64_t(steal->value) : 0) + (passive ? passive->value : 0));
        // Each target is reckoned by itself, so the flat value counts once for each: hits of 100
        // and 50 at ratio 0.2 plus 5 give 25 and 15.
        for (const HitResult& result : results)
        {
            drains.push_back(whole(float(whole(result.damage)) * ratio + value));
            changeHp(drains.back());
            battle.note("%d 获得%d点吸血 当前血量%d", post, drains.back(), petCurrHp);
        }
    }
    // Since changeHp caps each gain, the order shows: at 90 of 100 health, stealing 25 and then
    // taking 20 leaves 80, not 95. Every result adds an entry to drains, even a bounce of 0.
    for (const HitResult& result : results)
    {
        drains.push_back(result.bounce);
        changeHp(result.bounce);
        // The bounce is negative, so its opposite counts as damage done to this enemy.
        if (isEnemy)
            battle.addDamage(-result.bounce);
        battle.note("%d 受到%d点反弹 当前血量%d", post, result.bounce, petCurrHp);
    }
}
