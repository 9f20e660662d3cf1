/*
 * Plays the arena and the ring of rivals against the local server, so that client and server have
 * to agree on prices, limits and rewards. LocalArena logs in before each test; ask() sends a
 * message and returns its reply, and refusalOf() returns the server's refusal, which is empty if
 * it agreed. A battle takes two steps: the request brings a token, which takeBattleToken() takes
 * over, and then the result is reported. enter() and ring() fetch the state afresh, to see what
 * the server has kept.
 */
#include "LocalGame.h"
#include "arena/ArenaState.h"
#include "arena/RivalRing.h"
#include "battle/BattleToken.h"
#include "local/server/Arena.h"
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
    void winRing(int level = 1)
    {
        Package allowed = ask([=] { message->sendRivalBattle(level); });
        // The reply begins with the gold that is left; it has to be read first, as the token
        // stands behind it.
        allowed.getInt();
        ASSERT_TRUE(takeBattleToken(allowed)) << level;
        EXPECT_EQ(refusalOf([=] { message->sendRivalResult(level, 1); }), "");
    }
    bool hasDot(const char* key)
    {
        // The time is set to 0 so that the answer can be noticed: a new time means the sync has
        // arrived and the map of dots is up to date.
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
        // The client works out the price before it asks, and the server's answer has to leave
        // exactly that many diamonds. readChange() moves the count on, so the next price is
        // compared as well.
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
        // The reply holds just the diamonds, so the purchase is counted here. Without this line
        // canBuy() would stay true and the price would not move.
        ++state.bought;
    }
    EXPECT_NE(refusalOf([] { message->sendPvpBuyBattle(); }), "");

    const int next = (*state.before())["rank"].asInt();
    const auto fight = [next] { message->sendPvpBattle(next); };
    Package allowed = ask(fight);
    ASSERT_TRUE(takeBattleToken(allowed));
    // The rest starts with the challenge itself, although no result has been reported yet.
    EXPECT_NE(refusalOf(fight), "") << "the player has to rest";
    EXPECT_EQ(refusalOf([] { message->sendPvpReset(); }), "");
    allowed = ask(fight);
    ASSERT_TRUE(takeBattleToken(allowed));
    EXPECT_EQ(refusalOf([next] { message->sendPvpBattleResult(next); }), "");

    const ArenaState after = enter();
    // A victory gives the player the opponent's place, which is now their best rank.
    EXPECT_EQ(after.bestRank, next);
    // Both challenges count, though a result was reported for just one.
    EXPECT_EQ(after.battles, 2);
    EXPECT_EQ(after.bought, state.bought);
    EXPECT_EQ(after.changes, state.changes);
    for (const int kind : {1, 2}) // for the rank, for battles
    {
        // Reward 18 is due for the rank. Two battles are enough for reward 1 but not for reward 3.
        const int due = kind == 1 ? 18 : 1;
        const auto claim = [this, kind](int id) { return refusalOf([=] { message->sendPvpReward(kind, id); }); };
        EXPECT_NE(claim(kind == 1 ? 17 : 3), "") << "not reached";
        EXPECT_EQ(claim(due), "");
        EXPECT_NE(claim(due), "") << "taken";
    }
    EXPECT_EQ(enter().forBattles[1], ClaimState::CLAIMED);
}

TEST_F(LocalArena, ADailyTaskCountsChallenges)
{
    constexpr int THREE_CHALLENGES = 205;
    const auto claim = [] { message->sendMissionCompalte(THREE_CHALLENGES); };
    const int next = (*enter().before())["rank"].asInt();
    for (int battle = 0; battle < 3; ++battle)
    {
        // The claim is refused after none, one and two challenges and granted after three. No
        // result is reported in between, so the task counts challenges and not victories.
        EXPECT_NE(refusalOf(claim), "");
        EXPECT_EQ(refusalOf([next] { message->sendPvpBattle(next); }), "");
        // Ends the rest; otherwise the next challenge would be refused.
        ask([] { message->sendPvpReset(); });
    }
    EXPECT_EQ(refusalOf(claim), "");
}

TEST_F(LocalArena, TheRingRemembersWhoHasWon)
{
    // The second level stays closed, and there is no reward to take, until the first has been won.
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

TEST_F(LocalArena, TheThroneIsHeldByWhoStandsThere)
{
    const auto holdsThrone = [this] { return ring().holder["name"].asString() == user->nickName; };
    // The levels are won in order, because each opens the next; the throne comes last.
    for (int level = 1; level <= RivalRing::THRONE; ++level)
        winRing(level);
    EXPECT_TRUE(holdsThrone());
    // Fighting on level 1 again takes the player away from the throne, so it is held by the last
    // place won and not by having won it once.
    winRing();
    EXPECT_FALSE(holdsThrone());
    winRing(RivalRing::THRONE);
    EXPECT_TRUE(holdsThrone());
    EXPECT_NE(refusalOf([] { message->sendRivalBattle(RivalRing::THRONE + 1); }), "");
}

TEST_F(LocalArena, ADotTellsOfARewardUntilItIsTaken)
{
    // The rank reward 18 is waiting from the start, and with it taken the dot has to go.
    EXPECT_TRUE(hasDot("KEY_RED_JJC"));
    ask([] { message->sendPvpReward(1, 18); });
    EXPECT_FALSE(hasDot("KEY_RED_JJC"));

    EXPECT_FALSE(hasDot("KEY_RED_RIVAL"));
    winRing();
    EXPECT_TRUE(hasDot("KEY_RED_RIVAL"));
    ask([] { message->sendRivalReward(); });
    EXPECT_FALSE(hasDot("KEY_RED_RIVAL"));
}

TEST(LocalArenaPlaces, OfferFiveToEverybody)
{
    // The first places matter most: rank 1 has nobody before it and rank 2 just one, and still
    // five others have to be found.
    for (const int rank : {1, 2, 7, 2400})
        for (int turn = 0; turn < 6; ++turn)
        {
            const std::vector<int> offered = Arena::ranksNear(rank, turn);
            // A set drops duplicates, so a size of five proves that the places differ.
            EXPECT_EQ(std::set(offered.begin(), offered.end()).size(), 5) << rank;
            EXPECT_EQ(std::ranges::count(offered, rank), 0) << rank;
        }
}
