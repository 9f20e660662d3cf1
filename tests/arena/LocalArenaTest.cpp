#include "LocalGame.h"
#include "arena/ArenaState.h"
#include "arena/RivalRing.h"
#include "battle/BattleToken.h"
#include "player/Formation.h"

namespace
{
class LocalArena : public LocalGame
{
protected:
    LocalArena() : LocalGame("veteran") {}
    void SetUp() override
    {
        LocalGame::SetUp();
        logIn();
    }

    ArenaState enter()
    {
        Package info = ask([] { message->sendPvpInfo(); });
        ArenaState state;
        EXPECT_TRUE(state.readInfo(info));
        return state;
    }
    void winRing()
    {
        Package allowed = ask([] { message->sendRivalBattle(1); });
        allowed.getInt();
        ASSERT_TRUE(takeBattleToken(allowed));
        EXPECT_EQ(refusalOf([] { message->sendRivalResult(1, 2); }), "");
    }
    bool hasDot(const char* key)
    {
        user->serverTime = 0;
        message->sendSyncData();
        EXPECT_TRUE(TestServer::tickUntil([] { return user->serverTime != 0; }));
        return user->syncRedTipsMap[key].asBool();
    }
    RivalRing ring()
    {
        Package info = ask([] { message->sendRivalInfo(); });
        RivalRing ring;
        EXPECT_TRUE(ring.readInfo(info));
        return ring;
    }
};
}

TEST_F(LocalArena, CountsTheDayAsTheGameDoes)
{
    ArenaState state = enter();
    for (int i = 0; i < 5; ++i)
    {
        const int left = user->diamond - state.changePrice();
        Package change = ask([] { message->sendPvpChange(); });
        ASSERT_TRUE(state.readChange(change));
        EXPECT_EQ(user->diamond, left);
    }
    while (state.canBuy())
    {
        const int left = user->diamond - state.battlePrice();
        user->diamond = ask([] { message->sendPvpBuyBattle(); }).getInt();
        EXPECT_EQ(user->diamond, left);
        ++state.bought;
    }
    EXPECT_NE(refusalOf([] { message->sendPvpBuyBattle(); }), "");

    const int next = (*state.before())["rank"].asInt();
    const auto fight = [next] { message->sendPvpBattle(next); };
    Package allowed = ask(fight);
    ASSERT_TRUE(takeBattleToken(allowed));
    EXPECT_NE(refusalOf(fight), "") << "the player has to rest";
    EXPECT_EQ(refusalOf([] { message->sendPvpReset(); }), "");
    EXPECT_EQ(refusalOf(fight), "");

    const ArenaState after = enter();
    EXPECT_EQ(after.battles, 2);
    EXPECT_EQ(after.bought, state.bought);
    EXPECT_EQ(after.changes, state.changes);
    for (const int kind : {1, 2}) // for the rank, for battles
    {
        const int due = kind == 1 ? 18 : 1;
        const auto claim = [this, kind](int id) { return refusalOf([=] { message->sendPvpReward(kind, id); }); };
        EXPECT_NE(claim(kind == 1 ? 17 : 3), "") << "not reached";
        EXPECT_EQ(claim(due), "");
        EXPECT_NE(claim(due), "") << "taken";
    }
    EXPECT_EQ(enter().forBattles[1], ClaimState::CLAIMED);
}

TEST_F(LocalArena, TheRingRemembersWhoHasWon)
{
    EXPECT_NE(refusalOf([] { message->sendRivalTabInfo(2); }), "");
    EXPECT_NE(refusalOf([] { message->sendRivalReward(); }), "");
    winRing();
    EXPECT_EQ(refusalOf([] { message->sendRivalTabInfo(2); }), "");
    EXPECT_EQ(ring().rewardOf(1), ClaimState::CLAIMABLE);
    EXPECT_EQ(refusalOf([] { message->sendRivalReward(); }), "");
    EXPECT_EQ(ring().rewardOf(1), ClaimState::CLAIMED);

    user->setUserEmbattleMapByKey(Formation::RIVALS, {{"1000001", 1}});
    EXPECT_NE(refusalOf([] { message->sendFormation(Formation::RIVALS); }), "") << "that pet may not fight there";
}

TEST_F(LocalArena, ADotTellsOfARewardUntilItIsTaken)
{
    EXPECT_TRUE(hasDot("KEY_RED_JJC"));
    ask([] { message->sendPvpReward(1, 18); });
    EXPECT_FALSE(hasDot("KEY_RED_JJC"));

    EXPECT_FALSE(hasDot("KEY_RED_RIVAL"));
    winRing();
    EXPECT_TRUE(hasDot("KEY_RED_RIVAL"));
    ask([] { message->sendRivalReward(); });
    EXPECT_FALSE(hasDot("KEY_RED_RIVAL"));
}
