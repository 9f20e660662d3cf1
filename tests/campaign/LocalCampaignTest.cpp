/*
 * Plays sweeps, star boxes and a battle against the local server, starting from the save
 * "veteran". Requests are answered over several ticks, so each step waits with tickUntil or goes
 * through ask and refusalOf. One test compares what the client has counted with what a second
 * login brings; the other sends requests directly, past the checks of the map, to see which ones
 * the server itself turns down.
 */
#include "LocalGame.h"
#include "battle/BattleToken.h"
#include "campaign/BattleQuickly.h"
#include "campaign/RaidMap.h"
#include "campaign/RaidStarAward.h"
#include "items/ItemGetEffect.h"

// What the map counts by itself, and what the server remembers.
namespace
{
constexpr int WOLF = 1900105, NIGHT = 1910101; // won with all stars
constexpr int CHAPTER = 1800001;

class LocalCampaign : public LocalGame
{
protected:
    LocalCampaign() : LocalGame("veteran") {}
    void SetUp() override
    {
        LocalGame::SetUp();
        logIn();
    }

    RaidMap* open(int level)
    {
        auto* map = stage.show(RaidMap::createWithLevel(level));
        // A level can be pressed only after the cells are there and the buttons are enabled, so
        // both are awaited.
        EXPECT_TRUE(TestServer::tickUntil([&] { return map->levelCell(0) && map->buttonsEnabled; }));
        return map;
    }
    template <class Popup> bool opens()
    {
        return TestServer::tickUntil([this] { return stage.find<Popup>() != nullptr; });
    }

    // Puts everything into one text, so a failed comparison shows at once which item, level or box
    // differs.
    static std::string owned()
    {
        std::string all = formatText("level %d %d, stamina %d, gold %d, diamonds %d", user->level, user->exp,
                                     user->stamina, user->gold, user->diamond);
        for (const auto& [id, item] : user->getUserItemMap())
            all += formatText("\n%s: %d", id, item["itemCount"].asInt());
        for (const auto& [id, level] : user->getUserLevelMap())
            all += formatText("\nlevel %s: %d", id, level["levelBattleCount"].asInt());
        for (const auto& [chapter, boxes] : user->chapterStarMap)
            all += formatText("\nboxes %d: %d", chapter, boxes.asInt());
        return all;
    }
};
}

TEST_F(LocalCampaign, RemembersSweepsAndBoxes)
{
    for (const int level : {WOLF, NIGHT})
    {
        open(level)->press(BattleQuickly::SWEEP_SEVERAL);
        ASSERT_TRUE(opens<BattleQuickly>()) << stage.texts();
    }
    EXPECT_EQ(user->getUserLevelMap()[std::to_string(NIGHT)]["levelBattleCount"].asInt(), 3);

    stage.show(make<BaseLayer>())->openPopup(RaidStarAward::create(RAID_NORMAL));
    stage.find<RaidStarAward>()->press(CHAPTER);
    ASSERT_TRUE(opens<ItemGetEffect>()) << stage.texts();

    // Taken before the second login, which fills the player from the server's memory. The
    // ItemGetEffect awaited above shows that the reply for the boxes has arrived by then.
    const std::string counted = owned();
    screen = stage.show(LocalScreen::create());
    logIn();
    EXPECT_EQ(owned(), counted);
}

TEST_F(LocalCampaign, GivesNothingTwiceAndNothingForFree)
{
    EXPECT_NE(refusalOf([] { message->sendBattleQuickly(1900104, 1); }), "") << "two stars";
    EXPECT_NE(refusalOf([] { message->sendBattleQuickly(1900204, 1); }), "") << "never won";
    // Asking for 10 is accepted but uses up the three battles of the day, so the single sweep
    // after it is refused. The order of these two lines matters.
    EXPECT_EQ(refusalOf([] { message->sendBattleQuickly(NIGHT, 10); }), "");
    EXPECT_NE(refusalOf([] { message->sendBattleQuickly(NIGHT, 1); }), "") << "three times a day";
    EXPECT_EQ(refusalOf([] { message->sendRaidAwardBox(CHAPTER); }), "");
    EXPECT_NE(refusalOf([] { message->sendRaidAwardBox(CHAPTER); }), "");

    Package allowed = ask([] { message->sendBattleReady(WOLF); });
    EXPECT_TRUE(takeBattleToken(allowed));
    // The battle is reported with one star only. The three stars won earlier must remain, or the
    // sweep on the next line would be refused.
    EXPECT_EQ(refusalOf([] { message->sendBattleFinish(WOLF, 1); }), "");
    EXPECT_EQ(refusalOf([] { message->sendBattleQuickly(WOLF, 1); }), "") << "a better victory counts";
}
