/*
 * Tests both kinds of red packets in a guild: those from the game, and those members send each
 * other. The fixture opens the screen and takes its request 256, and each test supplies the list.
 * A tap on a packet either takes a share, asks who took one, or is turned down without a message,
 * and the tests tell these apart by what was sent.
 */
#include "guild/GongHuiHBLayer.h"
#include "Stage.h"
#include "guild/RedPackets.h"
#include "items/ItemGetEffect.h"
#include "local/replies/GuildActivities.h"

#include <gtest/gtest.h>

namespace
{
class RedPackets : public testing::Test
{
protected:
    RedPackets()
    {
        user->diamond = 100;
        // The starting amounts matter below: a share of 7 has to make 12 refine stones.
        user->refineStone = 5;
        stage.show(GongHuiHBLayer::create());
        EXPECT_EQ(stage.sent(), "256");
    }

    void confirm()
    {
        stage.wait(1);
        stage.tap("确定");
        stage.tick();
    }

    Stage stage;
};

// One packet is untouched, one has an amount that must stay hidden, and one is empty. The tests
// find them by their texts, "6/6", "999" and "Ann", so these must stay unique.
const std::vector<SystemPacket> FROM_GAME{{.content = 3, .amount = 40, .left = 6, .shares = 6},
                                          {.content = 9, .amount = 999, .left = 9, .shares = 9},
                                          {.content = 1, .amount = 30'000, .left = 0, .shares = 8, .name = "Ann"}};
}

TEST_F(RedPackets, AShareOfTheGamesPacketsIsTakenOnce)
{
    stage.reply(systemPackets(1, FROM_GAME));
    EXPECT_FALSE(stage.shows("999")) << "nobody knows what is in it";
    stage.tap("Ann");
    EXPECT_EQ(stage.sent(), "") << "nothing is left";

    stage.tap("6/6");
    EXPECT_EQ(stage.sent(), "257: 03");
    stage.reply(systemShare(7, {.amount = 33, .left = 5, .name = "Bo"}));
    // 5 and the share of 7. The 33 in the reply is what remains of the packet's 40.
    EXPECT_EQ(user->refineStone, 12);
    stage.wait(1);
    EXPECT_TRUE(stage.find<ItemGetEffect>());
    confirm();
    // The same packet, now at 5/6, asks for its details with 258, since the player already has a
    // share.
    stage.tap("5/6");
    EXPECT_EQ(stage.sent(), "258: 03");
    stage.reply(packetShares(GUILD_PACKET_DETAILS, {{.name = "Ann", .amount = 3}, {.name = "Bo#100001", .amount = 7}}));
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows("Bo#100001 抢到了7洗炼石"));
    EXPECT_TRUE(stage.shows("手气最佳"));
}

TEST_F(RedPackets, SendingTakesDiamondsAndGivesRewards)
{
    // Two of the day's three packets are sent, which leaves the 1/3 read below.
    stage.reply(systemPackets(2, FROM_GAME));
    stage.tap("发红包");
    EXPECT_TRUE(stage.shows("1/3"));
    stage.tapTag(GOLD_PACKET);
    stage.tapTag(2);
    EXPECT_TRUE(stage.shows("VIP3以上才能发送这种红包"));
    // The VIP level is checked before the diamonds, so the second complaint appears only once the
    // first is met.
    user->vipLevel = 3;
    stage.tapTag(2);
    EXPECT_TRUE(stage.shows("钻石不足"));
    EXPECT_EQ(stage.sent(), "");

    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "260: 00 00 00 01");
    // A refusal costs nothing, and the same tap may be tried again.
    stage.refuse("ghjm119");
    stage.tapTag(1);
    stage.reply(acceptedReply(GUILD_PACKET_SEND));
    EXPECT_EQ(user->diamond, 50);
    EXPECT_EQ(user->guildCoin, 50);
    confirm();
    EXPECT_TRUE(stage.shows("0/3"));
    stage.forgetSent();
    stage.tapTag(GOLD_PACKET);
    stage.tapTag(1);
    EXPECT_TRUE(stage.shows("今日发红包次数已用完"));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(RedPackets, MembersPacketsThatCanBeGrabbedComeFirst)
{
    stage.reply(systemPackets(0, FROM_GAME));
    stage.tap("抢红包");
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.shows("Ann")) << "the tab before it stays";
    stage.forgetSent();
    stage.tap("抢红包");
    EXPECT_EQ(stage.sent(), "259");

    // The limit is read from the table, so exactly one grab is left whatever it says.
    const int most = user->getBaseVipMap()["0"]["red_packet_times"].asInt();
    stage.reply(memberPackets(most - 1, {500, 0, 0},
                              {{.id = 1, .type = 6, .sender = "Taken", .left = 3, .isTaken = true},
                               {.id = 2, .type = 77, .sender = "Gone", .left = 0},
                               {.id = 3, .type = 4, .sender = "Cy", .left = 3},
                               {.id = 4, .type = 1, .sender = "Di", .left = 9}}));
    const auto height = [this](const char* sender) { return stage.find(sender)->toWorld({}).y; };
    // A larger y is higher up. Di comes last in the reply but can be grabbed, so it must stand
    // above Taken, which comes first.
    EXPECT_GT(height("Di"), height("Taken"));
    stage.tap("Cy");
    EXPECT_EQ(stage.sent(), "261: 00 00 00 03");
    stage.reply(memberShare(15, 2));
    EXPECT_EQ(user->diamond, 115);
    confirm();
    EXPECT_TRUE(stage.shows("钻石：15"));
    EXPECT_TRUE(stage.shows("2/15"));

    stage.tap("Di");
    EXPECT_TRUE(stage.shows("今日抢红包次数已用完"));
    EXPECT_EQ(stage.sent(), "");
    // The limit stops new grabs, not a look at a packet already taken.
    stage.tap("Cy");
    EXPECT_EQ(stage.sent(), "262: 00 00 00 03");
    stage.reply(packetShares(GUILD_RUSH_DETAILS, {{.name = "Ann", .amount = 3}}));
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows("Ann 抢到了3钻石"));
}
