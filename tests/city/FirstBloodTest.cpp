/*
 * Opens the popup over a plain layer and follows both ways out of it, closing it and going on to
 * the recharge screen. The expected item name and count come from the VIP table, where a gift is a
 * pair of item ID and count.
 */
#include "city/FirstBlood.h"
#include "Stage.h"
#include "events/Recharge.h"

#include <gtest/gtest.h>

namespace
{
constexpr int RECHARGE = 14, CLOSE = 18;

class FirstRecharge : public testing::Test
{
protected:
    FirstRecharge() { hub->openPopup(FirstBlood::create()); }

    Stage stage;
    BaseLayer* hub = stage.show(make<BaseLayer>());
};
}

TEST_F(FirstRecharge, ItsGiftsTellWhatTheyAre)
{
    const Value gift = user->getBaseVipMap()["1"]["vip_gift"][0];
    const std::string name = user->getItemNameByID(gift[0].asString());
    const Node* count = stage.find(gift[1].asString());
    ASSERT_TRUE(count);
    stage.tap(count);
    EXPECT_TRUE(stage.shows(name));

    stage.tapTag(CLOSE);
    EXPECT_EQ(hub->childCount(), 0);
    EXPECT_TRUE(hub->buttonsEnabled);
}

TEST_F(FirstRecharge, WhatIsNoItemHasNothingToTell)
{
    constexpr int UNKNOWN = 48;
    // The fixture's popup was opened before this change, so a second one is opened to show the new
    // gift.
    user->baseVipMap["1"]["vip_gift"] = ValueVector{ValueVector{UNKNOWN, 7}};
    hub->openPopup(FirstBlood::create());
    Director::touchDown(stage.find("7")->toWorld({}));
    EXPECT_FALSE(stage.shows(std::to_string(UNKNOWN)));
}

TEST_F(FirstRecharge, LeadsToTheRecharge)
{
    stage.tapTag(RECHARGE);
    EXPECT_EQ(hub->childCount(), 1);
    EXPECT_TRUE(stage.find<Recharge>());
    EXPECT_FALSE(hub->buttonsEnabled);
}
