/*
 * Climbs the tower floor by floor on one local server, then sweeps it on a second one that starts
 * from the same player, and compares the sums. Each step asks the server for the state anew, which
 * moves the tower to its current floor. The last part buys and gives up the buffs that the sweep
 * has left on offer.
 */
#include "LocalGame.h"
#include "battle/BattleEnding.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "challenge/TrialTower.h"
#include "items/Rewards.h"

// The game and the server each count what a climb brings.
namespace
{
constexpr int TARGET = 14; // where a sweep takes the veteran

class LocalTower : public LocalGame
{
protected:
    LocalTower() : LocalGame("veteran") {}
    void SetUp() override
    {
        LocalGame::SetUp();
        logIn();
        askState();
    }

    void askState()
    {
        screen = stage.show(LocalScreen::create());
        Package reply = ask([] { message->sendTrialInfo(0); });
        offers = tower.readState(reply).value().offers;
    }

    void win(int robot)
    {
        Package allowed = ask([robot] { message->sendTrialToBattle(robot); });
        ASSERT_TRUE(takeBattleToken(allowed)) << screen->error;
        auto* battle =
            stage.show(make<BattleScene>(BattleOrder{.type = BATTLE_TRIAL, .subject = {{"trialLevelDiff", 0}}}));
        // The fight is not played out: its outcome is set by hand, and endBattle goes on from
        // there until the result layer shows.
        battle->stopActions();
        battle->outcome = Battle::WON;
        endBattle(*battle);
        EXPECT_TRUE(TestServer::tickUntil([this] { return stage.find(BattleResultLayer::TAG); }));
    }

    // As the floor's screen does it.
    void pass()
    {
        Package reply = ask([] { message->sendTrialLevelInfo(); });
        ASSERT_EQ(screen->error, "");
        // A box floor's answer holds the rewards themselves. They are given here, and the next
        // condition then asks for the new state, as it does on a buff floor, where nothing is
        // bought.
        if (tower.kind(tower.floor) == TrialTower::BOX)
            giveRewards(readRewards(reply));
        if (tower.kind(tower.floor) != TrialTower::BATTLE)
            return askState();
        // The answer is read in order, so two ints and a short have to be taken out before the
        // number of the opponent that win() needs.
        reply.getInt(), reply.getInt(), reply.getShort();
        win(reply.getInt());
        askState();
    }

    struct Sums
    {
        int floor, stars, gold, coins;
        bool operator==(const Sums&) const = default;
    };
    Sums sums() const { return {tower.floor, user->trialStar, user->gold, user->trialCoin}; }

    TrialTower tower;
    std::map<int, std::vector<BuffOffer>> offers;
};
}

TEST_F(LocalTower, AClimbAndASweepBringTheSame)
{
    const Sums before = sums();
    ASSERT_EQ(before.floor, 1);
    // An assertion that fails inside pass() only leaves pass(), and the floor may then stay the
    // same. Without HasFailure() the loop could go on forever.
    while (tower.floor < TARGET && !HasFailure())
        pass();
    const Sums climbed = sums();
    EXPECT_GT(climbed.coins, before.coins);
    EXPECT_NE(refusalOf([] { message->sendTrialAuto(); }), "") << "not in the midst of a climb";

    // The sweep needs a climb that has not begun, so it gets a server of its own, and the sums
    // must first equal those from before the climb.
    const LocalServer other(stage.folder(), "veteran", {});
    HttpConn::SetHttpGameURL(other.url(GAME_PATH));
    logIn();
    askState();
    ASSERT_EQ(sums(), before);
    Package reply = ask([] { message->sendTrialAuto(); });
    const SweepRecord sweep = tower.readSweep(reply).value();
    giveRewards(sweep.rewards);
    EXPECT_EQ(sums(), climbed);
    EXPECT_EQ(sweep.boxes, (std::vector{6, 12}));
    Package opened = ask([] { message->sendTrialAutoBox(); });
    user->diamond = opened.getInt();
    const ValueVector found = readRewardGroups(opened);
    EXPECT_EQ(found.size(), 3 * 2) << "three things, both boxes together";
    giveRewards(found);
    const auto owned = [] {
        return std::vector<Value>{user->getUserItemMap(), user->gold, user->diamond, user->trialCoin};
    };
    // What the game has added up by itself is kept here, to be compared with what the player owns
    // after a new login.
    const std::vector<Value> counted = owned();
    logIn();
    EXPECT_EQ(owned(), counted);

    askState();
    EXPECT_EQ(offers.size(), 2u) << "until the player has seen them";
    const auto buy = [](int floor, int place) { return [=] { message->sendTrialAutoBuyBuff(floor, place); }; };
    EXPECT_EQ(refusalOf(buy(3, 1)), "");
    EXPECT_NE(refusalOf(buy(3, 1)), "") << "sold";
    EXPECT_NE(refusalOf(buy(4, 1)), "") << "no such floor";
    ask([] { message->sendTrialAutoBuffOver(3); });
    EXPECT_NE(refusalOf(buy(3, 2)), "") << "given up";
    askState();
    // Only the first purchase has cost stars; the three that were refused have taken none.
    EXPECT_EQ(user->trialStar, climbed.stars - tower.buffPrices(3)[1]);
    ask([] { message->sendTrialAutoOver(); });
    askState();
    EXPECT_TRUE(offers.empty());
}
