/*
 * Runs battle scenes in simulated time, compares them with the bare rules, and checks what the
 * menu's buttons do and remember. begin seeds the dice before the scene is created, press taps a
 * button of the menu, and playUntil lets seconds pass and taps talks away until a condition holds.
 * Formation, speed and level live in the global user, so they outlast a scene.
 */
#include "battle/BattleScene.h"
#include "Stage.h"
#include "battle/BattleMenu.h"
#include "battle/BattlePet.h"
#include "battle/BattleResultLayer.h"
#include "local/tour/SampleBattles.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr float LOADING = 2.1f;
constexpr int PATIENCE = 3000; // seconds

class ShownBattles : public testing::Test
{
protected:
    ShownBattles()
    {
        ValueMap formation;
        for (const char* pet : {"1000001", "1000002", "1000004", "1000006"})
        {
            stage.givePet(pet, 30, 2);
            user->setTrialPetHp(pet, 1);
            // The right side is evaluated before the new entry is made, so the positions are 1 to
            // 4.
            formation[pet] = formation.size() + 1;
        }
        for (const char* key : {"1", "2", "3", "4"})
            user->setUserEmbattleMapByKey(key, formation);
        user->setTrialElement(4);
    }

    BattleScene* begin(BattleType type, uint32_t seed = 1)
    {
        Random::seed(seed);
        Director::replaceScene(SampleBattles::create(type));
        stage.wait(LOADING);
        return BattleScene::getInstance();
    }

    void press(BattleMenu::Button button)
    {
        stage.tap(BattleScene::getInstance()->child(BattleScene::MENU)->child(button));
    }

    // Through all talks.
    void playUntil(const std::function<bool()>& isSo)
    {
        // The condition is asked twice a second, before and after the wait, so that no tap follows
        // once it holds. It is asked again at the end and must still hold then.
        for (int i = 0; i < PATIENCE && !isSo(); ++i)
        {
            stage.wait(1);
            if (!isSo())
                stage.tap(Vec2{500, 300});
        }
        EXPECT_TRUE(isSo());
    }

    Stage stage;
};

class EachShownBattle : public ShownBattles, public testing::WithParamInterface<int>
{
};
}

// The same seed gives the same battle, whether anybody watches to the end, for a while or not at all.
TEST_P(EachShownBattle, IsTheSameUnwatched)
{
    constexpr int TO_THE_END = 0;
    for (const int watched : {TO_THE_END, 5, 13})
    {
        SCOPED_TRACE(watched);
        user->battleSpeed = watched == TO_THE_END ? 1 : 2;
        BattleScene* scene = begin(BattleType(GetParam()), watched + 7);
        ASSERT_TRUE(scene);
        // Nobody plays tiles here, so the scene has to be on auto; an earlier round of the loop
        // may have left the habit of it.
        if (!scene->isAuto)
            scene->setAuto();

        Battle unwatched;
        // The same data without a scene: start() returns with the battle decided.
        unwatched.setUp(scene->data());
        unwatched.isAuto = true;
        unwatched.start();

        int seconds = 0;
        // Counts the calls, not the seconds: playUntil asks twice a second, so for 5 the eleventh
        // call, after five seconds, is the first above 10. For 0 only the outcome ends it.
        playUntil([&] { return scene->outcome != Battle::OPEN || (watched && ++seconds > 2 * watched); });
        if (scene->outcome == Battle::OPEN)
            scene->skipRest();
        playUntil([&] { return scene->outcome != Battle::OPEN; });
        EXPECT_EQ(scene->outcome, unwatched.outcome);
        EXPECT_EQ(scene->damageTotal, unwatched.damageTotal);
        EXPECT_EQ(scene->petLossCount, unwatched.petLossCount);
        EXPECT_EQ(scene->roundNumber, unwatched.roundNumber);
    }
}

// The end of the range is excluded, so the kinds 1 to 10 are played.
INSTANTIATE_TEST_SUITE_P(Battle, EachShownBattle, testing::Range(1, 11));

// Whoever leaves in the moment of victory has won all the same.
TEST_F(ShownBattles, EndOnce)
{
    BattleScene* scene = begin(BATTLE_CAMPAIGN);
    scene->setAuto();
    playUntil([&] { return scene->outcome == Battle::WON; });
    // From here on only what follows the victory is counted, however many ways out are tried.
    stage.forgetSent();
    press(BattleMenu::EXIT);
    scene->leaveBattle();
    scene->skipRest();
    for (int i = 0; i < 10; ++i)
    {
        stage.wait(1);
        stage.tap(Vec2{500, 300});
    }
    EXPECT_EQ(stage.countSent(BATTLE_FINISH), 1);
    EXPECT_FALSE(stage.find(BattleResultLayer::TAG)) << "before the server has answered";
}

TEST_F(ShownBattles, TheMenuTellsWhatIsLocked)
{
    user->level = 1;
    BattleMenu::rememberAuto(BATTLE_CAMPAIGN, true); // by who played here before
    const BattleScene* scene = begin(BATTLE_CAMPAIGN);
    press(BattleMenu::SKIP);
    EXPECT_FALSE(stage.shows(lang("gnts31"))) << "not before the first round";
    playUntil([&] { return scene->battleStage == Battle::COMBOS; });
    for (const auto& [button, reason] :
         {std::pair{BattleMenu::SKIP, "gnts31"}, {BattleMenu::SPEED, "gnts27"}, {BattleMenu::AUTO, "gnts11"}})
    {
        press(button);
        EXPECT_TRUE(stage.shows(lang(reason)));
    }
    // The remembered habit must not turn auto on for a player whose level still locks it.
    EXPECT_FALSE(scene->isSkip || scene->isAuto);
}

// Each kind of battle has a habit of its own; the speed is the same everywhere.
TEST_F(ShownBattles, RememberAutoAndSpeed)
{
    user->level = 60;
    const BattleScene* scene = begin(BATTLE_CHALLENGE);
    EXPECT_FALSE(scene->isAuto);
    playUntil([&] { return scene->battleStage == Battle::COMBOS; });
    press(BattleMenu::AUTO);
    press(BattleMenu::SPEED);
    EXPECT_TRUE(scene->isAuto);
    EXPECT_FLOAT_EQ(user->getBattleSpeed(), 1.5f);

    EXPECT_TRUE(begin(BATTLE_CHALLENGE)->isAuto);
    EXPECT_FALSE(begin(BATTLE_WORLD_BOSS)->isAuto);
    // Speed 1 is only in memory; loading the local data again has to bring back the 1.5 that the
    // button saved.
    user->battleSpeed = 1;
    user->initLocationData();
    EXPECT_FLOAT_EQ(user->getBattleSpeed(), 1.5f);
}
