/*
 * Plays the arena screens against replies built by the tests, and checks what they send, show and
 * store in user. ArenaScreen::open() shows a JJCLayer, expects its request 190 and answers it with
 * an ArenaInfo, which mostly comes from infoFor() and is then adjusted. From there a test taps,
 * takes the waiting requests one by one with stage.sent(), and answers, refuses or cuts the reply
 * short. Two tests do without the screen and read the reply into an ArenaState through
 * firstOpponent().
 */
#include "local/replies/Arena.h"
#include "RedDot.h"
#include "Stage.h"
#include "arena/ArenaBar.h"
#include "arena/ArenaCard.h"
#include "arena/ArenaState.h"
#include "arena/JJCCCLayer.h"
#include "arena/JJCLayer.h"
#include "arena/JJCRankLayer.h"
#include "battle/BattleScene.h"
#include "guide/Tutorial.h"
#include "items/ItemGetEffect.h"
#include "local/art/Skeletons.h"
#include "local/replies/Battles.h"
#include "player/Formation.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
const std::string PET = "1000001";
constexpr int BATTLE_REWARDS = 10, RANK_REWARDS = 3;

class ArenaScreen : public testing::Test
{
protected:
    ArenaScreen()
    {
        Image(60, 80).savePng(stage.folder() + "yazai.png");
        writeSkeleton(stage.folder(), "yazai", {.parts = {{"figure", 0, 0, 60, 80, 0, 40}}});
        stage.givePictures({});
        stage.givePet(PET, 20);
        user->setUserEmbattleMapByKey(Formation::MAIN, {{PET, 2}});
        user->diamond = 100;
        GlobalSchedule::start();
    }

    JJCLayer* open(const ArenaInfo& info)
    {
        JJCLayer* screen = stage.show(JJCLayer::createJJC());
        EXPECT_EQ(stage.sent(), "190");
        stage.reply(arenaInfo(info));
        return screen;
    }

    // A reward's place among the children equals the battles it asks for: a tap on row(3) claims
    // number 3.
    Node* row(int battles) const { return stage.find<ScrollView>()->container()->child(battles); }

    // Everybody who stands before the player, and the player.
    static ArenaInfo infoFor(int rank, const std::vector<int>& before)
    {
        ArenaInfo info{.rank = rank, .bestRank = rank};
        for (const int other : before)
            info.opponents.push_back({.rank = other, .name = "No." + std::to_string(other), .team = {{1000001}}});
        info.opponents.push_back({.rank = rank, .name = "Player", .team = {{1000001}}});
        return info;
    }

    static ValueMap firstOpponent(const ArenaInfo& info)
    {
        ArenaState state;
        // The fields begin behind the first 11 bytes of a reply, and readInfo() expects to start
        // at them.
        constexpr size_t HEAD = 11;
        Package fields(PVP_INFO, bytesOf(arenaInfo(info)).substr(HEAD));
        EXPECT_TRUE(state.readInfo(fields));
        return state.opponents.at(0);
    }

    Stage stage;
};
}

TEST_F(ArenaScreen, AChallengeFirstPaysForWhatIsMissing)
{
    // A row with a message but no order ends there. With an order, the battle must follow the
    // payment by itself, without a second tap on the opponent.
    const struct
    {
        const char* what;
        ArenaInfo info;
        std::string says; // instead of a battle
        std::string asks; // and pays for
        int bought = 0;
    } cases[] = {
        {"free", infoFor(25, {11}), "", ""},
        {"out of reach", infoFor(21, {10}), "进入前20名后，才能挑战前10名", ""},
        {"just in reach", infoFor(20, {10}), "", ""},
        {"has to rest", infoFor(25, {11}), "现在还不能挑战", "194"},
        {"no battle left", infoFor(25, {11}), "花费15钻石购买1次？", "195", 1},
        {"none to be bought", infoFor(25, {11}), "提升VIP等级可以购买更多次数", "", 2},
    };
    for (auto [what, info, says, asks, bought] : cases)
    {
        SCOPED_TRACE(what);
        // The row that has to rest is known by the start of its message, and gets a rest of 90
        // seconds.
        if (says.starts_with("现在"))
            info.rest = 90;
        info.bought = bought;
        // A player who has bought battles has also fought them all: bought = 1 gives 5 + 1 = 6
        // fought and none left, while bought = 0 leaves the free ones untouched.
        info.battles = bought ? 5 + bought : 0; // five are free
        open(info);
        stage.tapTag(ArenaCard::CHALLENGE);
        if (!says.empty())
        {
            EXPECT_TRUE(stage.shows(says)) << stage.texts();
            EXPECT_EQ(stage.sent(), "");
        }
        if (!asks.empty())
        {
            stage.wait(0.5f);
            stage.tap("确定");
            EXPECT_EQ(stage.sent(), asks);
            // The answer to a payment carries the diamonds that are left, and these 80 take the
            // place of the 100 held before.
            stage.reply(numberReply(HttpOrder(std::stoi(asks)), 80));
            EXPECT_EQ(user->diamond, 80);
        }
        // The challenge names the opponent by rank in four bytes, written in hex: 10 is 0A and 11
        // is 0B. It is expected where nothing stood in the way or where the obstacle has been paid
        // for.
        const std::string rank = info.opponents[0].rank == 10 ? "0A" : "0B";
        EXPECT_EQ(stage.sent(), says.empty() || !asks.empty() ? "192: 00 00 00 " + rank : "");
    }
}

TEST_F(ArenaScreen, ABoughtBattleAlsoWaitsForTheRest)
{
    // With the five free battles fought and a rest still running, two things are missing. They are
    // asked for one after the other, first the battle and then the rest, and the challenge leaves
    // after the second payment.
    ArenaInfo info = infoFor(25, {11});
    info.rest = 90;
    info.battles = 5;
    open(info);
    stage.tapTag(ArenaCard::CHALLENGE);
    for (const HttpOrder missing : {PVP_BUY_BATTLE, PVP_RESET})
    {
        stage.wait(0.5f);
        stage.tap("确定");
        EXPECT_EQ(stage.sent(), std::to_string(missing));
        stage.reply(numberReply(missing, 80));
    }
    EXPECT_EQ(stage.sent(), "192: 00 00 00 0B");
}

TEST_F(ArenaScreen, WhatWasPaidForCountsWhateverBecomesOfTheBattle)
{
    ArenaInfo info = infoFor(25, {11});
    info.rest = 90;
    open(info);
    stage.tapTag(ArenaCard::CHALLENGE);
    stage.wait(0.5f);
    stage.tap("确定");
    stage.reply(numberReply(PVP_RESET, 90));
    // The payment has gone through when the battle is refused. The rest has to stay over, or the
    // player would be asked to pay for it again.
    stage.refuse("xtts001");
    EXPECT_FALSE(stage.shows("重置")) << "the rest is over";
    EXPECT_FALSE(BattleScene::getInstance());
    // The payment and the refused challenge have not been read yet; they have to go, so that the
    // next check sees the second challenge.
    stage.forgetSent();
    stage.tapTag(ArenaCard::CHALLENGE);
    EXPECT_EQ(stage.sent(), "192: 00 00 00 0B");
    stage.reply(battleAllowed(PVP_BATTLE, "token"));
    stage.tick();
    ASSERT_TRUE(BattleScene::getInstance());
    EXPECT_EQ(BattleScene::getInstance()->order.number, 11);
    EXPECT_EQ(BattleScene::getInstance()->order.subject["name"].asString(), "No.11");
}

TEST_F(ArenaScreen, TheRestRunsOutAndOtherOpponentsCanBeHad)
{
    ArenaInfo info = infoFor(400, {300});
    info.rest = 3;
    info.changes = 3;
    open(info);
    EXPECT_TRUE(stage.shows("下次挑战："));
    stage.wait(4);
    EXPECT_FALSE(stage.shows("下次挑战："));

    stage.tapTag(ArenaBar::CHANGE);
    EXPECT_EQ(stage.sent(), "191");
    // This reply names 50 diamonds and another opponent but ends too early, so nothing of it may
    // be taken over: No.300 stays on show and the diamonds stay at 100.
    stage.replyCutShort(arenaChanged(390, 50, infoFor(390, {200}).opponents));
    EXPECT_TRUE(stage.shows("No.300"));
    EXPECT_EQ(user->diamond, 100);
    stage.tapTag(ArenaBar::CHANGE);
    stage.reply(arenaChanged(390, 99, {{.rank = 200, .level = 31, .vip = 3, .name = "No.200", .team = {{1000001}}}}));
    EXPECT_TRUE(stage.shows("No.200"));
    EXPECT_EQ(user->diamond, 99);
    EXPECT_EQ(user->arenaRank, 390);

    stage.tapTag(ArenaCard::FIGURE);
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows("排名：200"));
    EXPECT_TRUE(stage.shows("等级：31"));
}

TEST_F(ArenaScreen, ARestThatIsOverCostsNothing)
{
    // The question about the rest is still open when its 3 seconds run out. Saying yes after 4
    // must not send the payment: a challenge goes straight to the battle, and ending the rest
    // sends nothing.
    for (const auto& [pressed, sent] :
         {std::pair<int, std::string>{ArenaCard::CHALLENGE, "192: 00 00 00 0B"}, {ArenaBar::END_REST, ""}})
    {
        ArenaInfo info = infoFor(25, {11});
        info.rest = 3;
        open(info);
        stage.tapTag(pressed);
        stage.wait(4);
        stage.tap("确定");
        EXPECT_EQ(stage.sent(), sent);
    }
}

TEST_F(ArenaScreen, MonstersBringTheirFirstStrike)
{
    const ValueMap monsters = user->getBaseMonsterMap();
    ArenaInfo info{.rank = 9};
    info.opponents = {{.rank = 8,
                       .hasMonsters = true,
                       .firstValue = 100,
                       .comboLevels = {4, 5, 6},
                       .team = {{.id = 1700001, .position = 3}, {.id = 1700002, .position = 2}}}};
    const ValueMap opponent = firstOpponent(info);
    // The reply's own 100 is not the whole value: the first_hand of both monsters, taken from the
    // table, comes on top.
    EXPECT_EQ(opponent["firstValue"].asInt(),
              100 + monsters["1700001"]["first_hand"].asInt() + monsters["1700002"]["first_hand"].asInt());
    // The three levels fill places 1 to 3 of eight; place 0 and the places behind them stay 0.
    EXPECT_EQ(opponent["petComboLvVec"].asVector(), (ValueVector{0, 4, 5, 6, 0, 0, 0, 0}));
    EXPECT_EQ(opponent["embattle"]["1700001"]["pos"].asInt(), 3);
}

TEST_F(ArenaScreen, PetsOfOthersFightAsTheyAreStored)
{
    const TeamPet stored{.id = 1000001,
                         .position = 2,
                         .level = 3,
                         .star = 4,
                         .quality = 5,
                         .skillLevel = 6,
                         .firstValue = 7,
                         .skillChance = 8};
    const ValueMap opponent = firstOpponent({.opponents = {{.team = {stored}}}});
    const Value& pet = opponent["embattle"][PET];
    // The stored values run from 2 to 8 in the order of these keys, so fields that are mixed up
    // show at once: level 3 must arrive as petLv, and skillChance 8 as petSkillCDRatio.
    for (int value = 2;
         const char* key : {"pos", "petLv", "petStar", "quality", "petSkillLv", "petFirstValue", "petSkillCDRatio"})
        EXPECT_EQ(pet[key].asInt(), value++) << key;
}

TEST_F(ArenaScreen, RewardsAreTakenOnceAndForADay)
{
    ArenaInfo info = infoFor(600, {300});
    // The reward for place 500 counts by the best rank, 400, although the player now stands at
    // 600.
    info.bestRank = 400;
    info.battles = 3;
    // The numbers listed here and in the next line are rewards already taken.
    info.battleRewards = {1};
    info.rankRewards = {17};
    JJCLayer* screen = open(info);
    EXPECT_TRUE(hasDot(BATTLE_REWARDS) && hasDot(RANK_REWARDS));
    stage.tapTag(BATTLE_REWARDS);
    stage.tap(row(3));
    // The first byte is the kind of reward, 02 for battles and 01 for the rank; the number of the
    // reward follows in four bytes.
    EXPECT_EQ(stage.sent(), "196: 02 00 00 00 03");
    stage.reply(arenaRewards({{MONEY_ARENA, 30}}));
    EXPECT_EQ(user->arenaCoin, 30);
    EXPECT_TRUE(stage.find<ItemGetEffect>());
    stage.find<ItemGetEffect>()->close();
    stage.tap(row(3));
    EXPECT_EQ(stage.sent(), "") << "it is taken";
    stage.find<JJCCCLayer>()->close();
    // Closing the rewards makes the arena ask for its state again, and the answer below brings the
    // next day.
    EXPECT_EQ(stage.sent(), "190");

    info.battleRewards = {}; // it is the next day
    stage.reply(arenaInfo(info));
    stage.tapTag(BATTLE_REWARDS);
    stage.tap(row(1));
    EXPECT_EQ(stage.sent(), "196: 02 00 00 00 01");
    stage.refuse("xtts001");
    stage.find<JJCCCLayer>()->close();
    stage.reply(arenaInfo(info));

    stage.tapTag(RANK_REWARDS);
    stage.tap("达到第500名");
    // Closing the rewards has sent a 190 that nobody has read, so the claim is picked out by its
    // order.
    EXPECT_EQ(stage.sent(HttpOrder(196)), "196: 01 00 00 00 0F");
    stage.reply(arenaRewards({{MONEY_ARENA, 70}}));
    EXPECT_EQ(user->arenaCoin, 100);
    EXPECT_TRUE(screen->onStage());
}

TEST_F(ArenaScreen, TheOwnRankMayBeInColours)
{
    // The colour mark in front is no part of the text, and the rank takes the place of %d.
    user->baseLanguageMap["phbjm012"] = "#FF0000第%d名";
    stage.show(JJCRankLayer::create());
    stage.reply(arenaRanking(9, {}));
    EXPECT_TRUE(stage.showsWhole("第9名")) << stage.texts();
}

// Its next step is one of the battle, or of the reward.
TEST_F(ArenaScreen, WhatTheGuideSavesDoesNotWaitForTheScreen)
{
    // Puts a step under number 6 that belongs to the given screen and saves the progress as 50,
    // which is 32 in hex, and makes it the current step.
    const auto save = [](int screen) {
        user->baseTutorialMap["6"] = ValueMap{{"ID", 6},
                                              {"type", GuideStep::ACTION},
                                              {"scenarios", screen},
                                              {"parameter", ValueVector{SAVE_TUTORIAL, 50}}};
        tutorial->loadData(6);
    };
    ArenaInfo info = infoFor(400, {300});
    info.battles = 1;
    JJCLayer* screen = open(info);
    screen->press(BATTLE_REWARDS);
    save(JJCCCLayer::TAG);
    stage.find<JJCCCLayer>()->press(0);
    // The order matters here: the guide's save has to leave before the claim does.
    EXPECT_EQ(stage.sent(), "119: 00 00 00 32");
    EXPECT_EQ(stage.sent(), "196: 02 00 00 00 01");

    screen = open(info);
    screen->press(13);
    save(JJCLayer::TAG);
    stage.reply(battleAllowed(PVP_BATTLE, "token"));
    // The challenge sent by press(13) is still unread, so the save is asked for by its order.
    EXPECT_EQ(stage.sent(SAVE_TUTORIAL), "119: 00 00 00 32");
}

TEST_F(ArenaScreen, TheGuideChallengesWhoeverStandsBefore)
{
    const ValueMap step{{"ID", 5},
                        {"type", GuideStep::JUMP},
                        {"scenarios", JJCLayer::TAG},
                        {"next", 0},
                        {"parameter", ValueVector{ValueVector{1}, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, 13}}};
    user->baseTutorialMap["5"] = step;
    tutorial->loadData(5);
    JJCLayer* screen = open(infoFor(400, {300, 380}));
    EXPECT_TRUE(tutorial->isActive());
    screen->press(13);
    // Of the ranks 300 and 380 the guide takes the one next to the player's 400: 01 7C is 256 +
    // 124 = 380.
    EXPECT_EQ(stage.sent(), "192: 00 00 01 7C");

    // The first in rank has nobody before them, so the step ends instead of waiting for a
    // challenge that cannot come.
    open(infoFor(1, {}));
    EXPECT_FALSE(tutorial->isActive()) << "nobody is there to be challenged";
}
