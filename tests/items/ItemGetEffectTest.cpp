#include "items/ItemGetEffect.h"
#include "Stage.h"
#include "login/BlockLayer.h"
#include "login/Tutorial.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CONFIRM = 7;
constexpr int TO_HUB = 9;
constexpr int REWARD = 23;
}

TEST(ItemGetEffect, ShowsFiveRewardsAPage)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    // The last one has no count; one is in no table.
    ItemGetEffect::Create(screen, {1, 500, 2, 10, 4711, 1, 1112001, 3, 1112002, 3, 1112003, 7, 1112004});
    stage.wait(1.6f);
    EXPECT_TRUE(stage.shows(lang("n_jinbi")));
    EXPECT_TRUE(stage.shows("4711"));
    EXPECT_TRUE(stage.shows(lang("wp_jingyan2")));
    EXPECT_FALSE(stage.shows(lang("wp_jingyan3")));

    stage.wait(0.2f);
    EXPECT_TRUE(stage.shows(lang("wp_jingyan3")));
    EXPECT_FALSE(stage.shows(lang("n_jinbi")));
    EXPECT_EQ(stage.find(REWARD)->x(), 440) << "one reward stands in the middle";
    stage.wait(2);
    EXPECT_TRUE(stage.shows(lang("wp_jingyan3"))) << "there is no third page";
}

TEST(ItemGetEffect, CanBeConfirmedAfterASecond)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    ItemGetEffect::Create(screen, {1, 500});
    stage.wait(0.8f);
    stage.tapTag(CONFIRM);
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.wait(0.3f);
    stage.tapTag(CONFIRM);
    EXPECT_FALSE(stage.find(ItemGetEffect::TAG));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST(ItemGetEffect, LeavesAGuidedPlayerToTheGuide)
{
    Stage stage;
    constexpr int TALK_IN_THE_HUB = 100101;
    tutorial->loadData(TALK_IN_THE_HUB);
    ItemGetEffect::Create(stage.show(make<BaseLayer>()), {1, 500});
    stage.wait(1.1f);
    stage.tapTag(CONFIRM);
    EXPECT_FALSE(stage.find(ItemGetEffect::TAG)) << "the guide waits elsewhere";

    ItemGetEffect::Create(stage.show(make<BaseLayer>()), {1, 500});
    stage.wait(1.1f);
    user->baseTutorialMap["1"] = ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", ItemGetEffect::TAG}};
    tutorial->loadData(1);
    stage.tapTag(CONFIRM);
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));

    // The guide points at the button and presses the way to the hub, also where there is none.
    auto* display = stage.find<ItemGetEffect>();
    EXPECT_EQ(BlockLayer::getDeepNode(ValueVector{4, 8, CONFIRM}, display), stage.find(CONFIRM));
    display->press(TO_HUB);
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
}
