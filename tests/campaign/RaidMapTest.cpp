/*
 * Drives the campaign map through a stage that takes the place of the server: taps go in, the
 * requests sent are read as text, and replies are handed back by the test. The fixture holds the
 * records of won levels, and open shows a map and answers its first request with them. Records,
 * player level and guide therefore have to be set before open is called. The tests cover the map
 * and its level list, the start of battles, sweeps and the guide.
 */
#include "campaign/RaidMap.h"
#include "Stage.h"
#include "battle/BattleScene.h"
#include "campaign/BattleQuickly.h"
#include "campaign/ChapterMap.h"
#include "campaign/LevelPanel.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "items/DialogBuyRes.h"
#include "local/replies/Battles.h"
#include "local/replies/Campaign.h"
#include "player/Feature.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
// WOLF is the fifth and last level of the first chapter, CANYON and NEXT are the first two of the
// second, and NIGHT is an elite level.
constexpr int WOLF = 1900105, CANYON = 1900201, NEXT = 1900202, NIGHT = 1910101;
constexpr int SECOND_CHAPTER = 1800002;
constexpr int BACK = 10, FIGHT = 18;

class Campaign : public testing::Test
{
protected:
    Campaign()
    {
        user->stamina = 100;
        // A default record counts as won with three stars. With chapter 1 and CANYON won, NEXT is
        // the first level still to be played.
        for (int level = 1900101; level <= WOLF; ++level)
            records[level] = {};
        records[CANYON] = {};
    }

    // Puts a fresh layer below the map each time, so a test may open several maps in turn and
    // check whether the way back to that layer is free.
    RaidMap* open(RaidMap* map)
    {
        below = stage.show(make<BaseLayer>());
        below->openScreen(map);
        EXPECT_EQ(stage.sent(RAID_REFRESH), "130");
        stage.reply(levelRecords(records));
        stage.wait(1);
        return map;
    }
    RaidMap* open() { return open(RaidMap::createWithMode(RAID_NORMAL)); }

    // Gives 0 when no level list is open.
    int openLevel() const
    {
        const auto* panel = stage.find<LevelPanel>();
        return panel ? panel->levelID() : 0;
    }
    // The index is the place of the level in its list, counted from 0, and has to match the level.
    void guideTo(int level, int index)
    {
        user->baseTutorialMap = {{"1", ValueMap{{"ID", 1},
                                                {"type", GuideStep::RAID},
                                                {"scenarios", RaidMap::TAG},
                                                {"parameter", ValueVector{0, level, index, 0}}}}};
        tutorial->loadData(1);
    }
    // Counts from 0 within the chapter shown: in chapter 2, index 1 is NEXT; in chapter 1, index 4
    // is WOLF.
    Node* fightButton(int index) const { return stage.find<RaidMap>()->levelCell(index)->child(FIGHT); }

    Stage stage;
    BaseLayer* below = nullptr;
    std::map<int, ClearedLevel> records;
};
}

// --- The map

TEST_F(Campaign, OpensOnTheLevelToPlayNext)
{
    open();
    EXPECT_EQ(openLevel(), NEXT);

    user->raidLevelID = CANYON; // fought last
    user->raidIsTopLevel = false;
    open();
    EXPECT_EQ(openLevel(), CANYON);

    // A level that is asked for goes before the one fought last, which is still CANYON here.
    open(RaidMap::createWithLevel(WOLF));
    EXPECT_EQ(openLevel(), WOLF);
    stage.tapTag(BACK);
    EXPECT_EQ(openLevel(), 0);
    EXPECT_FALSE(below->buttonsEnabled) << "the first press only closes the levels";
    stage.tapTag(BACK);
    EXPECT_TRUE(below->buttonsEnabled);
}

TEST_F(Campaign, TellsWhyChaptersAndLevelsAreLocked)
{
    open();
    // Level 2-3 is locked because 2-2 has not been won, whereas the level opened below is locked
    // by the player's own level.
    stage.tap("2-3");
    EXPECT_TRUE(stage.shows("请先通过前面的关卡"));
    stage.tapTag(BACK);
    stage.wait(1);
    stage.find<RaidMap>()->openPanelWithLevel(1900501);
    EXPECT_TRUE(stage.shows("22级开启"));
    EXPECT_EQ(openLevel(), 0);
}

TEST_F(Campaign, AListThatOpensAgainWhileItClosesStays)
{
    RaidMap* map = open();
    stage.tapTag(BACK);
    // No time passes after the press, so the list is still closing. The end of that movement must
    // not take away the list that has just been opened again.
    map->openPanelWithLevel(WOLF);
    stage.wait(1);
    EXPECT_TRUE(stage.shows("1-5"));
    EXPECT_EQ(openLevel(), WOLF);
}

TEST_F(Campaign, ChangesTheModeBehindClouds)
{
    open();
    stage.tap("精英冒险");
    stage.wait(0.2f);
    EXPECT_TRUE(stage.shows("第1章 青草原")) << "that tap closed the levels";
    // The first tap was spent on closing the levels, so a second one is needed to change the mode.
    stage.tap("精英冒险");
    stage.wait(2);
    EXPECT_EQ(openLevel(), NIGHT);
    EXPECT_FALSE(stage.showsWhole("第1章 青草原"));

    user->level = 4;
    open(RaidMap::createWithMode(RAID_ELITE));
    EXPECT_TRUE(stage.shows("通关普通冒险第1章"));
    stage.tap("普通冒险");
    stage.wait(2);
    EXPECT_TRUE(stage.shows("第1章 青草原"));
}

TEST_F(Campaign, AMapInUseStaysAsThePlayerHasIt)
{
    open(RaidMap::createWithLevel(WOLF));
    const Node* third = stage.find<RaidMap>()->levelCell(2);
    const Vec2 place = third->toWorld({});
    stage.tap("1-4");
    EXPECT_EQ(openLevel(), WOLF - 1);
    EXPECT_EQ(third->toWorld({}).y, place.y) << "the list moves under the finger";

    stage.wait(1);
    stage.tapTag(BACK);
    // Moving the clock forward makes the map fetch its records again. That reply must not reopen
    // the list that the player has closed.
    GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 3'600'000);
    stage.wait(2);
    stage.reply(levelRecords(records));
    EXPECT_EQ(openLevel(), 0);
}

TEST_F(Campaign, AChapterOpensByItsNameAndItsPlate)
{
    open();
    for (const char* sign : {"第2章 回声峡谷", "3/15"})
    {
        // Both rounds begin with an open list, the second because the sign of the first has opened
        // it. The plate reads 3/15 because CANYON has three of the stars of five levels.
        stage.tapTag(BACK);
        stage.wait(1);
        stage.tap(sign);
        stage.wait(1);
        EXPECT_EQ(openLevel(), NEXT) << sign;
    }
}

TEST_F(Campaign, ALockedTabHidesWhatLiesBelow)
{
    user->level = 4;
    open();
    stage.tapTag(BACK);
    stage.wait(1);
    const float way = stage.find("精英冒险")->toWorld({}).x - stage.find("第2章")->toWorld({}).x;
    auto* world = stage.find<ChapterMap>();
    // Moves the world so that the sign of chapter 2 lies exactly under the elite tab. The tap must
    // then reach the tab with its message and not the chapter behind it.
    world->setOffset(world->offset() + Vec2{way, 0});
    stage.tap("精英冒险");
    EXPECT_TRUE(stage.shows("通关普通冒险第1章")) << stage.texts();
}

// --- Battles

TEST_F(Campaign, ABattleThatDoesNotBeginLeavesNoTrace)
{
    open(RaidMap::createWithLevel(CANYON));
    stage.tap(fightButton(1));
    // The number is the level id in hexadecimal: 1CFEAA is 1900202, which is NEXT. The sweep below
    // ends in A9 and so names CANYON, the level still shown after the refusal.
    EXPECT_EQ(stage.sent(), "132: 00 1C FE AA");
    stage.refuse("xtts039x");
    EXPECT_EQ(user->raidLevelID, 0);

    stage.tapTag(BattleQuickly::SWEEP_ONCE);
    EXPECT_EQ(stage.sent(), "131: 00 1C FE A9 00 00 00 01") << "of the level that is shown";
    stage.reply(sweepResult({.rounds = {{}}}));
    EXPECT_EQ(user->getUserLevelMap()["1900201"]["levelBattleCount"].asInt(), 1);
}

TEST_F(Campaign, ABattleTakesItsToken)
{
    open();
    stage.tap(fightButton(1));
    // A reply that breaks off must leave the token unset and the button usable, so that the same
    // battle can be asked for again.
    stage.replyCutShort(battleAllowed(BATTLE_READY, "token"));
    EXPECT_EQ(user->battleToken, "");
    stage.tap(fightButton(1));
    stage.reply(battleAllowed(BATTLE_READY, "token"));
    EXPECT_EQ(user->battleToken, "token");
    EXPECT_EQ(user->raidLevelID, NEXT);
    EXPECT_TRUE(user->raidIsTopLevel);
    EXPECT_TRUE(BattleScene::getInstance());
}

// --- Sweeps

TEST_F(Campaign, ASweepIsAskedForOnlyWhereItCanBe)
{
    enum Outcome
    {
        ASKED,
        STARS,
        STAMINA,
        BATTLES,
        LOCKED
    };
    // The rows fix the order of the checks. Too few stars come before everything else. With
    // neither stamina nor battles left, a single sweep complains of stamina but several complain
    // of battles. CANYON needs 6 stamina, and that is enough to ask for ten rounds too; its 99
    // battles do not matter, while NIGHT stops at 3.
    const struct
    {
        int level, stars, stamina, battles;
        Outcome once, several;
        const char* lockedFeature = "";
    } cases[] = {
        {CANYON, 3, 6, 99, ASKED, ASKED},
        {CANYON, 2, 0, 0, STARS, STARS},
        {CANYON, 3, 5, 0, STAMINA, STAMINA},
        {NIGHT, 3, 100, 2, ASKED, ASKED},
        {NIGHT, 2, 0, 3, STARS, STARS},
        {NIGHT, 3, 0, 3, STAMINA, BATTLES},
        {NIGHT, 3, 100, 3, BATTLES, BATTLES},
        {CANYON, 3, 6, 0, LOCKED, ASKED, Feature::SWEEPS},
        {CANYON, 3, 6, 0, ASKED, LOCKED, Feature::SEVERAL_SWEEPS},
    };
    const ValueMap features = user->baseSystemOpenMap;
    for (const auto& c : cases)
        for (const bool several : {false, true})
        {
            SCOPED_TRACE(formatText("%d, %d stars, %d stamina, %d battles, several: %d", c.level, c.stars, c.stamina,
                                    c.battles, several));
            records[c.level] = {.stars = c.stars, .clearsToday = c.battles};
            user->stamina = c.stamina;
            // Starts again from the saved features, or the lock of one row would stay in force for
            // the next.
            user->baseSystemOpenMap = features;
            user->baseSystemOpenMap[c.lockedFeature] = {};
            open(RaidMap::createWithLevel(c.level));
            stage.tapTag(several ? BattleQuickly::SWEEP_SEVERAL : BattleQuickly::SWEEP_ONCE);
            const std::string sent = stage.sent();
            const Outcome outcome = several ? c.several : c.once;
            const int rounds = !several ? 1 : c.level == NIGHT ? 3 : 10;
            EXPECT_EQ(sent.starts_with("131:"), outcome == ASKED) << sent;
            if (outcome == ASKED)
            {
                // The number of rounds is the last byte, so ten end in 0A and three in 03.
                EXPECT_TRUE(sent.ends_with(formatText("%02X", rounds))) << sent;
            }
            EXPECT_EQ(stage.shows("三星通关"), outcome == STARS);
            EXPECT_EQ(sent.starts_with("106:"), outcome == STAMINA) << sent;
            EXPECT_EQ(sent.starts_with("134:"), outcome == BATTLES) << sent;
        }
}

TEST_F(Campaign, ASweepGivesWhatItBrings)
{
    records[NIGHT] = {.clearsToday = 1};
    open(RaidMap::createWithLevel(NIGHT));
    // Gold, level, exp and stamina are the totals after the sweep, while items are added: 2 + 1 of
    // 1122001 make 3. The 300 gold and 5 stamina among the rewards are already in the totals and
    // must not be counted again.
    const SweepResult result{
        .gold = 5000,
        .level = 21,
        .exp = 7,
        .stamina = 88,
        .rounds = {{.gold = 100, .exp = 6, .items = {{1122001, 2}}}, {.items = {{1122001, 1}, {MONEY_GOLD, 300}}}},
        .extras = {{1112001, 2}, {MONEY_STAMINA, 5}}};
    stage.tapTag(BattleQuickly::SWEEP_SEVERAL);
    stage.replyCutShort(sweepResult(result));
    EXPECT_EQ(user->level, 20);
    EXPECT_TRUE(stage.shows("2/3"));

    stage.tapTag(BattleQuickly::SWEEP_SEVERAL);
    stage.reply(sweepResult(result));
    EXPECT_EQ(user->gold, 5000) << "the total holds all of it";
    EXPECT_EQ(user->level, 21);
    EXPECT_EQ(user->stamina, 88);
    EXPECT_EQ(user->getItemNumberInBag(1122001), 3);
    EXPECT_EQ(user->getItemNumberInBag(1112001), 2);
    // Two of the three battles were left, and the two rounds used them.
    EXPECT_TRUE(stage.shows("0/3"));
    EXPECT_TRUE(stage.find<BattleQuickly>());
}

TEST_F(Campaign, ANewLevelOpensChaptersAndBringsMoreExperience)
{
    const int needed = user->getBaseRaidMap()[std::to_string(SECOND_CHAPTER)]["lv_limit"].asInt();
    const auto experience = [](int level) {
        const Value perPoint = user->getBaseTrainerExpMap()[std::to_string(level)]["strength_exp"];
        return std::to_string(
            int(user->getBaseLevelMap()[std::to_string(WOLF)]["strength"].asFloat() * perPoint.asFloat()));
    };
    user->level = needed - 1;
    // Keeps sweeps open at the lowered player level.
    user->baseSystemOpenMap[Feature::SWEEPS]["lv"] = 1;
    // Without this win the second chapter reads 0/15 as soon as it opens, which tells an open
    // chapter from a closed one.
    records.erase(CANYON);
    open(RaidMap::createWithLevel(WOLF));
    EXPECT_FALSE(stage.shows("0/15"));
    EXPECT_TRUE(stage.showsWhole(experience(needed - 1)));
    stage.tapTag(BattleQuickly::SWEEP_ONCE);
    stage.reply(sweepResult({.level = needed, .rounds = {{}}}));
    EXPECT_TRUE(stage.shows("0/15")) << stage.texts();
    EXPECT_TRUE(stage.showsWhole(experience(needed)));
}

// --- The guide

TEST_F(Campaign, TheGuideStartsALevel)
{
    guideTo(WOLF, 4);
    open();
    stage.tap(fightButton(4));
    EXPECT_EQ(stage.sent(), "132: 00 1C FE 49");
    // The step is over once the battle has been asked for, before any reply.
    EXPECT_FALSE(tutorial->isActive());
}

TEST_F(Campaign, TheGuideWaitsWhileEliteLevelsAreClosed)
{
    records[NIGHT] = {};
    guideTo(NIGHT, 0);
    user->level = 4;
    open();
    EXPECT_EQ(openLevel(), WOLF);
    EXPECT_FALSE(stage.find(BlockLayer::TAG));
    EXPECT_FALSE(stage.shows("通关普通冒险第1章")) << "nobody has asked";
    stage.find<RaidMap>()->checkTutorial(); // as after a sweep
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "it points at another level";
}

TEST_F(Campaign, TheGuideLeavesTheMapAloneUntilItsLevelIsOpen)
{
    guideTo(NEXT + 1, 2);
    open();
    EXPECT_EQ(openLevel(), NEXT);
    stage.tapTag(BACK);
    stage.wait(1);
    EXPECT_FALSE(stage.shows("2-1"));

    // Winning NEXT opens the level the guide waits for, and the step that was kept back now takes
    // effect.
    records[NEXT] = {};
    open();
    stage.tap(fightButton(2));
    EXPECT_EQ(stage.sent(), "132: 00 1C FE AB");
}
