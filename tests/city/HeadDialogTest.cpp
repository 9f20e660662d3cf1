/*
 * Opens the head dialog from the player's info screen and checks which taps send request 114. The
 * player owns WOLF but not DUCK, so one pet can be chosen and the other is answered with a text.
 */
#include "city/HeadDialog.h"
#include "Stage.h"
#include "city/MyInfo.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int OPEN = 5;
constexpr int SECOND_PORTRAIT = 2;
constexpr int DUCK = 1000001, WOLF = 1000002; // pets of the sample tables

class Heads : public testing::Test
{
protected:
    Heads()
    {
        stage.givePet(std::to_string(WOLF));
        stage.show(MyInfo::create());
        stage.wait(0.5f);
        stage.tapTag(OPEN);
    }

    Stage stage;
};
}

TEST_F(Heads, PlayersShowThemselvesOrAPetOfTheirs)
{
    stage.tapTag(DUCK);
    EXPECT_TRUE(stage.shows(formatText(lang("xtts141"), lang("jl_yazai"))));
    EXPECT_EQ(stage.sent(), "");

    stage.tapTag(WOLF);
    // 1000002 is 0x000F4242, sent as four bytes, highest first. The head changes with the
    // accepting reply, not with the tap.
    EXPECT_EQ(stage.sent(), "114: 00 0F 42 42");
    stage.refuse("xtts001");
    EXPECT_EQ(user->headImage, 0);

    stage.tapTag(SECOND_PORTRAIT);
    EXPECT_EQ(stage.sent(), "114: 00 00 00 02");
    stage.reply(acceptedReply(CHANGE_HEAD));
    EXPECT_EQ(user->headImage, 2);
    EXPECT_FALSE(stage.find(WOLF));
    stage.tapTag(OPEN);
    EXPECT_TRUE(stage.find(WOLF));
}

TEST_F(Heads, OnlyATapOnAHeadInSightChoosesIt)
{
    const Node* portrait = stage.find(SECOND_PORTRAIT);
    const Vec2 top = portrait->toWorld({50, 100});
    stage.drag(top, top + Vec2{0, 90});
    stage.tick();
    // The portrait has moved up with the drag, so this point lies on it, yet the title covers it
    // there.
    EXPECT_TRUE(portrait->contains({.at = top + Vec2{0, 60}})) << "now beneath the title";
    stage.tap(top + Vec2{0, 60});
    EXPECT_EQ(stage.sent(), "");
    stage.tap(top);
    EXPECT_EQ(stage.sent(), "114: 00 00 00 02");
}
