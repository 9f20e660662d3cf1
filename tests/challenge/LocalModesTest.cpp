/*
 * Plays two modes on their screens against the local server: a boss is fought automatically until
 * its rewards can be claimed, and one offer is bought. Both tests then log in again to compare
 * what the game and the server have counted, and expect further requests to be refused.
 */
#include "LocalPlay.h"
#include "challenge/InfiniteBattleLayer.h"
#include "challenge/WorldBossLayer.h"

// Played on their screens with the local server behind them.
namespace
{
constexpr int FIGHT = 4, REWARDS = 2;

class LocalModes : public LocalPlay
{
protected:
    LocalModes() : LocalPlay("veteran") {}
    void SetUp() override
    {
        LocalPlay::SetUp();
        logIn();
    }
};
}

TEST_F(LocalModes, ABossFallsAndRewardsThoseWhoFought)
{
    stage.show(WorldBossLayer::create());
    settle();
    ASSERT_TRUE(stage.find(FIGHT));
    tap("自动战斗");
    // Gives up after 60 rounds of 5 seconds, 300 in all, so a boss that never falls fails the
    // assertion below instead of looping forever.
    for (int i = 0; i < 60 && !stage.find(REWARDS); ++i)
    {
        stage.wait(5);
        settle();
    }
    ASSERT_TRUE(stage.find(REWARDS)) << stage.texts();
    tap(REWARDS);
    tap("领取");
    takeRewards();
    expectTheSameAtTheNextLogin();
    EXPECT_NE(refusalOf([] { message->sendWorldBossDamageReward(5); }), "") << "never reached";
    EXPECT_NE(refusalOf([] { message->sendToWorldBossBattle(); }), "");
}

TEST_F(LocalModes, APurchaseCostsWhatBothSidesCount)
{
    stage.show(InfiniteBattleLayer::create());
    settle();
    tap("刷新");
    Node* goods = stage.find<ScrollView>()->container();
    stage.tap(goods->children().front()->child(9));
    settle();
    tap("确定");
    takeRewards();
    expectTheSameAtTheNextLogin();
    EXPECT_NE(refusalOf([] { message->sendInfiniteExchange(1, 1); }), "") << "no longer on offer";
}
