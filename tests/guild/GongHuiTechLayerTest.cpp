/*
 * Donates to the guild's research and checks what the pages make of the answer. The constructor
 * opens the screen and consumes its request 254, so a test has to begin with the reply to it. VIP
 * level, money and the day's count are checked before a donation is sent; level, progress and
 * coins then come from the reply.
 */
#include "guild/GongHuiTechLayer.h"
#include "Stage.h"
#include "engine/scene/Stagehand.h"
#include "guild/DonationDialog.h"
#include "local/replies/GuildActivities.h"

#include <gtest/gtest.h>

namespace
{
enum Card
{
    GOLD = DonationDialog::CARDS,
    DIAMONDS,
    BEST
};
constexpr int EXPLORING = 2; // in the laboratory

class Research : public testing::Test
{
protected:
    Research()
    {
        user->guildState = 3;
        user->gold = 10'000; // a donation costs that much
        user->diamond = 49;  // and one less than the next kind
        stage.show(GongHuiTechLayer::create());
        EXPECT_EQ(stage.sent(), "254");
    }

    Stage stage;
};
}

TEST_F(Research, EachDonationIsCheckedBeforeItIsSent)
{
    stage.reply(guildTech(6, 4, {{3, 40}}));
    EXPECT_TRUE(stage.shows("40/2500"));
    stage.tap("捐献");
    stage.tapTag(DIAMONDS);
    EXPECT_TRUE(stage.shows("VIP1以上才能使用钻石捐献"));
    user->vipLevel = 1;
    stage.tapTag(DIAMONDS);
    EXPECT_TRUE(stage.shows("货币不足"));
    stage.tapTag(BEST);
    EXPECT_TRUE(stage.shows("VIP7以上才能使用至尊捐献"));
    EXPECT_EQ(stage.sent(), "");

    stage.tapTag(GOLD);
    EXPECT_EQ(stage.sent(), "255: 01 01");
    stage.refuse("xtts020");
    stage.tapTag(GOLD);
    // Read in full, this would set the gold to 0 and the level to 4; cut short, it must change
    // neither.
    stage.replyCutShort(techDonated(MONEY_GOLD, 0, 80, {4, 0}));
    EXPECT_EQ(user->gold, 10'000);
    EXPECT_EQ(user->guildState, 3);

    stage.tapTag(GOLD);
    // The gold is still 10'000 afterwards, so the next donation can fail for the day's count but
    // not for want of money.
    stage.reply(techDonated(MONEY_GOLD, 10'000, 80, {4, 12}));
    EXPECT_EQ(user->guildCoin, 80);
    EXPECT_EQ(user->guildState, 4);
    EXPECT_TRUE(stage.shows("12/4500"));
    stage.forgetSent();
    stage.tapTag(GOLD);
    EXPECT_TRUE(stage.shows("今日捐献次数已用完"));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Research, APageShowsWhatTheNextLevelGives)
{
    // A pair is a level and the progress in it. {10, 0} is the top and has nothing to follow its
    // +10%, while {1, 20} shows +1 and the +2 of the next level.
    stage.reply(guildTech(6, 0, {{3, 40}, {10, 0}, {1, 20}, {}, {}, {2, 0}}));
    stage.tap(stage.find<GongHuiTechLayer>()->toWorld({568, 400})); // the first entry
    EXPECT_TRUE(stage.shows("训练池经验+10%"));
    EXPECT_FALSE(stage.shows("训练池经验+11%")) << "that is the highest level";
    EXPECT_TRUE(stage.shows("副本公会币+1"));
    EXPECT_TRUE(stage.shows("副本公会币+2"));

    stage.tapTag(DONATE_TO);
    EXPECT_FALSE(stage.find<DonationDialog>()) << "it is still to come";
    stage.tapTag(DONATE_TO + EXPLORING);
    stage.tapTag(GOLD);
    // EXPLORING is 2 and goes out as 3, because the request counts entries from 1; the 01 behind
    // it is the gold card.
    EXPECT_EQ(stage.sent(), "255: 03 01");
    stage.reply(techDonated(MONEY_GOLD, 0, 20, {2, 0}));
    // The entry rose from 1 to 2, which must not be taken for the level of the guild.
    EXPECT_EQ(user->guildState, 3);
    EXPECT_TRUE(stage.shows("副本公会币+3")) << "on the page below";
    EXPECT_TRUE(Stagehand::inFront(*stage.find<DonationDialog>(), *stage.find(LABORATORY))) << "which stays below";
}
