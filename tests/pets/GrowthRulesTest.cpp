/*
 * Checks the arithmetic of growth on hand-made rows: how far a meal carries a pet, what the next
 * step costs and how a skill's numbers read at a level. The meal cases run through one loop that
 * feeds while the pet is hungry. The others call plain functions and compare exact results.
 */
#include "player/GrowthRules.h"
#include "Stage.h"
#include "pets/SkillTexts.h"

#include <gtest/gtest.h>

TEST(PetGrowth, EatsUpToTheBoundsOfItsTrainerAndOfAllPets)
{
    const auto expFrom = [](int level) { return level * 100; };
    // In the first case 490 + 700 = 1190; level 5 takes 500 and level 6 takes 600, which leaves 90
    // at level 7. In the third the pet stops at level 9 with 799, one below the 800 that level 8
    // asks.
    constexpr struct
    {
        PetGrowth before;
        int trainer, highest;
        int meals, each;
        PetGrowth after;
        int eaten;
    } CASES[] = {
        {{5, 490}, 9, 60, 1, 700, {7, 90}, 1},   // over two levels
        {{5, 0}, 5, 60, 9, 300, {5, 600}, 2},    // its trainer is no further: a full bar, and over
        {{8, 790}, 60, 9, 9, 5000, {9, 799}, 1}, // the highest level
        {{9, 0}, 60, 9, 9, 10, {9, 0}, 0},       {{5, 0}, 4, 60, 9, 300, {5, 0}, 0}, // above its trainer
    };
    for (const auto& c : CASES)
    {
        PetGrowth pet = c.before;
        const PetGrowth::Limits limits{.trainer = c.trainer, .highest = c.highest, .expFrom = expFrom};
        int eaten = 0;
        for (; eaten < c.meals && pet.isHungry(limits); ++eaten)
            pet.eat(c.each, limits);
        EXPECT_EQ(pet.level, c.after.level);
        EXPECT_EQ(pet.exp, c.after.exp) << "at level " << pet.level;
        EXPECT_EQ(eaten, c.eaten);
    }
}

TEST(PetGrowth, PricesAreCutOff)
{
    // The products are 148.5, 4.5 and 50.5, and each loses its fraction instead of being rounded.
    EXPECT_EQ(expToNextLevel(ValueMap{{"exp", 99.f}}, ValueMap{{"exp_cost", 1.5f}}), 148);
    EXPECT_EQ(fragmentsToNextStar(ValueMap{{"chip_num", 3}}, ValueMap{{"star_parameter", 1.5f}}), 4);
    EXPECT_EQ(skillPrice(ValueMap{{"skill_cost_gold", 101}}, ValueMap{{"up_float", 0.5f}}), 50);

    const ValueMap skills{
        {"cost_gold", ValueVector{1, 3}}, {"cost_num", ValueVector{1, 2}}, {"cost_type", ValueVector{3, 4}}};
    // Index 1 picks gold 3, amount 2 and type 4. The results fit a factor of 0.5 + 10 + 100 =
    // 110.5: 331.5 is cut to 331, and 2 × 110.5 = 221.
    const SecretSkillPrice price = secretSkillPrice(skills, 1, 1, ValueVector{0.5f, 10, 100});
    EXPECT_EQ(price.gold, 331);
    EXPECT_EQ(price.currency, MONEY_TRIAL);
    EXPECT_EQ(price.amount, 221);
}

TEST(SkillTexts, TellWhatASkillDoesAtALevel)
{
    const Stage stage;
    user->baseLanguageMap = {{"hits", "hits for %s"}};
    user->basePetSkillMap = {{"1", ValueMap{{"skill_id", ValueVector{"both", "fixed", "points"}}}}};
    user->baseSubSkillMap = {{"both", ValueMap{{"desc", "hits"},
                                               {"value_float", 0.1f},
                                               {"value_float_up", 0.01f},
                                               {"value_int", 30},
                                               {"value_int_up", 5}}},
                             {"fixed", ValueMap{{"desc", "hits"}, {"value_int", 30}}},
                             {"points", ValueMap{{"desc", "hits"}, {"value_int", 30}, {"value_int_up", 5}}}};
    // Level 3 adds the step twice: 0.1 + 2 × 0.01 is 12.0%, and 30 + 2 × 5 is 40. A skill without
    // a step gives no line.
    EXPECT_EQ(skillEffects("1", 3), (std::vector<std::string>{"hits for 12.0%+40", "hits for 40"}));
    EXPECT_EQ(skillChance(1500) + " " + skillChance(1250) + " " + skillChance(0), "15% 12.500% 0%");
}
