/*
 * Checks whom a skill or a condition picks, and where the blow lands, on fields where the test
 * decides who stands where. The fighters are placed with standing, the setup goes into a
 * sample::Lineup, and the Lineup is then asked for targets, damage or the point struck. Targets
 * are compared as numbers made of side and position: pets count from 20 and monsters from 30, so
 * the monster at position 4 is 34. The table tests compare whole lists, so the order of the
 * targets matters too.
 */
#include "SampleBattle.h"
#include "battle/Field.h"

#include <gtest/gtest.h>

using sample::fighter;
using sample::posts;

namespace
{
using Posts = std::vector<int>;

// Replaces only the pets and the monsters of the first wave; the rest of the sample setup stays.
// Both lists may be empty. Fighters are added in the order given, so an index into setup.pets is a
// place in that list and not a position on the field.
BattleSetup standing(const std::vector<int>& pets, const std::vector<int>& monsters)
{
    BattleSetup setup = sample::setup();
    setup.pets.clear();
    setup.waves[0].monsters.clear();
    for (const int position : pets)
        setup.pets.push_back(fighter(position));
    for (const int position : monsters)
        setup.waves[0].monsters.push_back(fighter(position));
    return setup;
}
}

// Positions 1 to 3 are the front row and 4 to 6 the back row; 1 and 4 share a lane. A choice that
// meets nobody moves on: FRONT_ROW with monsters at 4 and 6 gives 34 and 36, and ONE_LANE from
// lane 1 with monsters at 2 and 5 gives 32 and 35. Location 12 and target 11 give an empty list
// instead.
TEST(Targets, OfASkill)
{
    const struct
    {
        int user;
        Posts opponents;
        int hit, location, target;
        Posts expected;
    } cases[] = {
        {5, {2, 4, 6}, OPPONENTS, FRONT_FIRST, 1, {32}},
        {5, {2, 4, 6}, OPPONENTS, BACK_FIRST, 1, {34}},
        {5, {2, 4, 6}, OPPONENTS, BACK_ROW, 1, {36, 34}},
        {3, {1, 2, 4}, OPPONENTS, FRONT_FIRST, 1, {32}}, // from its own lane outwards
        {1, {4, 6}, OPPONENTS, FRONT_ROW, 1, {34, 36}},
        {1, {1, 3}, OPPONENTS, BACK_ROW, 1, {33, 31}},
        {1, {2, 5}, OPPONENTS, ONE_LANE, 1, {32, 35}},
        {1, {2, 5}, OPPONENTS, ANY_THREE, 1, {32, 35}},
        {1, {2, 5}, OPPONENTS, OWN_ROW, 1, {}},
        {1, {2, 5}, OPPONENTS, 12, 1, {}},
        {1, {2, 5}, OPPONENTS, FRONT_FIRST, 11, {}},
        {1, {}, OPPONENTS, FRONT_FIRST, 10, {}},
        {6, {1}, ITSELF, FRONT_FIRST, 1, {26}},
        {6, {1}, ALLIES, ONE_LANE, 1, {26, 23}},
        {2, {1}, ALLIES, OWN_ROW, 1, {22, 23}},
        {6, {1}, ALLIES, BACK_FIRST, 1, {25}},
        {6, {1}, ALLIES, ANY_TWO, 1, {}},
    };
    for (const auto& [user, opponents, hit, location, target, expected] : cases)
    {
        // The user has to stand on the field itself, so user 1 is added to the four pets that are
        // there in each case.
        Posts pets{2, 3, 5, 6};
        if (std::ranges::find(pets, user) == pets.end())
            pets.push_back(user);
        sample::Lineup field(standing(pets, opponents));
        const SubSkill part{.hit = hit, .hitLocation = location, .hitTarget = target};
        EXPECT_EQ(posts(field.getSkillTarget(field.at(20 + user), part, true)), expected)
            << "from " << user << ", " << hit << " " << location << " " << target;
    }
}

TEST(Targets, ByTheirValues)
{
    BattleSetup setup = standing({1}, {1, 2, 3, 4});
    // Positions 2 and 3 are equal in hp and in ap, so a choice by either value has to settle a
    // tie. In mdef all four differ, and 33 has the least with 5. Position 4 has extreme hp and ap
    // but stands behind, so only ANYWHERE reaches it.
    const int hp[] = {500, 300, 300, 100}, ap[] = {10, 20, 20, 90}, mdef[] = {7, 9, 5, 8};
    for (int i = 0; i < 4; ++i)
    {
        setup.waves[0].monsters[i].hp = hp[i];
        setup.waves[0].monsters[i].ap = ap[i];
        setup.waves[0].monsters[i].mdef = mdef[i];
    }
    sample::Lineup field(setup);
    const auto chosen = [&](int location, int target) {
        return posts(
            field.getSkillTarget(field.at(21), {.hit = 1, .hitLocation = location, .hitTarget = target}, true));
    };
    EXPECT_EQ(chosen(FRONT_FIRST, 3), Posts{32}) << "of equals the first";
    EXPECT_EQ(chosen(ANYWHERE, 3), Posts{34});
    EXPECT_EQ(chosen(FRONT_FIRST, 4), Posts{32});
    EXPECT_EQ(chosen(FRONT_FIRST, 2), Posts{31});
    EXPECT_EQ(chosen(ANYWHERE, 9), Posts{33});

    // The three may come in any order. Sorting brings equal posts together, because unique drops
    // only neighbours that are equal; a fighter drawn twice would leave 2 instead of 3.
    Posts drawn = chosen(ANY_THREE, 1);
    std::ranges::sort(drawn);
    EXPECT_EQ(std::ranges::unique(drawn).begin() - drawn.begin(), 3);
}

// 31 falls to the first part; the second one hits who is left, although 31 keeps its place until the action is over.
TEST(Targets, WhoHasFallenIsNone)
{
    sample::Tables tables;
    tables.skill("1", {{.value = 5000}, {.location = WHOLE_SIDE}});
    BattleSetup setup = standing({1}, {1, 2});
    setup.book = std::make_shared<SkillBook>(BATTLE_CAMPAIGN, tables);
    sample::Lineup field(setup);
    field.at(21).action();
    EXPECT_EQ(field.at(31).blow.amount, -5100);
    EXPECT_EQ(field.hp(32), 900);
}

TEST(Targets, WhereASkillStrikes)
{
    constexpr Size SCREEN{1136, 640};
    const struct
    {
        Posts opponents;
        int location;
        Vec2 expected;
    } cases[] = {
        {{3}, FRONT_FIRST, {1136 - 483, 150}}, {{4}, FRONT_ROW, {1136 - 258, 285}}, {{1}, ONE_LANE, {1136 - 402, 400}},
        {{6}, WHOLE_SIDE, {1136 - 433, 285}},  {{}, FRONT_FIRST, {383, 400}}, // stays where it is
    };
    for (const auto& [opponents, location, expected] : cases)
    {
        sample::Lineup field(standing({1}, opponents));
        // The returned list is dropped, but the call is needed: strikePoint gets only the fighter
        // and the screen, so the choice must have been made for that fighter before.
        field.getSkillTarget(field.at(21), {.hit = OPPONENTS, .hitLocation = location, .hitTarget = 1}, true);
        EXPECT_EQ(Field::strikePoint(field.at(21), SCREEN), expected) << location;
    }
}

TEST(Targets, OfConditions)
{
    BattleSetup setup = standing({1, 5}, {1, 4});
    // Index 1 is the second pet placed, which stands at position 5 and appears below as 25.
    setup.pets[1].elements = {2, 1};
    setup.pets[1].hp = 400;
    sample::Lineup field(setup);
    const struct
    {
        int owner;
        Condition condition;
        bool holds;
        Posts targets;
    } cases[] = {
        {21, {.triggerType = 0, .chooseTarget = 1, .chooseType = 14}, true, {31, 34}},
        {31, {.triggerType = 0, .chooseTarget = 2, .chooseType = 13}, true, {34}},
        {21, {.triggerType = 1, .number = 1, .chooseTarget = 3, .chooseType = 11, .chooseNumber = 0.4f}, true, {25}},
        {25, {.triggerType = 2, .number = 0.3f, .chooseTarget = 3, .chooseType = 1}, false, {25}},
        {31, {.triggerTarget = 1, .triggerType = 3, .number = 2, .chooseTarget = 1, .chooseType = 22}, true, {25}},
        {21, {.triggerTarget = 2, .triggerType = 6, .number = 2, .elements = {1}, .chooseType = 0}, false, {}},
        {21, {.triggerTarget = 2, .triggerType = 8, .number = 2, .elements = {1}, .chooseType = 0}, true, {}},
        {31, {.triggerTarget = 1, .triggerType = 5, .number = 1, .chooseTarget = 1, .chooseType = 3}, false, {25}},
        {21, {.triggerType = 11, .chooseTarget = 7, .chooseType = 3}, false, {}},
    };
    for (const auto& [owner, condition, holds, targets] : cases)
    {
        // Trigger and choice are asked separately, and the choice does not depend on the trigger:
        // for 25 with the number 0.3 the condition does not hold, yet its target is still 25.
        EXPECT_EQ(field.specialTrigger(field.at(owner), condition), holds) << condition.triggerType;
        EXPECT_EQ(posts(field.getSpecialSkillTarget(field.at(owner), condition)), targets) << condition.chooseType;
    }
}
