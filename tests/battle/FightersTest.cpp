#include "SampleBattle.h"

#include <gtest/gtest.h>

using sample::fighter;
using sample::Lineup;
using sample::Tables;

namespace
{
BattleSetup withPet(FighterData pet, const Tables& tables = {})
{
    BattleSetup setup = sample::setup(tables);
    setup.pets = {std::move(pet)};
    return setup;
}

BattleSetup withMonster(FighterData monster, const Tables& tables = {})
{
    BattleSetup setup = sample::setup(tables);
    setup.waves = {{.monsters = {std::move(monster)}}};
    return setup;
}

FighterData ordered(FighterData data)
{
    data.skillRatio = 10000; // is charged at once
    return data;
}
}

TEST(Fighters, AttributesFollowBuffsAndConditions)
{
    const struct
    {
        int ap;
        float up, thisAction;
        int value;
        float down, condition;
        int expected;
    } cases[] = {
        {1000, 0.2f, 0.1f, 50, 0, 0, 1350}, {999, 0.5f, 0, 0, 0, 0, 1498},
        {1000, 0, 0, 50, 1.5f, 0, 50}, // never below 0, and what is added stays
        {1000, 0, 0, 0, 0, -1.5f, 0},       {1000, 0, 0, 0, 0.25f, 0.2f, 900},
    };
    for (const auto& [ap, up, thisAction, value, down, condition, expected] : cases)
    {
        FighterData data = fighter(1);
        data.ap = ap;
        Lineup field(withPet(data));
        Fighter& pet = field.at(21);
        pet.buffMap.lay(field.buff(AP_UP, up, value));
        pet.actionBuffMap.lay(field.buff(AP_UP, thisAction));
        pet.actionBuffMap.lay(field.buff(AP_DOWN, 1)); // only lasting ones weaken
        pet.buffMap.lay(field.buff(AP_DOWN, down));
        pet.setSpecialSkillBuff({{2, condition}}, true);
        EXPECT_EQ(pet.countFinalAp(), expected);
    }
}

TEST(Fighters, HitsTakeWhatDefenceLeaves)
{
    const struct
    {
        const char* what;
        Attack attack;
        int def, lost;
        int passive = 0;
    } cases[] = {
        {"plain", {.skillRatio = 2, .skillValue = 7, .ap = 150}, 100, 107},
        {"the floor", {.skillRatio = 1, .ap = 500}, 800, 50},
        {"a crit is certain", {.skillRatio = 1, .ap = 100, .crit = 1, .critForce = 1.5}, 0, 150},
        {"the element", {.skillRatio = 1, .ap = 100, .restraint = {1, 1.3f}}, 0, 130},
        {"deeper", {.skillRatio = 1, .ap = 100, .damageDeep = 0.5f, .extra = 1}, 0, 300},
        {"a combo", {.isCombo = true, .skillRatio = 1, .ap = 100, .crit = 1, .elementRatio = 2}, 0, 200},
        {"deadly", {.kills = true}, 0, 1000},
        {"armour", {.skillRatio = 1, .ap = 900, .kills = true}, 0, 1, PASSIVE_ARMOUR},
        {"beyond all numbers", {.skillRatio = 1e9, .ap = 2'000'000'000}, 0, 2'147'483'647},
    };
    for (auto [what, attack, def, lost, passive] : cases)
    {
        const SubSkill hit{.category = PHYSICAL_HIT};
        attack.subSkill = &hit;
        FighterData data = fighter(1);
        data.def = def;
        Lineup field(withMonster(data));
        Fighter& monster = field.at(31);
        monster.passiveMap.lay(field.buff(passive, 0));
        monster.countPhysicalAttack(attack);
        EXPECT_EQ(monster.getPetCurrHp(), std::max(0, 1000 - lost)) << what;
        EXPECT_EQ(monster.blow.amount, -lost) << what;
        EXPECT_EQ(field.damageTotal, lost) << what << ": more than was left counts too";
    }
}

TEST(Fighters, HealingAndFixedDamage)
{
    FighterData data = fighter(1);
    data.hp = 100;
    Lineup field(withMonster(data));
    Fighter& monster = field.at(31);
    monster.buffMap.lay(field.buff(HEALED_LESS, 0.5f, 10));
    monster.countHeal(field.attack(400));
    EXPECT_EQ(monster.getPetCurrHp(), 290);
    monster.buffMap.lay(field.buff(HEALED_LESS, 1.5f));
    monster.countHeal(field.attack(400));
    EXPECT_EQ(monster.getPetCurrHp(), 330) << "the floor";
    monster.countHeal(field.attack(100'000));
    EXPECT_EQ(monster.getPetCurrHp(), 1000);

    monster.countStatAttack(field.attack(0, 0, 120));
    EXPECT_EQ(monster.getPetCurrHp(), 880);
    monster.passiveMap.lay(field.buff(PASSIVE_TOUGHNESS, 0, 500));
    monster.countStatAttack(field.attack(0, 0, 120));
    EXPECT_EQ(monster.getPetCurrHp(), 879);
}

// What makes its hits stronger doesn't make its healing stronger.
TEST(Fighters, AHealerHasAPowerOfItsOwn)
{
    Tables tables;
    tables.skill("1", {{.category = HEALING, .hit = ITSELF}});
    FighterData healer = fighter(1);
    healer.hp = 100;
    Lineup field(withPet(healer, tables));
    Fighter& pet = field.at(21);
    pet.buffMap.lay(field.buff(AP_UP, 1));
    pet.action();
    EXPECT_EQ(pet.getPetCurrHp(), 200);
    pet.buffMap.lay(field.buff(CURE_UP, 0.5f, 20));
    pet.action();
    EXPECT_EQ(pet.getPetCurrHp(), 370);
}

// Stealing comes first, for all who were hit; then what is reflected may fell the attacker after all.
TEST(Fighters, WhatIsStolenAndWhatComesBack)
{
    FighterData attacker = fighter(1);
    attacker.hp = 80;
    attacker.ap = 0;
    Lineup field(withMonster(attacker));
    field.at(31).buffMap.lay(field.buff(STEAL, 0.1f, 50));
    field.at(21).buffMap.lay(field.buff(REFLECTION, 0, 200));
    field.at(31).action();
    EXPECT_EQ(field.at(31).drains, (std::vector{50, -200}));
    EXPECT_EQ(field.hp(31), 0);
    EXPECT_EQ(field.damageTotal, 200);
}

TEST(Fighters, BuffsOverTime)
{
    FighterData data = fighter(1);
    data.hp = 10;
    Lineup field(withMonster(data));
    Fighter& monster = field.at(31);
    monster.buffMap.lay(field.buff(BURN, 0, -80));
    monster.buffMap.lay(field.buff(POISON, 0, -120));
    monster.buffMap.lay(field.buff(RECOVERY, 0, 300));
    monster.buffMap.lay(field.buff(STUN, 0));
    monster.action();
    EXPECT_EQ(monster.getPetCurrHp(), 110) << "healing comes first, even for one that cannot act";
    EXPECT_EQ(monster.turn, Fighter::HELD);
    EXPECT_EQ(field.damageTotal, 200);

    monster.buffMap.lay(field.buff(AP_UP, 0.5f, 0, 1));
    monster.buffMap.lay(field.buff(AP_UP, 0.2f, 0, 2)); // takes its place
    EXPECT_EQ(monster.countFinalAp(), 120);
    monster.checkBuffEnd();
    EXPECT_EQ(monster.countFinalAp(), 120);
    monster.checkBuffEnd();
    EXPECT_EQ(monster.countFinalAp(), 100);
}

TEST(Fighters, DispelAndCleanse)
{
    const auto afterwards = [](int category) {
        Tables tables;
        tables.skill("1", {{.category = category, .hit = ITSELF}});
        Lineup field(sample::setup(tables));
        Fighter& pet = field.at(21);
        for (const int id : {int(AP_UP), int(AP_DOWN), int(RECOVERY)})
            pet.buffMap.lay(field.buff(id, 0));
        pet.action();
        std::vector<int> left;
        for (const Buff& buff : pet.buffMap)
            left.push_back(buff.id);
        return left;
    };
    EXPECT_EQ(afterwards(DISPEL), std::vector<int>{AP_DOWN});
    EXPECT_EQ(afterwards(CLEANSE), (std::vector<int>{AP_UP, RECOVERY}));
}

TEST(Fighters, AnOrderedSkillWaitsForTheEndOfSilence)
{
    Tables tables;
    tables.skill("2", {{.value = 500}});
    Lineup field(withPet(ordered(fighter(1)), tables));
    Fighter& pet = field.at(21);
    EXPECT_FALSE(pet.setSkillFire()) << "not charged";
    EXPECT_TRUE(pet.checkSkillStatus());
    EXPECT_TRUE(pet.setSkillFire());

    pet.buffMap.lay(field.buff(SILENCE, 0, 0, 1));
    pet.action();
    EXPECT_EQ(field.hp(31), 900);
    pet.checkBuffEnd();
    pet.action();
    EXPECT_EQ(field.hp(31), 300);
    EXPECT_TRUE(pet.isSpecial());
    pet.action();
    EXPECT_EQ(field.hp(31), 200);
}

TEST(Fighters, TheGuideDecidesWhoIsCharged)
{
    struct Guided : Lineup
    {
        using Lineup::Lineup;
        struct : Guidance
        {
            Charge chargeOf(const std::string& pet) override { return pet == "1" ? ALWAYS : NEVER; }
        } guide;
        Guidance& guidance() override { return guide; }
    };
    BattleSetup setup = sample::setup();
    setup.pets = {fighter(1), ordered(fighter(2))};
    const Guided field(setup);
    EXPECT_TRUE(field.at(21).checkSkillStatus());
    EXPECT_FALSE(field.at(22).checkSkillStatus());
}

TEST(Fighters, EachTargetHasItsOwnChance)
{
    Tables tables;
    tables.skill("1", {{.category = STUN, .location = WHOLE_SIDE, .probability = 40}});
    tables.conditions["5"] = ValueMap{{"type", 2},
                                      {"time", 1},
                                      {"value", ValueVector{22}},
                                      {"value_num", ValueVector{0.5}},
                                      {"choose_type", ValueVector{3}}}; // who has the lowest HP
    BattleSetup setup = sample::setup(tables);
    setup.pets[0].conditions = {"5"};
    setup.waves[0].monsters = {fighter(1), fighter(2), fighter(3)};
    setup.waves[0].monsters[1].hp = 500;
    Lineup field(setup);

    int stunned[3] = {};
    constexpr int TIMES = 9900;
    for (int i = 0; i < TIMES; ++i)
    {
        field.at(21).action();
        for (int place = 0; place < 3; ++place)
            stunned[place] += !field.at(31 + place).isEnableAction();
        for (int place = 0; place < 3; ++place)
            field.at(31 + place).buffMap.clear();
    }
    EXPECT_NEAR(stunned[0], 4000, 200);
    EXPECT_NEAR(stunned[1], 6000, 200);
    EXPECT_NEAR(stunned[2], 4000, 200);
}

TEST(Fighters, ConditionsReplaceSkillsAndKill)
{
    Tables tables;
    tables.skill("3", {{.value = 50}});
    tables.conditions["10"] = ValueMap{{"type", 1},
                                       {"time", 1},
                                       {"value_num", ValueVector{3}},
                                       {"front", ValueVector{1}},
                                       {"value_round", ValueVector{2, -1}}};
    tables.conditions["9"] = ValueMap{{"type", 2},
                                      {"time", 1},
                                      {"value", ValueVector{28}},
                                      {"value_num", ValueVector{1}},
                                      {"choose_type", ValueVector{1}},
                                      {"front", ValueVector{3}}};
    FighterData pet = fighter(1);
    pet.conditions = {"10", "9", "no such row"};
    for (const bool isBoss : {false, true})
    {
        BattleSetup setup = withPet(pet, tables);
        setup.waves[0].monsters[0].isBoss = isBoss;
        Lineup field(setup);
        field.at(21).action();
        EXPECT_EQ(field.hp(31), 900) << "too early";
        field.roundNumber = 2;
        field.at(21).action();
        EXPECT_EQ(field.hp(31), isBoss ? 750 : 0);
    }
}

TEST(Fighters, ConditionsChangeAttributesForSomeRounds)
{
    const auto condition = [](int time, float amount) {
        return ValueMap{{"type", 3},
                        {"time", time},
                        {"value_round", ValueVector{3, 2}},
                        {"value", ValueVector{2}},
                        {"value_num", ValueVector{amount}},
                        {"trigger_type", 2}, // the owner has half of its HP at the most
                        {"type_num", 0.5},
                        {"choose_target", 2},
                        {"choose_type", ValueVector{14}}};
    };
    const struct
    {
        int time;
        float amount;
        std::vector<int> ap; // from round 1
    } cases[] = {
        {0, 0.5f, {100, 100, 150, 150, 100}}, // as it stood when the wave began
        {1, 0.5f, {100, 100, 100, 100, 100}},
        {0, -1.5f, {100, 100, 0, 0, 150}}, // stops at nothing, and comes back with more
    };
    for (const auto& [time, amount, ap] : cases)
    {
        Tables tables;
        tables.conditions["5"] = condition(time, amount);
        FighterData pet = fighter(1);
        pet.conditions = {"5", "5"}; // counts once
        pet.hp = 500;
        Lineup field(withPet(pet, tables));
        Fighter& owner = field.at(21);
        owner.initSpecialSkill();
        owner.countHeal(field.attack(500));
        std::vector<int> seen;
        for (field.roundNumber = 1; field.roundNumber <= 5; ++field.roundNumber)
        {
            owner.checkSpecialSkillBuff();
            seen.push_back(owner.countFinalAp());
        }
        EXPECT_EQ(seen, ap);
    }
}
