/*
 * Tests the endless battles and their shop: the price of a stage, the goods bought for points and
 * the exchange of the goods on offer. Each visit begins with request 406, whose reply gives the
 * cleared stages and two groups of goods; only then can a battle be started or something bought.
 * Money in the replies is what remains, not what was spent, so a reply with 0 empties the purse.
 */
#include "Stage.h"
#include "TestFiles.h"
#include "battle/BattleScene.h"
#include "challenge/InfiniteBattleLayer.h"
#include "items/AmountDialog.h"
#include "local/replies/Battles.h"
#include "local/replies/Modes.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int START = 2, REPLACE = 3, BUY = 9; // buttons
constexpr int STAGES = 30, FIRST_WITH_PRICE = 4;
constexpr int STONES = 3, CANDY = 1, TICKETS = 101; // goods: for 15 points and 5000 gold, 10 points, 30 and 20 diamonds

class EndlessBattles : public testing::Test
{
protected:
    EndlessBattles() { GlobalSchedule::start(); }

    void open(int cleared, const std::vector<PointGood>& limited = {}, const std::vector<PointGood>& ordinary = {})
    {
        // Drops what an earlier visit has sent, so that the check below sees this layer's own
        // question.
        stage.forgetSent();
        stage.show(InfiniteBattleLayer::create());
        EXPECT_EQ(stage.sent(), "406");
        stage.reply(endlessState(cleared, limited, ordinary));
        stage.tick();
    }
    void tapBuy(int good) { stage.tap(stage.find<ScrollView>()->container()->child(good)->child(BUY)); }

    Stage stage;
};
}

TEST_F(EndlessBattles, GoOnFromStageToStage)
{
    // With three stages cleared, the fourth is next and the first that costs gold. The player's
    // gold at the start is not enough; 4000 is.
    open(FIRST_WITH_PRICE - 1);
    EXPECT_TRUE(stage.shows("第4关"));
    stage.tapTag(START);
    EXPECT_TRUE(stage.shows(lang("xtts073")));
    EXPECT_EQ(stage.sent(), "");
    user->gold = 4000;
    stage.tapTag(START);
    EXPECT_EQ(stage.sent(), "407");
    stage.replyCutShort(endlessAllowed(MONEY_GOLD, 0, "token"));
    // Nothing may be paid on a reply that breaks off, or the second attempt would lack the gold.
    EXPECT_EQ(user->gold, 4000);
    stage.tapTag(START);
    stage.reply(endlessAllowed(MONEY_GOLD, 0, "token"));
    stage.tick();
    EXPECT_EQ(user->gold, 0);
    ASSERT_TRUE(BattleScene::getInstance());
    EXPECT_EQ(BattleScene::getInstance()->order.subject["score"].asInt(), 18);

    open(STAGES);
    EXPECT_TRUE(stage.shows("第30关"));
    stage.tapTag(START);
    EXPECT_TRUE(stage.shows(lang("wuxianzhandou10")));
}

TEST_F(EndlessBattles, BeginOnlyAtAStageThatIsKnown)
{
    stage.show(InfiniteBattleLayer::create());
    // An empty reply leaves the stage unknown. START must then ask for the state again instead of
    // beginning; after a proper reply it sends 407.
    stage.replyEmpty();
    stage.forgetSent();
    stage.tapTag(START);
    EXPECT_EQ(stage.sent(), "406");
    stage.reply(endlessState(0, {}, {}));
    stage.tapTag(START);
    EXPECT_EQ(stage.sent(), "407");
}

TEST_F(EndlessBattles, BringPointsThatBuyThings)
{
    // 45 points pay for three at 15 each, and three of six are left to buy. The gold is 1 short of
    // 3 times 5000, so the amount chosen with the largest button stays 3 and only confirming it
    // fails.
    user->battlePoint = 45;
    user->gold = 14'999;
    open(0, {}, {{STONES, 3}});
    EXPECT_TRUE(stage.shows("3/6"));
    tapBuy(STONES);
    stage.tap("最大");
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "") << "gold for two only";
    user->gold = 15'000;
    stage.tap("确定");
    // Four bytes for the good and four for the amount, which happen to be 3 both times.
    EXPECT_EQ(stage.sent(), "410: 00 00 00 03 00 00 00 03");
    const Package bought = endlessBought({{MONEY_BATTLE, 0}, {MONEY_GOLD, 0}}, {1121002, 9});
    stage.replyCutShort(bought);
    EXPECT_EQ(user->battlePoint, 45);

    tapBuy(STONES);
    stage.tap("最大");
    stage.tap("确定");
    stage.reply(bought);
    EXPECT_EQ(user->getItemNumberInBag(1121002), 9);
    EXPECT_TRUE(stage.shows("我的积分：0"));
    EXPECT_FALSE(stage.find(BUY)) << "sold out";
}

TEST_F(EndlessBattles, NameWhatAPriceIsIn)
{
    putFile(stage.folder() + "InfiniteBattleShop.json",
            R"({"1": {"rewords_item": [1, 5], "cost": [[3, 100], [1116003, 2]], "limitexchange": 1},
                "2": {"rewords_item": [1, 5], "cost": [[8, 30], [2, 20]], "limitexchange": 1}})");
    // The test's folder goes first so that its shop table is found before the usual one; the old
    // path stays for the other files. Both have to be in place before the layer opens.
    Files::setSearchPaths({stage.folder(), Files::searchPaths()[0]});
    open(0, {}, {{1, 0}, {2, 0}});
    for (const char* price : {"竞技币：100", "小喇叭：2", "积分：30", "钻石：20"})
        EXPECT_TRUE(stage.showsWhole(price)) << price;

    user->arenaCoin = 100;
    stage.giveItem(1116003, 3);
    tapBuy(1);
    stage.tap("确定");
    stage.reply(endlessBought({{MONEY_ARENA, 0}}, {MONEY_GOLD, 5}));
    // The reply names only the arena coins, so the client itself takes away the item part of the
    // price: 3 - 2 = 1.
    EXPECT_EQ(user->getItemNumberInBag(1116003), 1);
    EXPECT_EQ(user->arenaCoin, 0);
}

TEST_F(EndlessBattles, OfferOtherGoods)
{
    user->diamond = 49;
    // The ticket is on offer for 60 seconds.
    open(0, {{TICKETS, 0, 60}}, {{STONES, 0}});
    stage.tapTag(REPLACE);
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    user->diamond = 50;
    stage.tapTag(REPLACE);
    EXPECT_EQ(stage.sent(), "409");
    stage.reply(endlessReplaced(0, {{CANDY, 0}}));
    EXPECT_EQ(user->diamond, 0);
    // The counter with 6 belonged to the stones, the one with 10 belongs to the candy that
    // replaced them.
    EXPECT_FALSE(stage.shows("0/6"));
    EXPECT_TRUE(stage.shows("0/10"));

    stage.wait(61);
    EXPECT_TRUE(stage.shows(lang("tsxt020")));
    // The limited good is still listed after the exchange, but its time has run out, so its button
    // must open no dialog.
    tapBuy(TICKETS);
    EXPECT_FALSE(stage.find<AmountDialog>()) << "it was there for a time only";
}
