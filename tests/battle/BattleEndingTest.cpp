/*
 * Follows a battle from its outcome to the way back: the report to the server, the reply with the
 * rewards, the result panel and the return to the city or the guild. The fixture shows a halted
 * battle scene, sets the outcome by hand and calls endBattle. One table of battle kinds feeds the
 * tests of victory, defeat and failed replies, so a kind added there runs through all three. The
 * remaining tests take single kinds further, into stars, guided steps and reward boxes.
 */
#include "battle/BattleEnding.h"
#include "Stage.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "campaign/RaidMap.h"
#include "city/MainCity.h"
#include "city/UserLvUpdata.h"
#include "guide/Tutorial.h"
#include "guild/GongHuiScene.h"
#include "local/replies/Battles.h"

#include <gtest/gtest.h>

// A battle that has come to its end, without one that was fought.
namespace
{
constexpr const char* BOSS_IS_BEATEN = "xtts235"; // of the guild's raid
constexpr float RESULT = 1.7f;                    // seconds until a victory tells what it brought
constexpr float LEVEL_RESULT = 6.1f;              // the campaign's

class Endings : public testing::Test
{
protected:
    // The token turns up in front of the reported values, as in "[token 3]", which makes them
    // readable in the expected requests. The two pets stand in both formations, so battles that
    // use either one find a team.
    Endings()
    {
        user->headImage = 1;
        user->battleToken = "token ";
        stage.givePet("1000002", 10);
        stage.givePet("1000004", 10);
        for (const char* formation : {"1", "2"})
            user->setUserEmbattleMapByKey(formation, {{"1000002", 1}, {"1000004", 5}});
    }

    // The outcome and the totals must be set before endBattle, which reports them. The damage of
    // 1234 and the 4 rounds come back in the expected requests and panels below. No pet is counted
    // as lost, so a campaign victory earns three stars.
    void end(const BattleOrder& order, Battle::Outcome outcome = Battle::WON)
    {
        stage.forgetSent();
        battle = stage.show(make<BattleScene>(order));
        battle->stopActions(); // it isn't to begin
        battle->outcome = outcome;
        battle->damageTotal = 1234;
        battle->roundNumber = 4;
        endBattle(*battle);
    }

    bool showsDefeat() { return stage.shows("想变得更强？"); }
    bool showsResult() { return stage.find(BattleResultLayer::TAG); }
    bool isInCity() { return MainCity::getInstance(); }
    bool isInGuild() { return stage.find<GongHuiScene>(); }

    Stage stage;
    BattleScene* battle = nullptr;
};

const BattleOrder LEVEL{.type = BATTLE_CAMPAIGN, .levelId = "1900101"};

// An empty defeat means that the server hears nothing of a lost battle.
struct Kind
{
    BattleOrder order;
    const char* result; // what the server is told of a victory
    Package reply;
    const char* told;        // on the panel
    const char* defeat = ""; // what the server is told of a defeat
};

// The table is built on the first call and then shared, so the tests must not change it. Two
// values follow from the fixture's 1234 damage: against a life of 5000 it is 24.68%, and against
// 1234 it is 100%. In the trial's request 00 0F 42 42 and 00 0F 42 44 are the pets 1000002 and
// 1000004. The park's limit of 4 rounds is just met, which brings the extra reward.
const std::vector<Kind>& kinds()
{
    const Rewards rewards{{MONEY_GOLD, 70}, {1112001, 3}};
    static const std::vector<Kind> KINDS{
        {LEVEL, "133: [token 1900101] [token 3]", levelResult({.gold = 500, .level = 20, .items = rewards}), "500"},
        {{.type = BATTLE_ARENA, .number = 40}, "193: [token 40]", arenaResult(40, rewards), "70"},
        {{.type = BATTLE_CHALLENGE, .subject = {{"challengeId", 7}, {"battle_life", 5000}}},
         "202: [token 1234] [token 7] [token 1]",
         challengeResult(rewards),
         "24.68%"},
        {{.type = BATTLE_CHALLENGE, .subject = {{"challengeId", 7}, {"battle_life", 1234}, {"reward_condition", 1}}},
         "202: [token 1234] [token 7] [token 1]",
         challengeResult({{1112001, 3}}),
         "100%",
         "202: [token 1234] [token 7] [token 0]"},
        {{.type = BATTLE_TRIAL, .subject = {{"trialLevelDiff", 2}}},
         "218: [token 9] 00 00 00 00 00 02 00 0F 42 42 00 00 00 00 00 0F 42 44 00 00 00 00",
         trialResult(),
         "9",
         "218: [token 0] 00 00 00 00 00 02 00 0F 42 42 00 00 00 00 00 0F 42 44 00 00 00 00"},
        {{.type = BATTLE_PARK, .subject = {{"id", 1000002}, {"perfect_victor", 4}}},
         "312: [token 1000002]",
         parkResult(rewards),
         "额外奖励"},
        {{.type = BATTLE_WORLD_BOSS},
         "304: [token 1234]",
         bossResult(WORLD_BOSS_RESULT, true, rewards),
         "1234",
         "304: [token 1234]"},
        {{.type = BATTLE_RIVAL, .number = 3, .place = 2}, "354: [token 3] [token 2]", rivalResult(true), "位置归你了"},
        {{.type = BATTLE_GUILD_RAID, .subject = {{"raidID", 2}}},
         "265: [token 2] [token 1234]",
         bossResult(GUILD_RAID_BATTLE_RESULT, false, rewards),
         "1234",
         "265: [token 2] [token 1234]"},
        {{.type = BATTLE_ENDLESS}, "408: [token ]", endlessResult(55, rewards), "55"},
        {{.type = BATTLE_LEAGUE, .subject = {{"playerID", "20001"}}}, "419: [token 20001]", leagueResult(1020), "1020"},
    };
    return KINDS;
}
}

TEST_F(Endings, AVictoryIsToldToTheServerOnceAndThenToThePlayer)
{
    user->setMusic(true);
    for (const Kind& kind : kinds())
    {
        SCOPED_TRACE(kind.order.type);
        end(kind.order);
        // Played after the battle has ended, so that main.mp3 at the bottom of the loop proves
        // that the way back changed the music.
        user->playMusic("battle.mp3");
        EXPECT_EQ(stage.sent(), kind.result);
        EXPECT_FALSE(showsResult());
        stage.reply(kind.reply);
        EXPECT_TRUE(showsResult());
        stage.wait(kind.order.type == BATTLE_CAMPAIGN ? LEVEL_RESULT : RESULT);
        EXPECT_TRUE(stage.shows(kind.told)) << stage.texts();
        EXPECT_EQ(stage.sent(), "");

        stage.tapTag(BattleResultLayer::CLOSE);
        stage.wait(0.5f);
        // Leaving the league with its boxes unopened brings up a question, which has to be
        // confirmed first.
        if (kind.order.type == BATTLE_LEAGUE)
            stage.tap("确定"); // without a box
        stage.tick();
        EXPECT_TRUE(kind.order.type == BATTLE_GUILD_RAID ? isInGuild() : isInCity());
        EXPECT_EQ(Sound::music(), "main.mp3");
    }
}

TEST_F(Endings, OfADefeatTheServerHearsWhereThatCounts)
{
    for (const Kind& kind : kinds())
    {
        SCOPED_TRACE(kind.order.type);
        end(kind.order, Battle::LOST);
        EXPECT_EQ(stage.sent(), kind.defeat);
        if (*kind.defeat)
            stage.reply(kind.reply);
        // The trial reports a defeat and still shows the defeat panel. The challenge with a reward
        // condition, the world boss and the guild raid show their ordinary result even when lost,
        // because the damage done counts there.
        const bool countsDamage = *kind.defeat && kind.order.type != BATTLE_TRIAL;
        EXPECT_EQ(showsDefeat(), !countsDamage);
        EXPECT_TRUE(showsResult());
    }
}

TEST_F(Endings, WhoLeavesTheTowerTellsNobody)
{
    user->restoreTrialPetHP(1);
    end({.type = BATTLE_TRIAL}, Battle::LEFT);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(showsDefeat());
}

TEST_F(Endings, AResultWithoutAProperReplyChangesNothingAndLeadsBack)
{
    user->gold = 10;
    for (const Kind& kind : kinds())
    {
        SCOPED_TRACE(kind.order.type);
        if (kind.order.type != BATTLE_TRIAL) // nothing in it to cut
        {
            // A cut or empty reply leads to the city at once, for the guild raid too. A refusal,
            // further down, first stays on the battle for a moment.
            end(kind.order);
            stage.replyCutShort(kind.reply);
            EXPECT_TRUE(isInCity());
        }
        end(kind.order);
        stage.replyEmpty();
        EXPECT_TRUE(isInCity());

        // The reasons are held as strings so that the comparison below is one of text, not of
        // pointers. A beaten boss leads to the guild whatever kind of battle was fought; the other
        // reasons lead to the city.
        for (const std::string reason : {"xtts001", "xtts188", BOSS_IS_BEATEN})
        {
            end(kind.order);
            stage.refuse(reason);
            EXPECT_FALSE(isInCity() || isInGuild());
            stage.wait(1.6f);
            EXPECT_TRUE(reason == BOSS_IS_BEATEN ? isInGuild() : isInCity());
        }
    }
    // Checked after the whole loop, so a single reply that was booked in part would show here.
    EXPECT_EQ(user->gold, 10);
    EXPECT_EQ(user->getItemNumberInBag(1112001), 0);
    EXPECT_TRUE(user->getUserLevelMap().empty());
}

TEST_F(Endings, ALevelTeachesThePlayerAndThePets)
{
    // Taken while the pet is at level 10, to be compared with its health once the reply has raised
    // it to 11.
    const int hpBefore = user->getUserPetsMap()["1000002"]["petHp"].asInt();
    user->level = 5;
    const LevelResult won{.gold = 900,
                          .level = 7,
                          .exp = 12,
                          .stamina = 80,
                          .expWon = 9,
                          .petExpWon = 44,
                          .items = {{1112001, 2}},
                          .pets = {{1000002, 11, 3}, {1000004, 10, 44}}};
    end(LEVEL);
    stage.reply(levelResult(won));
    EXPECT_EQ(user->gold, 900);
    EXPECT_EQ(user->stamina, 80);
    EXPECT_EQ(user->getItemNumberInBag(1112001), 2);
    EXPECT_EQ(user->getUserPetsMap()["1000002"]["petLv"].asInt(), 11);
    EXPECT_GT(user->getUserPetsMap()["1000002"]["petHp"].asInt(), hpBefore) << "as after the next login";
    EXPECT_EQ(user->getUserLevelMap()["1900101"]["levelStar"].asInt(), 3);

    stage.wait(1.6f);
    EXPECT_TRUE(stage.shows("+44"));
    EXPECT_TRUE(stage.shows("升级"));
    // A tap anywhere moves on from the pets to the star conditions, without waiting for the full
    // campaign delay.
    stage.tap(Vec2{5, 5});
    EXPECT_TRUE(stage.shows("没有精灵阵亡"));
    stage.tapTag(BattleResultLayer::CLOSE);
    stage.wait(1);
    EXPECT_TRUE(stage.find<UserLvUpdata>());
    // The reply goes from level 5 to 7. The popup names the level the player had before the
    // battle, not 6.
    EXPECT_TRUE(stage.showsWhole("5")) << "the level before, though two were gained";
}

TEST_F(Endings, OnlyALevelsFirstVictorySavesItsGuidedStep)
{
    // The saved step is 0x1876E = 100206. The guide is put back to the same later step in both
    // rounds, so the difference comes from the level having been won before: the second victory
    // saves nothing.
    constexpr int MUCH_LATER = 100401;
    for (const char* saved : {"119: 00 01 87 6E", ""})
    {
        tutorial->loadData(MUCH_LATER);
        end(LEVEL);
        stage.reply(levelResult({.level = 20}));
        EXPECT_EQ(stage.sent(SAVE_TUTORIAL), saved);
    }
}

TEST_F(Endings, AGuideThatWaitsInTheHubGoesOnBehindTheFirstVictory)
{
    // The guide starts at a step that stays inactive in the city. Winning the level moves it on to
    // 100206, which is also what gets saved, and closing the panel then leads to the city without
    // the campaign map.
    constexpr int FREE_PLACE = 1002075, BEHIND_THE_LEVEL = 100206;
    tutorial->loadData(FREE_PLACE);
    stage.show(MainCity::create());
    EXPECT_FALSE(tutorial->isActive()) << "there is no pet for it";
    end(LEVEL);
    stage.reply(levelResult({.level = 20}));
    EXPECT_EQ(stage.sent(SAVE_TUTORIAL), "119: 00 01 87 6E");
    EXPECT_EQ(tutorial->currentStepID(), BEHIND_THE_LEVEL);
    stage.wait(LEVEL_RESULT);
    stage.tapTag(BattleResultLayer::CLOSE);
    stage.wait(0.5f);
    EXPECT_TRUE(isInCity());
    EXPECT_FALSE(stage.find<RaidMap>());
}

TEST_F(Endings, StarsGoByLossesAndTheBestOnesStay)
{
    // The rows of a level build on each other. On the first, 3 losses give 2 stars, then none
    // gives 3; 4 losses report 1 star to the server, but the player's own record stays at 3. On
    // the other level 1 loss gives 2 stars and 2 losses give 1.
    const struct
    {
        const char* level; // the first allows three losses for its second star, the other one loss
        int losses, stars, best;
    } cases[] = {
        {"1900101", 3, 2, 2}, {"1900101", 0, 3, 3}, {"1900101", 4, 1, 3}, {"1900105", 1, 2, 2}, {"1900105", 2, 1, 2}};
    for (const auto& [level, losses, stars, best] : cases)
    {
        SCOPED_TRACE(losses);
        // The scene is set up here rather than through end(), because the losses have to be in
        // place before endBattle counts the stars.
        battle = stage.show(make<BattleScene>(BattleOrder{.levelId = level}));
        battle->stopActions();
        battle->outcome = Battle::WON;
        battle->petLossCount = losses;
        endBattle(*battle);
        EXPECT_EQ(stage.sent(BATTLE_FINISH), formatText("133: [token %s] [token %d]", level, stars));
        stage.reply(levelResult({.level = 20}));
        EXPECT_EQ(user->getUserLevelMap()[level]["levelStar"].asInt(), best);
    }
    // Three of the five victories were on this level, and the one that brought no better stars
    // counts as well.
    EXPECT_EQ(user->getUserLevelMap()["1900101"]["levelBattleCount"].asInt(), 3);
}

TEST_F(Endings, ParkBoxesAreBoughtOneByOne)
{
    // The battle took 4 rounds against a limit of 3, so it is no perfect victory and the third box
    // stays shut. The second one is for sale: its request holds the park id, 0xF4242 = 1000002,
    // and the box number 1.
    const BattleOrder park{.type = BATTLE_PARK, .subject = {{"id", 1000002}, {"perfect_victor", 3}}};
    user->diamond = 30;
    end(park);
    stage.reply(parkResult({{1112001, 3}}));
    stage.wait(RESULT);
    stage.forgetSent();

    stage.tapTag(0); // open from the start
    stage.tapTag(2);
    EXPECT_TRUE(stage.shows("只有完美胜利")) << "in four rounds instead of three";
    stage.tapTag(1);
    stage.wait(0.5f);
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "313: 00 0F 42 42 01");
    // The refusal must leave the box closed and for sale, so that the same taps send the same
    // request again.
    stage.refuse("xtts002");
    stage.tapTag(1);
    stage.wait(0.5f);
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "313: 00 0F 42 42 01");
    stage.reply(parkBoxOpened(10, {{1112003, 2}}));
    // The reply carries the new balance, 10, which replaces the 30 the player had.
    EXPECT_EQ(user->diamond, 10);
    EXPECT_EQ(user->getItemNumberInBag(1112003), 2);
    stage.wait(3);
    stage.tap("确定"); // the rewards have been seen
    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "") << "it is open";
}

TEST_F(Endings, TheLeagueGivesOneBoxOfThree)
{
    end({.type = BATTLE_LEAGUE, .subject = {{"playerID", "20001"}}});
    stage.reply(leagueResult(1020));
    stage.wait(RESULT);
    stage.forgetSent();
    stage.tapTag(BattleResultLayer::CLOSE);
    EXPECT_TRUE(stage.shows("还有宝箱没开"));
    stage.wait(0.5f);
    stage.tap("取消");
    stage.tapTag(2);
    // Boxes are tagged from 0 but reported from 1, so tag 2 is sent as 3. The broken reply gives
    // nothing and doesn't use up the choice, so another box can be picked; after the complete
    // reply the remaining ones send nothing.
    EXPECT_EQ(stage.sent(), "420: [token 3]");
    stage.replyCutShort(leagueBoxOpened({{1112001, 3}}));
    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "420: [token 2]") << "nothing was given yet";
    stage.reply(leagueBoxOpened({{1112001, 3}}));
    EXPECT_EQ(user->getItemNumberInBag(1112001), 3);
    stage.wait(3);
    stage.tap("确定");
    stage.tapTag(0);
    EXPECT_EQ(stage.sent(), "");
}
