#include "LocalGame.h"
#include "battle/BattleEnding.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "net/JSONTools.h"
#include "player/Formation.h"

// The game and the server each count what a battle costs and brings.
namespace
{
constexpr int GUILD = 102; // that takes everybody and stands before the first boss of its raid
constexpr int RANK = 2328; // the nearest that a new player of the arena may fight for

struct Kind
{
    BattleOrder order;
    std::function<void()> begin;
    int before = 0; // bytes of the reply that stand before the token
};

const std::vector<Kind> KINDS{
    {{.levelId = "1900204"}, [] { message->sendBattleReady(1900204); }},
    {{.type = BATTLE_ARENA, .number = RANK}, [] { message->sendPvpBattle(RANK); }},
    {{.type = BATTLE_CHALLENGE, .subject = {{"challengeId", 101}, {"battle_life", 5000}}},
     [] { message->sendChallengeBattle(); }},
    {{.type = BATTLE_TRIAL, .subject = {{"trialLevelDiff", 0}}}, [] { message->sendTrialToBattle(4); }},
    {{.type = BATTLE_WORLD_BOSS}, [] { message->sendToWorldBossBattle(); }},
    {{.type = BATTLE_RIVAL, .number = 1, .place = 2}, [] { message->sendRivalBattle(1); }, 4},
    {{.type = BATTLE_GUILD_RAID, .subject = {{"raidID", 1}}}, [] { message->sendGHRaidBattle(1); }, 4},
    {{.type = BATTLE_ENDLESS}, [] { message->sendInfiniteBattle(); }, 5},
    {{.type = BATTLE_LEAGUE, .subject = {{"playerID", "20001"}}}, [] { message->sendLeagueBattle(); }},
};

class LocalBattles : public LocalGame
{
protected:
    LocalBattles() : LocalGame("veteran") {}
    void SetUp() override
    {
        LocalGame::SetUp();
        logIn();
        ask([] { message->sendGHJoin(GUILD); });
        user->setUserEmbattleMapByKey(Formation::TOWER, user->getUserEmbattleMapByKey(Formation::MAIN));
    }

    void begin(const Kind& kind)
    {
        screen = stage.show(LocalScreen::create());
        Package reply = ask(kind.begin);
        ASSERT_EQ(screen->error, "");
        if (kind.order.type == BATTLE_RIVAL)
            user->gold = reply.getInt();
        else
            for (int i = 0; i < kind.before; ++i)
                reply.getByte();
        if (kind.order.type == BATTLE_LEAGUE)
            user->addItemToBag(1116005, -1); // as the screen does where the opponent is chosen
        ASSERT_TRUE(takeBattleToken(reply));
    }

    // As if it had been won.
    bool finish(const Kind& kind)
    {
        auto* battle = stage.show(make<BattleScene>(kind.order));
        battle->stopActions();
        battle->outcome = Battle::WON;
        battle->damageTotal = 5000;
        endBattle(*battle);
        return TestServer::tickUntil(
                   [&] { return stage.find(BattleResultLayer::TAG) || stage.find(BaseLayer::TIP_TAG); }) &&
               stage.find(BattleResultLayer::TAG);
    }

    static std::string owned()
    {
        std::string all = formatText("level %d %d stamina %d money", user->level, user->exp, user->stamina);
        for (int type = MONEY_GOLD; type < MONEY_END; ++type)
            all += formatText(" %d", user->getMoneyValueByType(MoneyType(type)));
        for (const auto& [id, item] : user->getBaseItemMap())
            if (const int count = user->getItemNumberInBag(std::stoi(id)); count > 0)
                all += formatText("\n%s: %d", id, count);
        for (const auto& [id, pet] : user->getUserPetsMap())
            all += formatText("\npet %s: %d %d", id, pet["petLv"].asInt(), pet["petExp"].asInt());
        for (const auto& [id, level] : user->getUserLevelMap())
            all += formatText("\nlevel %s: %d %d", id, level["levelStar"].asInt(), level["levelBattleCount"].asInt());
        return all;
    }
};
}

TEST_F(LocalBattles, RemembersWhatTheGameHasCredited)
{
    for (const Kind& kind : KINDS)
    {
        SCOPED_TRACE(kind.order.type);
        begin(kind);
        ASSERT_TRUE(finish(kind)) << stage.texts();
        const std::string credited = owned();
        EXPECT_FALSE(finish(kind)) << "a result counts once";

        screen = stage.show(LocalScreen::create());
        logIn();
        EXPECT_EQ(owned(), credited);
    }
}

TEST_F(LocalBattles, BelievesNoOtherResultThanThatOfTheBattle)
{
    const Kind& level = KINDS[0];
    Kind other = level;
    other.order.levelId = "1900205";
    begin(level);
    EXPECT_FALSE(finish(other)) << "another level";
    begin(level);
    EXPECT_FALSE(finish(KINDS[1])) << "another kind";
    EXPECT_TRUE(finish(level)) << "the battle isn't over by that";

    begin(level);
    user->battleToken += "x";
    EXPECT_FALSE(finish(level));
    screen = stage.show(LocalScreen::create());
    EXPECT_NE(refusalOf([] { message->sendBattleReady(1910103); }), "") << "not open yet";
    EXPECT_NE(refusalOf([] { message->sendPvpBattle(1); }), "") << "a rank that nobody offered";
    EXPECT_NE(refusalOf([] { message->sendRivalBattle(5); }), "") << "behind levels that are still to be won";
}

TEST_F(LocalBattles, AParkVisitTakesATicketAndOpensEachBoxOnce)
{
    int target = 0; // of today, and not one of the player's own
    for (const auto& [id, row] : JSONTools::getInstance()->readJsonFromFile("VestariParkMatching.json"))
    {
        if (user->isUserHasPet(id))
            continue;
        const Kind park{{.type = BATTLE_PARK, .subject = {{"id", id}, {"perfect_victor", 9}}},
                        [] { message->sendPetParkBattle(); }};
        begin(park);
        if (finish(park))
            target = std::stoi(id);
    }
    ASSERT_NE(target, 0);
    screen = stage.show(LocalScreen::create());
    const auto open = [&](int box) { return refusalOf([=] { message->sendPetParkBox(target, box); }); };
    EXPECT_EQ(open(1), "");
    EXPECT_NE(open(1), "");
    EXPECT_NE(open(0), "");
    EXPECT_EQ(open(2), "");

    user->diamond = screen->reply->getInt();
    const int tickets = user->getItemNumberInBag(1116004);
    logIn();
    EXPECT_EQ(user->getItemNumberInBag(1116004), tickets);

    Package allowed = ask([] { message->sendPetParkBattle(); });
    ASSERT_TRUE(takeBattleToken(allowed));
    EXPECT_EQ(refusalOf([=] { message->sendPetParkResult(target); }), "");
    EXPECT_EQ(open(1), "") << "after another victory";
}
