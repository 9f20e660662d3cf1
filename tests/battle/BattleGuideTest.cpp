/*
 * Plays tutorial battles with simulated taps and drags and checks which step the tutorial has
 * reached. A test loads a step and shows a battle by begin, lets time run by waitForStep until the
 * exercise is on the screen, and then plays tiles by swipe. The player's data in user and the
 * progress in tutorial are global, so a formation has to be set before the battle that shall use
 * it is created.
 */
#include "battle/BattleGuide.h"
#include "Stage.h"
#include "battle/BattlePet.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "battle/ComboSkillLayer.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "player/Formation.h"

#include <gtest/gtest.h>

namespace
{
class GuidedBattles : public testing::Test
{
protected:
    GuidedBattles()
    {
        const std::pair<const char*, int> pets[] = {{"1000008", 1}, {"1000001", 2}, {"1000033", 4}};
        ValueMap formation;
        for (const auto& [pet, position] : pets)
        {
            stage.givePet(pet);
            formation[pet] = position;
        }
        user->setUserEmbattleMapByKey(Formation::MAIN, formation);
    }

    BattleScene* begin(int step, const char* level)
    {
        tutorial->loadData(step);
        Director::replaceScene(BattleScene::createSceneWithPve(level));
        stage.wait(2.1f);
        return BattleScene::getInstance();
    }

    bool points() const { return BattleScene::getInstance()->child(BlockLayer::TAG); }

    // A tutorial that has ended altogether doesn't count: it must have gone on to a step outside
    // the campaign battle.
    bool isOver() const { return tutorial->isActive() && !tutorial->isActiveByTag(BATTLE_CAMPAIGN); }

    // The finger goes from tile to tile and, if it is to throw one away, upwards.
    void swipe(int from, int to, float up = 0)
    {
        // With equal slots and no way up the drag stays on one tile.
        const ComboSkillLayer* board = BattleScene::getInstance()->board();
        stage.drag(board->slot(from), board->slot(to) + Vec2{0, up}, 8);
    }

    void waitForStep(int step)
    {
        // Both conditions are needed, because a step may be current before its finger is shown.
        // After 300 times 0.1, that is 30 seconds, the loop gives up and a wrong step is reported,
        // without ending the test.
        for (int i = 0; i < 300 && !(tutorial->currentStepID() == step && points()); ++i)
            stage.wait(0.1f);
        EXPECT_EQ(tutorial->currentStepID(), step);
        stage.wait(1); // the tiles have arrived
    }

    Stage stage;
};
}

TEST_F(GuidedBattles, TheFirstOneTeachesChains)
{
    BattleScene* battle = begin(1002031, "1900205");
    waitForStep(1002041);
    EXPECT_EQ(battle->petRow.tiles(), (std::vector{6, 1, 6, 6}));
    while (tutorial->currentStepID() == 1002041)
        stage.tap(Vec2{500, 300});

    EXPECT_TRUE(points());
    // Slots 2 and 3 both hold a 6 and make a chain; slot 1 holds the odd 1 that is asked for next.
    swipe(2, 3);
    EXPECT_EQ(tutorial->currentStepID(), 1002042) << "it asks for another tile";
    swipe(1, 1);
    EXPECT_EQ(tutorial->currentStepID(), 1002043);
    EXPECT_FALSE(points());

    // The number is right already, so it is points() that makes this wait last until the next
    // exercise is shown.
    waitForStep(1002043);
    swipe(0, 2);
    EXPECT_EQ(tutorial->currentStepID(), 1002043) << "all four of them";
    swipe(0, 3);
    EXPECT_TRUE(isOver());
}

TEST_F(GuidedBattles, TheSecondOneOrdersASkill)
{
    BattleScene* battle = begin(100208, "1900205");
    waitForStep(100209);
    const BattlePet* pet = battle->pet(24);
    ASSERT_TRUE(pet->getSkillStatus());
    EXPECT_FALSE(pet->isSkillOrdered());
    while (tutorial->currentStepID() == 100209)
        stage.tap(BlockLayer::getDeepNode(ValueVector{5, 24, 7, 7}, battle));
    EXPECT_TRUE(pet->isSkillOrdered());
    EXPECT_TRUE(points());
    swipe(0, 1);
    EXPECT_TRUE(isOver());
}

TEST_F(GuidedBattles, TheThirdOneThrowsATileAway)
{
    begin(1005022, "1900205");
    waitForStep(1005022);
    // A touch without the way up leaves the step as it is; the same touch with 100 upwards counts
    // as throwing away.
    swipe(1, 1);
    EXPECT_EQ(tutorial->currentStepID(), 1005022);
    swipe(1, 1, 100);
    EXPECT_EQ(tutorial->currentStepID(), 1005023);
    stage.wait(1);
    swipe(0, 2);
    EXPECT_TRUE(isOver());
}

TEST_F(GuidedBattles, AnExerciseForWhichNobodyIsThereHoldsNoTurnUp)
{
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000001", 1}});
    const ComboSkillLayer* board = begin(1005022, "1900205")->board();
    // waitForStep would wait in vain for a finger, so the loop watches the board until it accepts
    // input.
    for (int i = 0; i < 300 && !board->isEnableCtrl(); ++i)
        stage.wait(0.1f);
    EXPECT_FALSE(points());
    swipe(0, 0);
    EXPECT_FALSE(board->isEnableCtrl());
}

TEST_F(GuidedBattles, TheLastOneGivesATurnUp)
{
    constexpr int BEFORE_IT = 200306; // somebody talks, as soon as the turn is open
    const BattleScene* battle = begin(BEFORE_IT, "1900205");
    waitForStep(BEFORE_IT);
    while (tutorial->currentStepID() == BEFORE_IT)
        stage.tap(Vec2{500, 300});
    EXPECT_TRUE(battle->board()->isEnableCtrl());
    for (int i = 0; i < 10 && tutorial->isActive(); ++i)
        stage.tap(Vec2{battle->width() / 2, 163}); // the clock
    EXPECT_FALSE(battle->board()->isEnableCtrl());
}

// Both go by the same number.
TEST_F(GuidedBattles, AStepOnTheMapIsNoneInTheLeague)
{
    constexpr int ON_THE_MAP = 100202;
    tutorial->loadData(ON_THE_MAP);
    // The step stays loaded while a league battle is shown. If it were taken for a step of this
    // battle, time might stand still or leaving might move the tutorial.
    const BattleScene* battle = stage.show(make<BattleScene>(BattleOrder{.type = BATTLE_LEAGUE}));
    EXPECT_TRUE(BattleGuide::timeRuns());
    BattleGuide::leaveBattle(*battle);
    EXPECT_EQ(tutorial->currentStepID(), ON_THE_MAP);
}

TEST_F(GuidedBattles, TheGuideLeadsToALostLevelAgain)
{
    constexpr int TO_THE_LEVEL = 100501;
    tutorial->loadData(TO_THE_LEVEL);
    // From TO_THE_LEVEL the tutorial goes on into the battle; leaving it unfinished has to lead
    // back.
    tutorial->nextStep();
    BattleScene* battle = begin(tutorial->currentStepID(), "1900205");
    waitForStep(1005022);
    battle->leaveBattle();
    EXPECT_EQ(tutorial->currentStepID(), TO_THE_LEVEL);
}

TEST_F(GuidedBattles, WhatWaitedOnAnOldResultLeadsToNoLevelAgain)
{
    constexpr int TO_THE_LEVEL = 100501, BOX = 1;
    tutorial->loadData(TO_THE_LEVEL);
    tutorial->nextStep();
    user->baseTutorialMap[std::to_string(BOX)] =
        ValueMap{{"ID", BOX},
                 {"type", GuideStep::JUMP},
                 {"scenarios", BattleResultLayer::TAG},
                 {"parameter", ValueVector{987654, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}}};
    tutorial->loadData(BOX);
    stage.show(BattleResultLayer::createResultForPark({{"battleResultPerfect", true}}));
    stage.wait(3);
    EXPECT_FALSE(tutorial->isActive());
    Director::replaceScene(BattleScene::createSceneWithPve("1900205"));
    stage.wait(2.1f);
    // Had the tutorial kept the way back from before, leaving this battle would load TO_THE_LEVEL
    // again.
    BattleScene::getInstance()->leaveBattle();
    EXPECT_NE(tutorial->currentStepID(), TO_THE_LEVEL);
}
