/*
 * Opens the level-up popup on an otherwise bare screen, with small tables written by hand, and
 * checks the text it shows, what it changes in the player and where its button leads. The fixture
 * fills the tables first, because the popup looks up the old and the new level there. A test that
 * needs a running guide calls guideFrom() before open(). The way back is read when the button is
 * tapped, so returnMode can still be set after open().
 */
#include "city/UserLvUpdata.h"
#include "Stage.h"
#include "campaign/RaidMap.h"
#include "city/MainCity.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/channel/ChannelService.h"
#include "player/Numbers.h"

#include <gtest/gtest.h>

namespace
{
constexpr int OK = 7;

class LevelUp : public testing::Test
{
protected:
    LevelUp()
    {
        user->baseLanguageMap = {}; // keys show as they are
        // The 99 of level 11 stands out on purpose: it would show at once if the row of the level
        // just reached were counted as well.
        user->baseTrainerExpMap = {
            {"8", ValueMap{{"strength_max", 80}, {"add_strength", 10}}},
            {"9", ValueMap{{"strength_max", 90}, {"add_strength", 10}}},
            {"10", ValueMap{{"strength_max", 100}, {"add_strength", 10}, {"user_lv_newfunc", ValueVector{"c"}}}},
            {"11", ValueMap{{"strength_max", 110}, {"add_strength", 99}, {"user_lv_newfunc", ValueVector{"a", "b"}}}}};
        user->stamina = 25;
        user->staminaMax = 90;
        // Off from the start, so that a test can see the popup turn them on again when it closes.
        screen->setEnableAllButtons(false);
    }

    // Makes lastStep the step that was just finished and step 1 the current one: loadData() starts
    // at lastStep, and nextStep() follows its "next". Call it before the popup's button is tapped.
    void guideFrom(int lastStep)
    {
        user->baseTutorialMap = {{IntToStr(lastStep), ValueMap{{"ID", lastStep}, {"next", 1}}},
                                 {"1", ValueMap{{"ID", 1}, {"scenarios", -2}}}}; // shown on no screen here
        tutorial->loadData(lastStep);
        tutorial->nextStep();
    }

    UserLvUpdata* open(int oldLevel, int newLevel)
    {
        UserLvUpdata* popup = screen->add(UserLvUpdata::create());
        popup->initUI(oldLevel, newLevel);
        return popup;
    }

    // Gives all texts on one line, after half a second for the popup to appear. Each line break
    // with its two blanks becomes one blank, which is why the result starts with one.
    std::string texts()
    {
        stage.wait(0.5f);
        std::string all = stage.texts();
        for (size_t end; (end = all.find("\n  ")) != std::string::npos;)
            all.replace(end, 3, " ");
        return all;
    }

    Stage stage;
    Ref<BaseLayer> screen = stage.show(make<BaseLayer>());
};
}

TEST_F(LevelUp, ComparesWithBeforeAndAppliesWhatItBrings)
{
    const size_t reports = ChannelService::roles().size();
    open(9, 11);
    // Stamina before is what the player has now, less what the levels left behind gave: 25 - 10
    // (row 9) - 10 (row 10) = 5. New functions come from the levels reached instead, 10 and then
    // 11, which gives c,a,b.
    EXPECT_EQ(texts(), " queding xlssj01 9 11 xlssj02 5 25 xlssj03 90 110 xlssj04 c,a,b");
    EXPECT_EQ(user->staminaMax, 110);
    EXPECT_GT(user->staminaNextTime, 0);
    EXPECT_EQ(ChannelService::roles().size(), reports + 1);
}

TEST_F(LevelUp, StaminaThatWasSpentMeanwhileDoesNotCountBelowZero)
{
    user->stamina = 8;
    open(8, 9);
    // 8 - 10 from row 8 would be -2, so 0 is shown.
    EXPECT_EQ(texts(), " queding xlssj01 8 9 xlssj02 0 8 xlssj03 80 90");
}

TEST_F(LevelUp, ALevelThatNoTableKnowsHoldsNobodyUp)
{
    // Going through every level in between would take two billion steps, nearly all of them
    // without a row.
    open(9, 2'000'000'000); // from a reply that got garbled
    EXPECT_NE(texts().find("2000000000"), std::string::npos);
}

TEST_F(LevelUp, GoesBackToItsScreenOrToTheCampaign)
{
    UserLvUpdata* popup = open(9, 10);
    stage.wait(0.5f);
    popup->setEnableAllButtons(false);
    stage.tapTag(OK);
    EXPECT_TRUE(popup->parent()) << "its buttons are off";

    popup->setEnableAllButtons(true);
    stage.tapTag(OK);
    EXPECT_FALSE(popup->parent());
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_FALSE(MainCity::getInstance());

    // The same popup, but its way back now leads through the main city, which did not exist until
    // here.
    open(9, 10)->returnMode = UserLvUpdata::TO_CAMPAIGN;
    stage.wait(0.5f);
    stage.tapTag(OK);
    EXPECT_TRUE(MainCity::getInstance());
}

TEST_F(LevelUp, ClosesItsScreenTooWhileAGuideLeadsThePlayerOn)
{
    guideFrom(100101);
    open(9, 10);
    stage.wait(0.5f);
    stage.tapTag(OK);
    EXPECT_FALSE(screen->parent());
}

TEST_F(LevelUp, ItsButtonCanBeTheFirstThingThatAGuideMeans)
{
    // The button is named twice: at the end of the path that leads to it, and by itself further
    // on.
    const ValueVector parameter{ValueVector{8, OK}, 0, 0, 0, 0, 0, 0, 0, 0, 0, OK, 0, 0};
    // No guide is loaded here. The level itself starts step 1, through the entry for level 10.
    user->baseTutorialMap = {
        {"TutorialByUserLv", ValueMap{{"10", 1}}},
        {"1", ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", 10016}, {"parameter", parameter}}}};
    user->level = 10;
    open(9, 10);
    stage.wait(0.5f);
    EXPECT_TRUE(stage.find<BlockLayer>());
}

// The raid map opens only if both fit: the way back is the campaign and the last step was 200301.
// The main city comes in all three cases.
TEST_F(LevelUp, LeadsToTheCampaignWhereTheGuideGoesOnThere)
{
    const struct
    {
        int returnMode;
        int lastStep;
        bool toCampaign;
    } cases[] = {
        {UserLvUpdata::TO_CAMPAIGN, 200301, true},
        {UserLvUpdata::TO_CAMPAIGN, 200302, false},
        {UserLvUpdata::TO_SWEEP, 200301, false},
    };
    for (const auto& [returnMode, lastStep, toCampaign] : cases)
    {
        // A running guide closes the screen along with the popup, so each case needs a new one.
        screen = stage.show(make<BaseLayer>());
        guideFrom(lastStep);
        open(9, 10)->returnMode = returnMode;
        stage.wait(0.5f);
        stage.tapTag(OK);

        EXPECT_TRUE(MainCity::getInstance());
        EXPECT_EQ(stage.find<RaidMap>() != nullptr, toCampaign) << returnMode << " " << lastStep;
    }
}
