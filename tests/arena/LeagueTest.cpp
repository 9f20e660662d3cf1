/*
 * Plays the league screens against built replies: the countdown of the season, its rewards, the
 * sale of tickets, a challenge and the exchange of medals. open() turns a LeagueStanding into a
 * reply and shows the layer made from its fields; seeOpponents() and challenge() lead on to the
 * row of an opponent. Tickets, diamonds and medals may change only after a complete reply, so
 * refused, empty and shortened answers are tried as well.
 */
#include "local/replies/League.h"
#include "Stage.h"
#include "arena/LeagueChargeLayer.h"
#include "arena/LeagueLayer.h"
#include "arena/LeagueRewards.h"
#include "battle/BattleScene.h"
#include "items/AmountChooser.h"
#include "local/replies/Bag.h"
#include "local/replies/Battles.h"
#include "local/replies/Items.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
constexpr int TICKET = 1116005, MEDAL = 1138002;
constexpr int BUY = 5;

// Takes off the 11 bytes in front of the fields and, on request, `lost` bytes at the end, which
// gives a reply that stops too early.
Package fieldsOf(const Package& reply, size_t lost = 0)
{
    constexpr size_t HEAD = 11; // the last byte says that all is well
    const std::string bytes = bytesOf(reply);
    return {reply.command, bytes.substr(HEAD, bytes.size() - HEAD - lost)};
}

// Ann has a team and can be challenged, Bo has none. The rate of 2500 counts in ten-thousandths
// and reaches the battle as 0.25.
const std::vector<LeagueTeam> OPPONENTS{
    {{.id = 7, .name = "Ann"}, {3, 5, 9}, {{.id = 1000002, .position = 4, .star = 2, .rates = {2500}}}},
    {{.id = 8, .name = "Bo"}, {}, {}}};

class LeagueScreens : public testing::Test
{
protected:
    void open(LeagueStanding standing = {.secondsLeft = 2 * 86400, .rank = 12, .score = 40, .price = 2})
    {
        standing.ranking = {{.id = 7, .name = "Ann", .score = 90}, {.id = 1, .name = "Player", .score = 40}};
        Package reply = fieldsOf(leagueStanding(standing));
        stage.show(LeagueLayer::createLeague(reply));
    }
    void seeOpponents()
    {
        stage.tap("挑战");
        EXPECT_EQ(stage.sent(), "417");
        stage.reply(leagueOpponents(OPPONENTS));
    }
    // On the row of that opponent.
    void challenge(const char* opponent) { stage.tap(stage.find(opponent)->parent()->child(5)); }

    Stage stage;
};
}

TEST_F(LeagueScreens, TheSeasonRunsOut)
{
    // With one byte missing no layer may be made, not even one that is partly filled.
    Package cut = fieldsOf(leagueStanding({}), 1);
    EXPECT_FALSE(LeagueLayer::createLeague(cut));

    GlobalSchedule::start();
    open();
    // Two full days leave nothing for hours, minutes and seconds. A second later the clock has to
    // borrow from the days and shows 23:59:59.
    EXPECT_TRUE(stage.shows("00:00:00"));
    stage.wait(1.1f);
    EXPECT_TRUE(stage.shows("23:59:59"));
    open({.secondsLeft = 0});
    EXPECT_TRUE(stage.shows("活动已结束"));
}

TEST_F(LeagueScreens, APlaceBehindAllBandsEarnsNothing)
{
    for (const LeagueReward kind : {LeagueReward::DAILY, LeagueReward::OF_SEASON})
    {
        // No band reaches as far as place 1,000,000; the list must open all the same and name the
        // rank.
        stage.show(createLeagueRewards(1'000'000, kind));
        EXPECT_TRUE(stage.shows("我的排名：1000000"));
    }
}

TEST_F(LeagueScreens, TicketsAreSoldUpToADailyNumber)
{
    user->diamond = 100; // a ticket costs 50
    // Two tickets were bought today and three more may be. The largest amount follows this limit
    // and not the purse: three cost 150 of the 100 diamonds, and one less costs just 100.
    open({.ticketsBought = 2});
    stage.tapTag(BUY);
    stage.tap("最大");
    stage.tap("确定");
    EXPECT_TRUE(stage.shows("钻石不足"));
    EXPECT_EQ(stage.sent(), "");
    stage.tapTag(AmountChooser::MINUS);
    stage.tap("确定");
    // The first four bytes are the ticket's number, 0x110765 = 1116005, the last four the amount.
    EXPECT_EQ(stage.sent(), "140: 00 11 07 65 00 00 00 02");
    stage.replyCutShort(itemBought(MONEY_DIAMOND, 0));
    EXPECT_EQ(user->diamond, 100);
    EXPECT_EQ(user->getItemNumberInBag(TICKET), 0);

    stage.tapTag(BUY);
    stage.tap("最大");
    // The diamonds are counted when the purchase is confirmed, so those that arrive while the
    // chooser is open help to pay.
    user->diamond = 150;
    stage.tap("确定");
    stage.reply(itemBought(MONEY_DIAMOND, 0));
    EXPECT_EQ(user->diamond, 0);
    EXPECT_EQ(user->getItemNumberInBag(TICKET), 3);
    stage.tapTag(BUY);
    EXPECT_TRUE(stage.shows("今日购买次数已用完"));
}

TEST_F(LeagueScreens, AChallengeTakesItsTicketsWhenItBegins)
{
    open();
    // One ticket is not enough, since a challenge takes two. Bo's missing team is reported before
    // the tickets are looked at.
    stage.giveItem(TICKET, 1);
    seeOpponents();
    challenge("Bo");
    EXPECT_TRUE(stage.shows("对方没有布阵"));
    challenge("Ann");
    EXPECT_TRUE(stage.shows("联赛门票不足"));
    EXPECT_EQ(stage.sent(), "");

    stage.giveItem(TICKET, 2);
    // A refusal, an empty answer and one that is cut short must each leave both tickets in the bag
    // and the row ready for another try.
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] { stage.replyCutShort(battleAllowed(LEAGUE_BATTLE, "token")); },
    };
    for (const auto& fail : failures)
    {
        challenge("Ann");
        EXPECT_EQ(stage.sent(), "418");
        fail();
        EXPECT_EQ(user->getItemNumberInBag(TICKET), 2);
    }
    challenge("Ann");
    stage.reply(battleAllowed(LEAGUE_BATTLE, "token"));
    stage.tick();
    EXPECT_EQ(user->getItemNumberInBag(TICKET), 0);
    ASSERT_TRUE(BattleScene::getInstance());
    const ValueMap& opponent = BattleScene::getInstance()->order.subject;
    EXPECT_EQ(opponent["playerID"].asString(), "7");
    // The three levels sent for Ann stand at places 1 to 3; place 0 stays empty.
    EXPECT_EQ(opponent["petComboLvVec"].asVector(), (ValueVector{0, 3, 5, 9, 0, 0, 0, 0}));
    EXPECT_FLOAT_EQ(opponent["embattle"]["1000002"]["petCrit"].asFloat(), 0.25f);
}

TEST_F(LeagueScreens, MedalsBuyWhatTheTableOffers)
{
    // Forty medals pay for exactly one exchange, so the second has to fail without a request.
    stage.giveItem(MEDAL, 40);
    stage.show(LeagueChargeLayer::create());
    const auto exchange = [&](const char* goods) { stage.tap(stage.find(goods)->parent()->child(4)); };
    exchange("黑曜矿");
    EXPECT_EQ(stage.sent(), "142: 00 00 00 0B 00");
    stage.replyCutShort(exchanged({1122003, 5}));
    EXPECT_EQ(user->getItemNumberInBag(MEDAL), 40);

    exchange("黑曜矿");
    stage.reply(exchanged({1122003, 5}));
    EXPECT_EQ(user->getItemNumberInBag(MEDAL), 0);
    EXPECT_EQ(user->getItemNumberInBag(1122003), 5);
    // The goods received are on show and have to be confirmed before the list can be used again.
    stage.wait(1.5f);
    stage.tap("确定");
    stage.forgetSent();
    exchange("星之碎屑");
    EXPECT_TRUE(stage.shows("所需道具不足"));
    EXPECT_EQ(stage.sent(), "");
}
