/*
 * Tests the guild's training pool, where pets gather experience in numbered places. The fixture
 * opens the screen and takes its first request, 267; each test then answers with a pool of its
 * own, taps, and compares the next message and the player's record.
 */
#include "guild/GongHuiGJLayer.h"
#include "Stage.h"
#include "guild/GJPetListLayer.h"
#include "guild/TrainingSlots.h"
#include "local/replies/GuildActivities.h"

#include <gtest/gtest.h>

namespace
{
constexpr int WHALE = 1000002, BEAR = 1000004;
constexpr int CHOOSE = 3; // on a pet

class TrainingPool : public testing::Test
{
protected:
    // At level 30 place 3 can be bought and place 4 can not, and 100 diamonds are just the price.
    TrainingPool()
    {
        user->level = 30;
        user->diamond = 100;
        stage.givePet(std::to_string(WHALE));
        stage.givePet(std::to_string(BEAR));
        stage.show(GongHuiGJLayer::create());
        EXPECT_EQ(stage.sent(), "267");
    }

    void tapPlace(int number) // from 1 on
    {
        // Places are tagged in a row, so number 1 is FIRST_PLACE itself.
        stage.tap(stage.find(TrainingSlots::FIRST_PLACE + number - 1)->child(TrainingSlots::ICON));
    }
    static int expOf(int pet) { return user->getUserPetsMap()[std::to_string(pet)]["petExp"].asInt(); }

    Stage stage;
};
}

TEST_F(TrainingPool, APetGathersExperienceUntilItIsCollectedOrReplaced)
{
    stage.reply(trainingPool(0, {{1, WHALE, 0}, {2, 0, 0}}, {}));
    stage.tap("一键领取");
    EXPECT_TRUE(stage.shows("还没有可以领取的经验"));
    EXPECT_EQ(stage.sent(), "");

    tapPlace(1);
    EXPECT_FALSE(stage.find(WHALE)) << "it is there already";
    stage.tap(stage.find(BEAR)->child(CHOOSE));
    // Place 1, then the bear's id: 1000004 is hex 0F4244. The reply's 3 goes to the whale that had
    // to leave.
    EXPECT_EQ(stage.sent(), "271: 00 00 00 01 00 0F 42 44");
    stage.reply(trainingPet(3));
    EXPECT_EQ(expOf(WHALE), 3);
    EXPECT_FALSE(stage.find<GJPetListLayer>());

    stage.show(GongHuiGJLayer::create());
    stage.reply(trainingPool(0, {{1, BEAR, 4}}, {}));
    stage.forgetSent();
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "270");
    // A reply that breaks off gives nothing, and collecting must be possible again.
    stage.replyCutShort(trainingGains({{1, BEAR, 4}}));
    EXPECT_EQ(expOf(BEAR), 0);
    stage.tap("一键领取");
    stage.reply(trainingGains({{1, BEAR, 4}}));
    EXPECT_EQ(expOf(BEAR), 4);
    EXPECT_TRUE(stage.shows("获得4经验"));
}

TEST_F(TrainingPool, APlaceOpensForDiamondsFromItsLevelOn)
{
    stage.reply(trainingPool(0, {{1, 0, 0}, {2, 0, 0}}, {}));
    tapPlace(4);
    EXPECT_TRUE(stage.shows("等级不足"));
    tapPlace(3);
    stage.wait(0.5f);
    // One diamond short. The question stays open, so the second tap needs no new one.
    user->diamond = 99;
    stage.tap("确定");
    EXPECT_TRUE(stage.shows("钻石不足"));
    user->diamond = 100;
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "268: 00 00 00 03");
    stage.reply(trainingOpened(0));
    EXPECT_EQ(user->diamond, 0);
    tapPlace(3);
    EXPECT_TRUE(stage.find<GJPetListLayer>());
}

TEST_F(TrainingPool, HelpIsCounted)
{
    // Two helps are used already, so one more reaches the day's limit.
    stage.reply(trainingPool(2, {}, {{{.id = 7, .name = "Ann"}, false, true}, {{.id = 8, .name = "Bo"}, false, true}}));
    stage.tap("互助");
    stage.tap("帮助");
    const std::string first = stage.sent();
    // The last digit is left open, so the test accepts Ann's 7 as well as Bo's 8.
    EXPECT_TRUE(first.starts_with("269: 00 00 00 00 00 00 00 0")) << first;
    stage.reply(trainingHelped(false));
    EXPECT_TRUE(stage.shows("帮助成功"));
    stage.tap("帮助");
    EXPECT_TRUE(stage.shows("今日次数已用完"));
    EXPECT_EQ(stage.sent(), "");
}
