/*
 * Holds a fighter's turn, the charge of its special skill and its present attributes. action
 * clears what the last turn left, lets the buffs work, decides whether the fighter fell, is held
 * or fires, and then hands over to the battle to show it; actionEnd closes the turn. Attributes
 * are worked out anew at each call from the basic data, the lasting buffs, those of the action and
 * specialAttrMap, which conditions fill.
 */
#include "battle/rules/Fighter.h"

#include "battle/rules/Battle.h"
#include "battle/rules/Numbers.h"

namespace
{
// What conditions change, by the numbers of their table.
enum Attribute
{
    AP = 2,
    DEF = 3,
    MDEF = 4,
    DAMAGE_DEEP = 5,
    DAMAGE_REDUCTION = 6,
    CRIT = 7,
    TENACITY = 8,
    CRIT_FORCE = 9,
    SKILL_RATIO = 10
};
}

Fighter::Fighter(Battle& battle, const FighterData& data, bool isEnemy)
    : data(data), isEnemy(isEnemy), post(Post::of(!isEnemy, data.position)), battle(battle), petCurrHp(data.hp),
      skill(&battle.book().skill(data.skill)), normalSkill(&battle.book().skill(data.normalSkill)),
      restraint(battle.book().restraint(mainElement()))
{
    for (const std::string& id : data.passives)
    {
        const SubSkill& passive = battle.book().subSkill(id);
        // No round is given, so it is 0, and passives lie in a map of their own that a new wave
        // doesn't clear.
        passiveMap.lay({.id = passive.category, .from = &passive, .ratio = passive.ratio, .value = passive.value});
    }
    resetSpecialSkill();
}

float Fighter::hpShare() const
{
    return data.totalHp > 0 ? float(petCurrHp) / float(data.totalHp) : 0;
}

bool Fighter::petIsJoinCombo(int element) const
{
    return std::ranges::find(data.elements, element) != data.elements.end();
}

// --- A turn

void Fighter::action()
{
    battle.note("%d 开始动作", post);
    drains.clear();
    attackPos = {};
    actionBuffMap.clear();
    countBuffResult();

    // Judged only after countBuffResult, which can take the last HP. Falling comes before being
    // held, so a stunned fighter that dies is still removed.
    turn = isDead() ? FELL : isEnableAction() ? FIRED : HELD;
    if (turn == FIRED)
        updateFireState();
    else if (turn == FELL)
        battle.removePetMap(*this);
    battle.showAction(*this);
}

void Fighter::actionEnd()
{
    // Makes a late or repeated call harmless: otherwise it would end the turn of whoever acts
    // next.
    if (!battle.isActing(*this))
        return;
    battle.note("%d 行动结束", post);
    actionBuffMap.clear();
    battle.petActionEnd();
}

void Fighter::initByAttackInfo()
{
    blow = {};
}

void Fighter::initBaseInfo()
{
    buffMap.clear();
    // The sums and the records of the conditions are reset together. A record still marked as used
    // would later take back an amount that is no longer in the sum.
    specialAttrMap.fill(0);
    resetSpecialSkill();
}

// --- The special skill

bool Fighter::checkSkillStatus()
{
    const Guidance::Charge charge = battle.guidance().chargeOf(data.id);
    if (charge == Guidance::NEVER)
        return false;
    // A charge once won stays without another roll. The ratio counts in ten-thousandths: 2500
    // succeeds on 1 to 2499, and 10000 on every roll.
    if (!skillReady)
        skillReady = charge == Guidance::ALWAYS || float(battle.dice.roll(1, 9999)) < countSkillRatio();
    return skillReady;
}

bool Fighter::setSkillFire()
{
    if (!skillReady || skillFire || isDead())
        return false;
    skillFire = true;
    return true;
}

float Fighter::countSkillRatio() const
{
    return float(data.skillRatio) * (1 + specialAttrMap[SKILL_RATIO]);
}

// --- Attributes

int Fighter::countFinalAp() const
{
    return finalValue(data.ap, AP_UP, AP_DOWN, AP);
}

int Fighter::countFinalDef() const
{
    return finalValue(data.def, DEF_UP, DEF_DOWN, DEF);
}

int Fighter::countFinalMdef() const
{
    return finalValue(data.mdef, MDEF_UP, MDEF_DOWN, MDEF);
}

float Fighter::countFinalCrit() const
{
    return data.crit + raised(CRIT_UP) + specialAttrMap[CRIT];
}

float Fighter::countFinalTenacity() const
{
    return data.tenacity + raised(TENACITY_UP) + specialAttrMap[TENACITY];
}

float Fighter::countFinalDamageDeep() const
{
    return data.damageDeep + raised(DAMAGE_DEEP_UP) + specialAttrMap[DAMAGE_DEEP];
}

float Fighter::countFinalDamageReduction() const
{
    return data.damageReduction + raised(DAMAGE_REDUCTION_UP) + specialAttrMap[DAMAGE_REDUCTION];
}

float Fighter::countFinalCritForce() const
{
    // Buffs and conditions multiply here, while the other float attributes add them: 1.5 with 0.2
    // and 0.1 gives 1.5 * 1.2 * 1.1 = 1.98.
    return data.critForce * (raised(CRIT_FORCE_UP) + 1) * (specialAttrMap[CRIT_FORCE] + 1);
}

int Fighter::finalValue(int base, int up, int down, int attribute) const
{
    float ratio = 0, lowering = 0;
    int64_t value = 0;
    for (const Buffs* buffs : {&buffMap, &actionBuffMap})
        if (const Buff* buff = buffs->find(up))
            ratio += buff->ratio, value += buff->value;
    // Lowering is sought only among the lasting buffs, not among those of the action.
    if (const Buff* buff = buffMap.find(down))
        lowering = buff->ratio, value -= buff->value;

    // Share and flat amount are floored separately, so a flat loss can't eat into the base. Base
    // 100, up by 0.2 and 10, down by 0.5, gives 100 * 0.7 + 10 = 80; a condition of 0.1 makes it
    // 88.
    const float factor = std::max(0.0f, ratio + 1 - lowering);
    const float flat = float(std::max<int64_t>(0, value));
    return whole((float(base) * factor + flat) * (specialAttrMap[attribute] + 1));
}

float Fighter::raised(int buff) const
{
    float ratio = 0;
    for (const Buffs* buffs : {&buffMap, &actionBuffMap})
        if (const Buff* found = buffs->find(buff))
            ratio += found->ratio;
    return ratio;
}
