/*
 * Checks that rewards, listed as id and count in turn, appear page by page over a screen, and that
 * the effect keeps the screen's buttons off until a tap on its confirm button removes it.
 */
#include "items/ItemGetEffect.h"
#include "Stage.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CONFIRM = 7;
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

    // Five pairs fill the first page, so 1112003 comes alone on the second. 1112004 has no count
    // and is dropped.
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
    // 0.8 s is too early for a tap; 0.3 s more make 1.1 s.
    stage.wait(0.8f);
    stage.tapTag(CONFIRM);
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.wait(0.3f);
    stage.tapTag(CONFIRM);
    EXPECT_FALSE(stage.find(ItemGetEffect::TAG));
    EXPECT_TRUE(screen->buttonsEnabled);
}
