#pragma once

#include "battle/rules/Attack.h"
#include "battle/rules/Buffs.h"
#include "battle/rules/FighterData.h"
#include "battle/rules/Targets.h"

#include <array>
#include <span>
#include <vector>

class Battle;

// One of up to six on each side. A turn is decided all at once: buffs take effect, then a skill is chosen and strikes
// its targets. What befell whom stays readable until the action is over, so that it can be shown.
class Fighter
{
public:
    Fighter(Battle& battle, const FighterData& data, bool isEnemy);
    virtual ~Fighter() = default;
    Fighter(const Fighter&) = delete;
    Fighter& operator=(const Fighter&) = delete;

    const FighterData data;
    const bool isEnemy;
    const int post; // see Post.h

    const std::string& getPetID() const { return data.id; }
    int getPetAp() const { return data.ap; }
    int getPetTotalHp() const { return data.totalHp; }
    int getPetCurrHp() const { return petCurrHp; }
    float hpShare() const; // 0 to 1
    int mainElement() const { return data.elements.empty() ? 0 : data.elements[0]; }
    bool petIsJoinCombo(int element) const;
    bool isDead() const { return petCurrHp < 1; }
    bool isEnableAction() const { return !buffMap.has(STUN); }

    // --- The special skill: charged by chance, then ordered, then used (Fighter.cpp)
    bool getSkillStatus() const { return skillReady; }
    bool isSkillOrdered() const { return skillFire; }
    bool setSkillFire(); // orders it; false if it isn't charged, already is ordered, or the fighter is down
    bool checkSkillStatus();
    float countSkillRatio() const;

    // --- A turn (Fighter.cpp)
    enum Turn
    {
        FIRED,
        HELD, // cannot act
        FELL  // by what lay on it
    };
    void action();
    void actionEnd(); // by whoever has shown the action; does nothing when it is over already
    Turn turn = FIRED;
    const Skill* currSkill = nullptr; // of the last action
    bool isSpecial() const { return currSkill && (currSkill == skill || currSkill == specialSkill); }
    Aim attackPos; // where it strikes

    // --- What there is to show of the action that goes on
    Blow blow;                   // what befell this fighter
    std::vector<int> drains;     // HP that it stole (above 0) or that came back to it (0 and below)
    std::vector<int> buffNumVec; // HP that its buffs gave and took when its turn began

    // --- Attributes as they are now (Fighter.cpp)
    int countFinalAp() const;
    int countFinalDef() const;
    int countFinalMdef() const;
    float countFinalCrit() const;
    float countFinalTenacity() const;
    float countFinalCritForce() const;
    float countFinalDamageDeep() const;
    float countFinalDamageReduction() const;

    // --- What others do to it (FighterHits.cpp)
    HitResult countPhysicalAttack(const Attack& attack);
    HitResult countMagicAttack(const Attack& attack);
    void countStatAttack(const Attack& attack);
    void countHeal(const Attack& attack);
    void countNewBuff(const Attack& attack);
    void receiveCombo(const Attack& attack, const Skill& combo);
    void clearBuff() { buffMap.clearBuffs(); }
    void clearDebuff() { buffMap.clearDebuffs(); }
    void checkBuffEnd() { buffMap.endRound(); }

    // --- Conditions of its own that strengthen or weaken (FighterConditions.cpp)
    void initSpecialSkill();
    void checkSpecialSkillBuff();
    void setSpecialSkillBuff(const std::vector<std::pair<int, float>>& changes, bool add);

    // --- Between actions and waves
    void initByAttackInfo(); // nothing left to show
    void initBaseInfo();     // a new wave: keeps its HP and its charge

    Buffs buffMap;       // each ends after some rounds
    Buffs actionBuffMap; // end with its action
    Buffs passiveMap;    // never end

private:
    // What one condition has come to in this wave.
    struct Held
    {
        const Condition* condition;
        bool isActive = false;    // held when the wave began
        bool isUsed = false;      // its changes are in effect
        std::vector<int> targets; // their posts

        void choose(const Targets& fighters);
    };
    using Conditions = std::vector<const Condition*>;
    // One sub-skill on its way, to those whom it reaches. With each goes the condition that adds to the hit, or null.
    struct Strike
    {
        const SubSkill& subSkill;
        Targets targets = {};
        std::array<const Condition*, Targets::MOST> effects = {};
    };

    // --- Skills (FighterSkills.cpp)
    void updateFireState();
    const Skill* getEnableSkill();
    const Skill* checkSpecialSkillID(const Skill* chosen);
    Conditions checkSpecialSkillEffectActivityID() const;
    bool holds(const Held& held) const;
    Strike reach(const SubSkill& subSkill, const Targets& targets, const Conditions& conditions) const;
    void countAttackResult(const Strike& strike);
    Attack attackWith(const SubSkill& subSkill) const;
    int curePower(const Attack& attack) const;
    HitResult receive(const Attack& attack);
    void drain(std::span<const HitResult> results);

    // --- Hits (FighterHits.cpp)
    HitResult countHit(const Attack& attack, int armour, int defence, const char* kind);
    HitResult die();
    HitResult reflect(float damage) const;
    void lose(int amount, bool isCrit = false);
    void noteDamage(const char* kind) const;
    void changeHp(int change);

    void countBuffResult(); // what lies on it gives and takes HP

    // --- Conditions (FighterConditions.cpp)
    void resetSpecialSkill();
    void change(Held& held, bool add);

    int finalValue(int base, int up, int down, int attribute) const;
    float raised(int buff) const;

    Battle& battle;
    int petCurrHp;
    bool skillReady = false;
    bool skillFire = false;
    const Skill* const skill;
    const Skill* const normalSkill;
    const Skill* specialSkill = nullptr; // the last that a condition put in place of another
    const Restraint& restraint;
    std::array<float, 11> specialAttrMap{}; // by attribute, 1 to 10
    std::vector<Held> skillsConditionsMap;  // by id
};
