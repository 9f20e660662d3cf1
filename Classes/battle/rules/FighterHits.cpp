// What hits and healing do to a fighter, and what its buffs do when its turn begins.
#include "battle/rules/Battle.h"
#include "battle/rules/Fighter.h"
#include "battle/rules/Numbers.h"

// Physical and magic hits share countHit; they differ only in the passive that blocks them, the
// defence they meet and the word in the log.
HitResult Fighter::countPhysicalAttack(const Attack& attack)
{
    return countHit(attack, PASSIVE_ARMOUR, countFinalDef(), "物理");
}

HitResult Fighter::countMagicAttack(const Attack& attack)
{
    return countHit(attack, PASSIVE_SHIELD, countFinalMdef(), "魔法");
}

HitResult Fighter::countHit(const Attack& attack, int armour, int defence, const char* kind)
{
    // This passive goes before everything else, so it holds even against an attack that kills: the
    // fighter loses 1, and what the attacker steals or gets back is reckoned from 1.
    if (passiveMap.has(armour))
    {
        lose(1);
        return reflect(1);
    }
    if (attack.kills)
        return die();

    // Subtracts in 64 bits so that extreme values can't overflow. With attack 1000, defence 400,
    // ratio 1.5 and value 50 the base is 950; a defence above the attack can make it negative.
    const float base = float(int64_t(attack.ap) - defence) * attack.skillRatio + float(attack.skillValue);
    // The factor stops at 0, or a negative base times a negative factor would turn into real
    // damage.
    float damage = base * std::max(0.0f, attack.damageDeep + 1 - countFinalDamageReduction()) * attack.elementRatio;
    if (attack.restraint.element == mainElement())
    {
        blow.isRestrained = true;
        damage *= attack.restraint.ratio;
    }
    // The floor comes before the crit and the extra, so both still multiply it.
    damage = std::max(damage, float(attack.ap) * battle.book().minAttack);

    bool isCrit = false;
    if (!attack.isCombo)
    {
        const float chance = std::max(0.0f, attack.crit - countFinalTenacity());
        // A chance of 0.25 makes rolls up to 2500 critical, and a chance of 0 none. A combo skips
        // the roll altogether.
        isCrit = float(battle.dice.roll(1, 9999)) <= chance * 10000;
    }
    if (isCrit)
    {
        battle.note("-- %d 受到暴击 原伤害%f 暴击强度%f", post, damage, attack.critForce);
        damage *= attack.critForce;
    }
    damage *= attack.extra + 1;
    lose(whole(damage), isCrit);
    noteDamage(kind);
    return reflect(damage);
}

// Damage that no defence lessens.
void Fighter::countStatAttack(const Attack& attack)
{
    if (attack.kills)
    {
        die();
        return;
    }
    const Buff* toughness = passiveMap.find(PASSIVE_TOUGHNESS);
    // Toughness comes off the fixed value, and at least 1 is left before the extra multiplies it.
    const float value = float(int64_t(attack.skillValue) - (toughness ? toughness->value : 0));
    lose(whole(std::max(1.0f, value * attack.elementRatio) * (attack.extra + 1)));
    noteDamage("固定");
}

void Fighter::countHeal(const Attack& attack)
{
    float ratio = 0;
    int64_t value = 0;
    if (const Buff* more = buffMap.find(HEALED_MORE))
        ratio += more->ratio, value += more->value;
    if (const Buff* less = buffMap.find(HEALED_LESS))
        ratio -= less->ratio, value -= less->value;

    const float power = float(attack.ap);
    // For a skill, curePower has already worked its ratio and value into attack.ap, so they are
    // not applied again. Power 1000 with a ratio of 0.2 and a value of 50 heals 1250 at an element
    // ratio of 1.
    const float heal =
        std::max((power * (ratio + 1) + float(value)) * attack.elementRatio, power * battle.book().minCure);
    blow.amount = whole(heal * (attack.extra + 1));
    blow.isCrit = false;
    changeHp(blow.amount);
    battle.note("-- %d 受到%d点治疗 当前血量%d", post, blow.amount, petCurrHp);
}

HitResult Fighter::die()
{
    // Read before lose brings it to 0. The attacker can steal from this amount, but reflection is
    // not asked.
    const int former = petCurrHp;
    lose(former);
    return {.damage = float(former)};
}

HitResult Fighter::reflect(float damage) const
{
    float ratio = 0;
    int64_t value = 0;
    for (const Buff* buff : {buffMap.find(REFLECTION), passiveMap.find(PASSIVE_REFLECTION)})
        if (buff)
            ratio += buff->ratio, value += buff->value;
    // The bounce is negative because drain adds it to the attacker's health: 200 damage at ratio
    // 0.1 plus 5 gives -25.
    return {.damage = damage, .bounce = -whole(damage * ratio + float(value))};
}

// The whole amount counts, whatever was left of the fighter.
void Fighter::lose(int amount, bool isCrit)
{
    blow.amount = -amount;
    blow.isCrit = isCrit;
    changeHp(-amount);
    if (isEnemy)
        battle.addDamage(amount);
}

void Fighter::noteDamage(const char* kind) const
{
    battle.note("-- %d 受到%d点%s伤害 当前血量%d", post, -blow.amount, kind, petCurrHp);
}

void Fighter::changeHp(int change)
{
    // Adds in 64 bits and stops at 0. Only a gain is capped at totalHp.
    petCurrHp = std::max(0, limited(int64_t(petCurrHp) + change));
    if (change > 0)
        petCurrHp = std::min(petCurrHp, data.totalHp);
}

// --- Buffs

void Fighter::countNewBuff(const Attack& attack)
{
    const SubSkill& from = *attack.subSkill;
    Buff buff{.id = from.category,
              .from = &from,
              .round = from.round,
              .ratio = attack.skillRatio,
              .value = attack.skillValue};
    if (buff.id == RECOVERY || buff.id == POISON || buff.id == BURN)
    {
        // The amount is fixed when the buff is laid, not each turn. Attack 500, ratio 0.2 and
        // value 10 give 110, or 165 at an element ratio of 1.5; poison and burn store it as -165,
        // so countBuffResult can simply add it.
        const int change = whole(float(attack.ap) * attack.skillRatio + float(attack.skillValue));
        buff.value = whole(float(change) * attack.elementRatio);
        if (buff.id != RECOVERY)
            buff.value = limited(-int64_t(buff.value));
    }
    if (from.forOneAction)
    {
        battle.note("-- %d 受到直接生效buff %s", post, from.id.c_str());
        return actionBuffMap.lay(buff);
    }
    battle.note("-- %d 受到直接buff %s", post, from.id.c_str());
    blow.buffs.push_back(&from);
    buffMap.lay(buff);
}

void Fighter::countBuffResult()
{
    buffNumVec.clear();
    // Recovery goes first, which can keep a fighter alive: at 10 health, +20 and then -25 leave 5,
    // while the other order would pass through 0.
    for (const int id : {RECOVERY, POISON, BURN})
    {
        const Buff* buff = buffMap.find(id);
        if (!buff)
            continue;
        buffNumVec.push_back(buff->value);
        changeHp(buff->value);
        if (isEnemy && buff->value < 0)
            battle.addDamage(-buff->value);
        battle.note("%d 受到%d点buff影响 当前血量%d", post, buff->value, petCurrHp);
    }
}
