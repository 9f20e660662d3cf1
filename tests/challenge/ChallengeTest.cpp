/*
 * Walks from the posters of the challenge hub through the activities to the start of a battle,
 * with the test answering for the server. The fixture raises the player high enough for the modes,
 * and openActivities opens the hub, presses the activities poster and replies with the cleared
 * levels and the state of each activity. Tests that need a lower level set it before the hub is
 * opened.
 */
#include "challenge/Challenge.h"
#include "Stage.h"
#include "battle/BattleScene.h"
#include "challenge/ChallengeLayer.h"
#include "challenge/LevelChooser.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/replies/Battles.h"
#include "local/replies/Challenges.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int JOIN = 11;
constexpr int GOLD = 1, EXPERIENCE = 2; // activities

class Challenges : public testing::Test
{
protected:
    Challenges()
    {
        // The stage is a member and so exists before this body runs; the values set here come on
        // top of what it has prepared.
        GlobalSchedule::start();
        user->level = 40;
        user->openServerDay = 10;
    }

    void open(ChallengeType group)
    {
        hub = stage.show(Challenge::create(group));
        stage.wait(0.5f);
    }

    void openActivities(const std::set<int>& cleared, const std::vector<ActivityState>& states)
    {
        open(CHALLENGES);
        stage.tapTag(ChallengeButton::ACTIVITIES);
        EXPECT_EQ(stage.sent(), "200");
        stage.reply(challengeStates(cleared, states));
        stage.tick();
    }

    Stage stage;
    Challenge* hub = nullptr;
};
}

TEST_F(Challenges, OpenFromTheirPosters)
{
    open(ARENAS);
    for (const auto& [mode, question] : {std::pair{ChallengeButton::LEAGUE, "416"}, {ChallengeButton::RIVALS, "350"}})
    {
        stage.tapTag(mode);
        EXPECT_EQ(stage.sent(), question);
        stage.refuse("xtts001");
        // A refusal has to free the buttons, or the second poster of the loop could not be
        // pressed.
        EXPECT_TRUE(hub->buttonsEnabled);
    }

    user->level = 13;
    open(CHALLENGES);
    hub->press(ChallengeButton::TRIAL_TOWER);
    EXPECT_TRUE(stage.find(BaseLayer::TIP_TAG));
    EXPECT_EQ(stage.sent(), "") << "not open yet";
}

TEST_F(Challenges, AFingerOnAnIconOpensNoMode)
{
    open(CHALLENGES);
    const Node* poster = stage.find(ChallengeButton::TRIAL_TOWER);
    // The point lies in the middle of the poster and 55 above its lower edge, where the icon is.
    // It must bring up the explanation and not the mode behind it.
    stage.tap(poster->toWorld({poster->width() / 2, 55}));
    EXPECT_TRUE(stage.shows(lang("sdjm007"))) << "what it is";
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Challenges, OfToday)
{
    // One activity pauses, one has no tries left, and the third is missing from the reply. Joining
    // each of them gives a different message. The pause of 90 seconds is shown as 01:30.
    openActivities({}, {{.id = GOLD, .pause = 90, .triesLeft = 2}, {.id = EXPERIENCE, .triesLeft = 0}});
    EXPECT_TRUE(stage.shows("2/3"));
    EXPECT_TRUE(stage.shows("01:30"));
    stage.tapTag(JOIN);
    EXPECT_TRUE(stage.shows(lang("sjboss13")));
    stage.tap("经验果园");
    stage.tapTag(JOIN);
    EXPECT_TRUE(stage.shows(lang("tzxt004"))) << stage.texts();
    stage.tap("材料矿洞"); // of which the server says nothing
    stage.tapTag(JOIN);
    EXPECT_TRUE(stage.shows(lang("tzxt001")));

    // One second more than the pause, after which the same button leads to the levels.
    stage.wait(91);
    stage.tap("金币宝库");
    EXPECT_FALSE(stage.shows(lang("lengque")));
    stage.tapTag(JOIN);
    EXPECT_TRUE(stage.find<LevelChooser>());
}

TEST_F(Challenges, HaveLevelsThatOpenOneAfterTheOther)
{
    user->level = 20;
    openActivities({101}, {{.id = GOLD, .triesLeft = 1}});
    stage.tapTag(JOIN);
    stage.wait(0.5f);
    // Looks the list up anew for each tap; its children are tagged with the level ids.
    const auto tapLevel = [this](int level) { stage.tap(stage.find<ScrollView>()->container()->child(level)); };
    tapLevel(103);
    EXPECT_TRUE(stage.shows(lang("xtts103"))) << "102 is still to be won";
    EXPECT_EQ(stage.sent(), "");

    tapLevel(102);
    EXPECT_EQ(stage.sent(), "201");
    // The broken reply must start no battle and leave the level ready for a second tap.
    stage.replyCutShort(battleAllowed(CHALLENGE_BATTLE, "token"));
    EXPECT_FALSE(BattleScene::getInstance());
    tapLevel(102);
    stage.reply(battleAllowed(CHALLENGE_BATTLE, "token"));
    stage.tick();
    ASSERT_TRUE(BattleScene::getInstance());
    EXPECT_EQ(BattleScene::getInstance()->order.subject["challengeId"].asInt(), 102);
}

TEST_F(Challenges, AGuideThatHasWaitedPointsAtTheirLevels)
{
    // The guide is loaded before the hub opens and has to wait until the level list is there. The
    // 101 in the list is the tag of the level it points at, the first one, which is open without
    // any win.
    const ValueVector parameter{ValueVector{8, 9, 10, 101}, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, 12};
    user->baseTutorialMap = {
        {"1",
         ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", ChallengeLayer::TAG}, {"parameter", parameter}}}};
    tutorial->loadData(1);
    openActivities({}, {{.id = GOLD, .triesLeft = 1}});
    stage.tick();
    stage.tapTag(JOIN);
    ASSERT_TRUE(stage.find(BlockLayer::TAG));
    stage.wait(0.5f);
    stage.tap(stage.find<ScrollView>()->container()->child(101));
    EXPECT_EQ(stage.sent(), "201");
}
