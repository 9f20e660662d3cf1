/*
 * Checks the popup that plays back the rounds of a sweep, and the reading of a sweep from a
 * package. The popup is opened over a Map that only records the tag of the button it is told
 * about, so the test sees what the popup passes on. Time is moved by hand with the stage, which
 * shows when the list is still running and when it has ended.
 */
#include "campaign/BattleQuickly.h"
#include "Stage.h"
#include "city/UserLvUpdata.h"

#include <gtest/gtest.h>

namespace
{
constexpr int ORE = 1122001;
constexpr int HEAD = 10; // bytes of a package

class Map : public BaseLayer
{
public:
    void clickButton(Node* sender) override { pressed = sender->tag(); }
    int pressed = 0;
};

class SweepResults : public testing::Test
{
protected:
    BattleQuickly* open(int rounds, const BattleQuickly::Occasion& occasion)
    {
        // Items are pairs of id and number. Ten rounds with 2 ore each and 5 more in the extras
        // make the 25 that the first test expects.
        Sweep sweep{.extras = {ORE, 5}};
        for (int i = 0; i < rounds; ++i)
            sweep.rounds.push_back({.gold = 1200, .exp = 60, .items = {ORE, 2, 1112001, 1}});
        map->openPopup(BattleQuickly::create(sweep, occasion));
        stage.tick();
        return stage.find<BattleQuickly>();
    }

    // Has to be declared before map, whose initializer already uses it.
    Stage stage;
    Map* map = stage.show(make<Map>());
};
}

TEST_F(SweepResults, EndByThemselvesAndTellWhatWasSought)
{
    user->targetItemID = ORE;
    const BattleQuickly* results = open(10, {.several = true, .levelID = 1900101});
    // Pressed while the rounds are still appearing, the button must not cut the list short: 8
    // seconds later the total is still missing.
    stage.tap("扫荡十次");
    stage.wait(8);
    EXPECT_FALSE(results->buttonsEnabled);
    EXPECT_FALSE(stage.shows("共获得"));
    stage.wait(2);
    EXPECT_TRUE(stage.shows("共获得25个"));

    stage.tap("扫荡十次");
    EXPECT_EQ(map->pressed, BattleQuickly::SWEEP_SEVERAL);
    EXPECT_FALSE(stage.find<BattleQuickly>());
    EXPECT_TRUE(map->buttonsEnabled);
    EXPECT_EQ(user->targetItemID, -1);
}

TEST_F(SweepResults, ATapSkipsToTheEndAndTheNewLevel)
{
    open(1, {.levelID = 1900101, .levelBefore = 19});
    stage.wait(1);
    EXPECT_FALSE(stage.find<UserLvUpdata>());
    stage.tap(Vec2{600, 300});
    stage.tick();
    EXPECT_TRUE(stage.find<UserLvUpdata>());
}

TEST(Sweep, IsReadRoundByRound)
{
    const Stage stage;
    Package written(BATTLE_QUICKLY);
    // Each round is gold, experience and rewards, and the extras follow after the list. The ore
    // adds up to 3 + 3 + 4 = 10.
    putList(written, std::vector{100, 200}, [&](int gold) {
        written.putInt(gold);
        written.putInt(60);
        putRewards(written, {{ORE, 3}});
    });
    putRewards(written, {{ORE, 4}});
    Package reply(BATTLE_QUICKLY, written.getBuf().substr(HEAD));
    const Sweep sweep = readSweep(reply);
    EXPECT_TRUE(reply.complete());
    EXPECT_EQ(sweep.rounds.at(1).gold, 200);
    EXPECT_EQ(countInSweep(sweep, ORE), 10);
}
