/*
 * Checks the ranking screen with its three lists and the player cards opened from it. Request 371
 * asks for a list by number and 370 for a card by an eight-byte player id. The fixture shows the
 * screen and reads its first request, 371: 01, but leaves it unanswered, so each test supplies
 * that first list itself.
 */
#include "city/RankingList.h"
#include "Stage.h"
#include "local/replies/Players.h"
#include "local/replies/Rankings.h"

#include <gtest/gtest.h>

namespace
{
constexpr int VIEW_FIRST = 11;

class Rankings : public testing::Test
{
protected:
    Rankings()
    {
        screen = stage.show(RankingList::create());
        EXPECT_EQ(stage.sent(), "371: 01");
    }

    Stage stage;
    RankingList* screen = nullptr;
};

const std::vector<RankedPlayer> PLAYERS{{.id = 7, .name = "Ann", .level = 31},
                                        {.id = 1, .name = "Player"}, // who plays here
                                        {.id = 8, .name = "Bo", .level = 12}};
}

TEST_F(Rankings, ATapShowsAPlayersCard)
{
    stage.reply(rankList("Dawn", PLAYERS));
    EXPECT_TRUE(stage.shows("公会：Dawn"));
    EXPECT_TRUE(stage.shows("等级：31"));

    stage.tap("Player");
    // None of these may ask for a card: a tap on the player's own row, a drag that ends on Bo, and
    // a press that strays 30 up and comes back. One check after them covers all three.
    const Vec2 row = stage.find("Bo")->toWorld({});
    stage.drag(row - Vec2{400, 0}, row);
    Director::touchDown(row);
    Director::touchMove(row + Vec2{0, 30});
    Director::touchUp(row);
    EXPECT_EQ(stage.sent(), "");

    stage.tap("Bo");
    EXPECT_EQ(stage.sent(), "370: 00 00 00 00 00 00 00 08");
    stage.reply(playerCard({.name = "Bo", .vip = 3}));
    stage.wait(1);
    EXPECT_TRUE(stage.shows("VIP3"));
    stage.tap("冒险星数");
    EXPECT_EQ(stage.sent(), "") << "through the card";
}

TEST_F(Rankings, TheFirstPlayerStandsBesideTheList)
{
    stage.reply(rankList("", PLAYERS));
    EXPECT_TRUE(stage.shows("公会：暂无公会"));
    stage.tapTag(VIEW_FIRST);
    EXPECT_EQ(stage.sent(), "370: 00 00 00 00 00 00 00 07");
    // Ends the request for the card, so that the next tap counts.
    stage.refuse("xtts001");

    stage.tap("试炼层数");
    EXPECT_EQ(stage.sent(), "371: 03");
    // An empty list is a valid answer: the heading changes and Ann goes. A failed reply, as in the
    // next test, keeps the old list instead.
    stage.reply(rankList("", {}));
    EXPECT_TRUE(stage.shows("层数"));
    EXPECT_FALSE(stage.shows("Ann"));
    stage.tapTag(VIEW_FIRST);
    stage.tap("试炼层数");
    EXPECT_EQ(stage.sent(), "") << "for nobody, or for the list that is shown";
}

TEST_F(Rankings, AListThatDidNotComeCanBeAskedForAgain)
{
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] { stage.replyCutShort(rankList("Dawn", {})); },
    };
    stage.reply(rankList("Dawn", PLAYERS));
    for (const auto& fail : failures)
    {
        stage.tap("冒险星数");
        EXPECT_EQ(stage.sent(), "371: 02");
        fail();
        EXPECT_TRUE(stage.shows("Ann")) << "the list before it stays";
        // 战斗力 is list 01. Had the failed request moved the selection, this tap would ask for that
        // list, and the next round could not ask for 02.
        stage.tap("战斗力");
        EXPECT_EQ(stage.sent(), "") << "it is still selected";
    }
}

TEST_F(Rankings, ACardThatDidNotComeLeavesTheList)
{
    stage.reply(rankList("Dawn", PLAYERS));
    stage.tap("Bo");
    // No card may open from half a reply, or it would catch the tap on Ann.
    stage.replyCutShort(playerCard({.name = "Bo", .pets = {{.id = 1000001}}}));
    stage.forgetSent();
    stage.tap("Ann");
    EXPECT_EQ(stage.sent(), "370: 00 00 00 00 00 00 00 07");
}
