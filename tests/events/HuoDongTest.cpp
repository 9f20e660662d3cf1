/*
 * Tests the activity screen against replies made up by the test. A test opens the screen, which
 * asks with order 320, answers with an ActivityReport of what is running and taken, then taps
 * nodes by tag and compares the requests in hex. Tabs carry the activity's id as their tag, and
 * buttons in a list carry a place or a level. The state lives in the global user and in the server
 * time, both set before the screen is opened.
 */
#include "events/HuoDong.h"
#include "RedDot.h"
#include "Stage.h"
#include "events/Recharge.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Activities.h"
#include "player/GlobalSchedule.h"
#include "player/Report.h"
#include "player/UDIDHelpertql.h"
#include "ui/CountDown.h"

#include <gtest/gtest.h>

namespace
{
// A card's button is tagged 1000 plus the card's id: 1025 is card 25, which travels as hex 19, and
// 1088 is card 88, hex 58.
constexpr int CLAIM_STAMINA = 30, BUY_FUND = 31, CARD_25 = 1025, CARD_88 = 1088;
constexpr int STAMINA = 10000, CARDS = 10001, FUND = 10002;
// Ids as the server knows them, used for the tab's tag and in requests: 101 goes out as hex 65,
// 103 as hex 67.
constexpr int GOALS = 101, POSTER = 102, EXCHANGES = 103, SPECIAL = 104;
constexpr int SWEET = 1112003, STAR_PIECES = 1137002, KEY = 1116001;

class ActivityScreen : public testing::Test
{
protected:
    ActivityScreen()
    {
        GlobalSchedule::start();
        // The server's time is put level with the test's clock. A test that moves one has to move
        // the other, as the poster's does.
        GlobalSchedule::setServerTime(Clock::now());
        user->serverOpenTime = Clock::now();
    }
    HuoDong* open(const ActivityReport& report, const std::vector<int>& others = {})
    {
        HuoDong* screen = HuoDong::create();
        hub->openScreen(screen);
        EXPECT_EQ(stage.sent(), "320");
        stage.reply(activityReport(report, others));
        return screen;
    }
    // Of the tabs, from the top down.
    std::vector<int> tabs() const
    {
        std::vector<int> list;
        // Tabs are the tagged siblings of the stamina tab, so that tab has to be on the screen;
        // children without a tag are passed over.
        for (const Ref<Node>& tab : stage.find(STAMINA)->parent()->children())
            if (tab->tag() != NO_TAG)
                list.push_back(tab->tag());
        return list;
    }
    void takeRewards()
    {
        // A failed ASSERT leaves just this helper; the test that called it goes on.
        ASSERT_TRUE(stage.find<ItemGetEffect>());
        stage.wait(1);
        stage.tap("确定");
        stage.forgetSent();
    }

    Stage stage;
    BaseLayer* hub = stage.show(make<BaseLayer>());
};
}

TEST_F(ActivityScreen, ListsWhatRunsTheLatestFirst)
{
    constexpr int UNKNOWN = 48;
    open({.running = {{GOALS, {}}, {EXCHANGES, {}}, {UNKNOWN, {}}}}, {POSTER});
    // The three fixed tabs come first, then 103 before 101. Activity 48, which the game doesn't
    // know, gets no tab, and neither does the poster, which is passed apart from the running ones.
    EXPECT_EQ(tabs(), (std::vector{STAMINA, CARDS, FUND, EXCHANGES, GOALS}));
}

TEST_F(ActivityScreen, DropsAFundThatHasPaidAll)
{
    ActivityReport report{.hasFund = true};
    // Takes the levels from the game's own table, so "all paid" stays true if levels are added to
    // it.
    for (const auto& [level, row] : user->getBaseJiJinRewardMap())
        report.fundLevels.insert(StrToInt(level));
    open(report);
    EXPECT_EQ(tabs(), (std::vector{STAMINA, CARDS}));
}

TEST_F(ActivityScreen, NamesTheHoursOfTheNextStaminaGift)
{
    const struct
    {
        int hour;
        const char* hours;
    } cases[] = {
        {9, "每天12点至14点开放"}, {13, "每天12点至14点开放"}, {14, "每天18点至20点开放"}, {23, "每天12点至14点开放"}};
    constexpr int64_t HOUR = 3'600'000, MIDNIGHT = 1'699'977'600'000; // at UTC+8
    for (const auto& [hour, hours] : cases)
    {
        GlobalSchedule::setServerTime(MIDNIGHT + hour * HOUR);
        open({});
        EXPECT_TRUE(stage.shows(hours)) << hour;
        EXPECT_TRUE(stage.shows("未开启"));
        EXPECT_FALSE(stage.find(CLAIM_STAMINA));
    }
}

TEST_F(ActivityScreen, GivesStaminaOnce)
{
    user->setSyncRedTipsMap(Report::STAMINA_GIFT, true);
    open({.stamina = ClaimState::CLAIMABLE});
    EXPECT_TRUE(hasDot(STAMINA));
    stage.tapTag(CLAIM_STAMINA);
    EXPECT_EQ(stage.sent(), "323");
    // 163 is the new total, not an addition.
    stage.reply(staminaTaken(163, Clock::now()));
    EXPECT_EQ(user->stamina, 163);
    EXPECT_FALSE(hasDot(STAMINA));
    takeRewards();
    // Leaving the tab and coming back builds the page anew, which shows that the claim was kept
    // and not just drawn.
    stage.tapTag(CARDS);
    stage.tapTag(STAMINA);
    EXPECT_TRUE(stage.shows("已领取"));
    EXPECT_FALSE(stage.find(CLAIM_STAMINA));
}

TEST_F(ActivityScreen, AMonthCardPaysOnceADay)
{
    user->diamond = 50;
    user->setSyncRedTipsMap(Report::MONTH_CARDS, true);
    constexpr int UNKNOWN = 30;
    // Puts a word in the language table for the number 100; its appearance on the page shows that
    // amounts are looked up there.
    user->baseLanguageMap["100"] = "一百";
    // A card has its days left and whether it pays today. Card 30 is unknown to the game: it could
    // still pay at the end, yet must not keep the dot lit.
    open({.cards = {{25, {3, true}}, {88, {1, true}}, {UNKNOWN, {5, true}}}});
    stage.tapTag(CARDS);
    EXPECT_TRUE(stage.shows("一百"));
    stage.tapTag(CARD_88);
    EXPECT_EQ(stage.sent(), "326: 00 00 00 58");
    stage.reply(numberReply(ACTIVITY_MONTH_CARD_GET, 150));
    EXPECT_EQ(user->diamond, 150);
    EXPECT_TRUE(hasDot(CARDS)) << "the other one still pays";
    takeRewards();
    stage.tapTag(CARD_25);
    stage.reply(numberReply(ACTIVITY_MONTH_CARD_GET, 250));
    takeRewards();
    EXPECT_FALSE(hasDot(CARDS));
    // Card 25 began with 3 days and has paid one. Another tap today sends nothing, while card 88,
    // with no day left, leads to the recharge screen instead.
    EXPECT_TRUE(stage.shows("还可领取2天"));
    stage.tapTag(CARD_25);
    EXPECT_EQ(stage.sent(), "");

    stage.tapTag(CARD_88); // that was its last day
    EXPECT_TRUE(stage.find<Recharge>());
    EXPECT_FALSE(stage.find<HuoDong>()) << "it would know nothing of a new card";
    EXPECT_EQ(hub->childCount(), 1);
}

TEST_F(ActivityScreen, TheFundIsForVips)
{
    user->diamond = 2000;
    user->level = 20;
    user->vipLevel = 2;
    open({});
    stage.tapTag(FUND);
    // Without the fund the first row, level 10, stays in view although it is reached; once the
    // fund is bought, the next unreached one, 25, is seen as "20/25".
    EXPECT_TRUE(stage.shows("20/10")) << "nothing to take without the fund";
    stage.tapTag(BUY_FUND);
    EXPECT_TRUE(stage.shows("VIP3及以上才能购买"));
    EXPECT_EQ(stage.sent(), "");

    // Raised while the page is open: the VIP level is checked at the tap.
    user->vipLevel = 3;
    stage.tapTag(BUY_FUND);
    EXPECT_EQ(stage.sent(), "324");
    stage.reply(numberReply(ACTIVITY_FUND_BUY, 1000));
    EXPECT_TRUE(stage.shows("购买成功"));
    EXPECT_TRUE(stage.shows("20/25"));
    // Rows of the fund are tagged with their level, and the request carries that level: 20 is hex
    // 14.
    stage.tapTag(20);
    EXPECT_EQ(stage.sent(), "325: 00 00 00 14") << "the level counts as reached";
    stage.reply(numberReply(ACTIVITY_FUND_GET, 1400));
    EXPECT_EQ(user->diamond, 1400);
    takeRewards();
    stage.tapTag(CARDS);
    stage.tapTag(FUND);
    stage.tapTag(20);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(ActivityScreen, GoalsArePaidWhenReached)
{
    user->level = 16;
    open({.trialFloor = 10, .running = {{GOALS, {.taken = {1}}}}});
    EXPECT_TRUE(hasDot(GOALS));
    stage.tapTag(GOALS);
    EXPECT_TRUE(stage.shows("16/20"));
    // Tag 1 is the second row, which is goal 2 in the request.
    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "321: 00 00 00 65 00 00 00 02");
    const int before = user->diamond;
    stage.reply(rewardReply(ACTIVITY_ITEM_GET, {{MONEY_DIAMOND, 150}, {SWEET, 2}}));
    EXPECT_EQ(user->diamond, before + 150);
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 2);
    EXPECT_TRUE(hasDot(GOALS)) << "the tower's floor was reached, too";
    takeRewards();
    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(ActivityScreen, AListOpensAtTheFirstRewardThatCanBeTaken)
{
    // With goals 1 to 3 taken the list has to open at the fourth, tagged 3; the fund, taken up to
    // 45, has to open at 50. Rows out of view could not be tapped.
    user->level = 55;
    open({.trialFloor = 10,
          .running = {{GOALS, {.taken = {1, 2, 3}}}},
          .hasFund = true,
          .fundLevels = {10, 15, 20, 25, 30, 35, 40, 45}});
    stage.tapTag(GOALS);
    stage.tapTag(3);
    EXPECT_EQ(stage.sent(), "321: 00 00 00 65 00 00 00 04");
    stage.refuse("xtts001");

    stage.tapTag(FUND);
    stage.tapTag(50);
    EXPECT_EQ(stage.sent(), "325: 00 00 00 32");
    stage.reply(numberReply(ACTIVITY_FUND_GET, 1000));
    takeRewards();
    stage.tapTag(55);
    EXPECT_EQ(stage.sent(), "325: 00 00 00 37") << "still in sight";
}

TEST_F(ActivityScreen, AsksTheServerForWhatItCounts)
{
    open({.running = {{SPECIAL, {.counts = {{3, 310}}}}}});
    stage.tapTag(SPECIAL);
    EXPECT_TRUE(stage.shows("310/980"));
    EXPECT_TRUE(stage.showsWhole("0/1")) << "has a card or not";
    EXPECT_TRUE(stage.shows("限时"));
}

TEST_F(ActivityScreen, ExchangesWhatThePlayerHas)
{
    stage.giveItem(STAR_PIECES, 9);
    // A state that gives a list of goals its "limited time" label must not do so for exchanges.
    user->baseHuoDongData[IntToStr(EXCHANGES)]["state"] = 2;
    open({.running = {{EXCHANGES, {}}}});
    stage.tapTag(EXCHANGES);
    EXPECT_FALSE(stage.shows("限时")) << "that is for goals";
    stage.tapTag(0);
    EXPECT_TRUE(stage.shows("所需道具不足"));
    EXPECT_EQ(stage.sent(), "");
    stage.giveItem(STAR_PIECES, 12);
    stage.tapTag(0);
    EXPECT_EQ(stage.sent(), "322: 00 00 00 67 00 00 00 01");
    stage.reply(rewardReply(ACTIVITY_ITEM_EXCHANGE, {{KEY, 1}}));
    // The reply names just the key that is gained; the game takes off the price itself, which
    // leaves 2 pieces.
    EXPECT_EQ(user->getItemNumberInBag(STAR_PIECES), 2);
    EXPECT_EQ(user->getItemNumberInBag(KEY), 1);
}

TEST_F(ActivityScreen, APosterIsNewsUntilItIsRead)
{
    // Whether a poster is unread is kept on the device, under a key that ends in the activity's
    // id. It is set here because a poster already read would show no dot.
    UDIDHelpertql::saveDataForBool("KEY_LOCAL_USER_HUODONG_SHOW_TIPS102", true);
    HuoDong* screen = open({.running = {{POSTER, {}}}});
    EXPECT_TRUE(hasDot(POSTER));
    stage.tapTag(POSTER);
    EXPECT_FALSE(hasDot(POSTER));
    EXPECT_TRUE(stage.shows("截止11月22日 05:00"));
    // Eight days on, past the end shown above; the next tick must change the text on the open
    // page.
    Clock::advance(8 * 86'400'000ll);
    GlobalSchedule::setServerTime(Clock::now());
    stage.tick();
    EXPECT_TRUE(stage.shows("活动已结束"));
    screen->close();
    open({.running = {{POSTER, {}}}});
    EXPECT_FALSE(hasDot(POSTER));
}

TEST_F(ActivityScreen, ARefusalChangesNothing)
{
    user->diamond = 50;
    open({.cards = {{25, {3, true}}}});
    stage.tapTag(CARDS);
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] { stage.replyCutShort(numberReply(ACTIVITY_MONTH_CARD_GET, 150)); },
    };
    // The tap at the start of a pass also proves that the failure before it gave the button back.
    for (const auto& fail : failures)
    {
        stage.tapTag(CARD_25);
        EXPECT_EQ(stage.sent(), "326: 00 00 00 19");
        fail();
        EXPECT_EQ(user->diamond, 50);
        EXPECT_TRUE(stage.shows("还可领取3天"));
    }
}
