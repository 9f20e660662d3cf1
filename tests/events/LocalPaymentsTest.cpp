/*
 * Runs payments from the tap on a price to the delivered goods, with the game, the local server
 * and a simulated payment channel working together. A test tells the channel how the next payment
 * shall end, buys something and ticks until the outcome is shown. Totals are then compared with
 * the state at the next login, so that the server's books count and not just the game's. The
 * channel is shared by all tests and has to be reset between them.
 */
#include "LocalPlay.h"
#include "events/HuoDong.h"
#include "events/Recharge.h"
#include "events/RechargeGiftLayer.h"
#include "local/channel/ChannelService.h"
#include "login/ChannelNotifiers.h"

namespace
{
// VIP_GIFT and FUND_LEVEL are both 15: a tag needs to be unique just within the page that is open.
constexpr int VIP_GIFT = 15, BUY_FUND = 31, FUND_LEVEL = 15, MONTH_CARDS = 10001, FUND = 10002, CARD_25 = 1025;
constexpr int CHEAP_PACK = 101, DEAR_PACK = 103;
constexpr int CHEAP_DIAMONDS = 60; // and as many on top the first time

// A player who spends real money.
class LocalPayments : public LocalPlay
{
protected:
    LocalPayments() : LocalPlay("veteran") {}
    void SetUp() override
    {
        LocalPlay::SetUp();
        // The channel's orders outlive a test, and tests here count them from zero.
        ChannelService::reset();
        ChannelService::workFor(server.url(""));
        registerChannelNotifiers();
        logIn();
    }
    void TearDown() override { ChannelService::reset(); }

    void openTiers()
    {
        Recharge* recharge = Recharge::create();
        stage.show(recharge)->initUI(RECHARGE_TIERS);
        settle();
    }
    void buy(const char* tier, ChannelService::Result result)
    {
        // Has to be set before the tap, as the payment starts from there.
        ChannelService::nextPayment(result);
        stage.tap(tier);
        stage.forgetSent();
    }
    void openActivity(const char* name)
    {
        ScrollView::pullIntoView(stage.find(name)); // more of them may stand above it
        tap(name);
    }
    void waitFor(const char* text)
    {
        EXPECT_TRUE(TestServer::tickUntil([=, this] { return stage.shows(text); })) << text;
        // Else a second wait for the same text could be satisfied by the old tip.
        stage.wait(3); // until it has gone
        settle();
    }
};
}

TEST_F(LocalPayments, ArePaidAndDeliveredOnce)
{
    openTiers();
    const int before = user->diamond, vipBefore = user->vipExp;
    buy("6元", ChannelService::TWICE);
    waitFor("充值成功");
    // The first purchase is doubled, 60 + 60, though the channel reports it twice; VIP experience
    // counts the 60 paid for, without the bonus.
    EXPECT_EQ(user->diamond, before + 2 * CHEAP_DIAMONDS);
    EXPECT_EQ(user->vipExp, vipBefore + CHEAP_DIAMONDS);

    buy("6元", ChannelService::CANCELLED);
    waitFor("取消充值");
    buy("6元", ChannelService::FAILED);
    waitFor("充值失败");

    buy("6元", ChannelService::LATE);
    // The fourth order, after the paid, the cancelled and the failed one. Nothing may be credited
    // until the channel delivers it.
    EXPECT_TRUE(TestServer::tickUntil([] { return ChannelService::orders().size() == 4; }));
    stage.wait(3);
    EXPECT_EQ(user->diamond, before + 2 * CHEAP_DIAMONDS);
    ChannelService::deliver();
    waitFor("充值成功");
    // 120 from the first purchase and 60 from this one, which has no bonus any more.
    EXPECT_EQ(user->diamond, before + 3 * CHEAP_DIAMONDS);
    expectTheSameAtTheNextLogin();
}

TEST_F(LocalPayments, ReachWhoClosedTheGame)
{
    openTiers();
    const int before = user->diamond;
    buy("6元", ChannelService::UNHEARD);
    EXPECT_TRUE(TestServer::tickUntil([] { return ChannelService::orders().size() == 1; }));
    // The game never hears of this payment, so each try logs in again until the server has
    // credited it.
    EXPECT_TRUE(TestServer::tickUntil([&, this] {
        logInAgain();
        return user->diamond != before;
    }));
    EXPECT_EQ(user->diamond, before + 2 * CHEAP_DIAMONDS);
}

// Who pays less than the price gets nothing, nor does who names an order of their own.
TEST_F(LocalPayments, AreCheckedByTheServer)
{
    const int before = user->diamond;
    const std::string order = ask([] { message->sendRechargeOrder(8); }).getUTF8();
    // The order is for goods 8; paying 6 for it must be turned down, and so must the full 648
    // under a made-up order number.
    EXPECT_EQ(post("/payment", "order=" + order + "&yuan=6").status, 400);
    EXPECT_EQ(post("/payment", "order=mine&yuan=648").status, 400);
    // The order is real but unpaid, so the server answers that there is nothing to deliver yet.
    EXPECT_EQ(refusalOf([&] { message->sendRechargeResult(order); }), "xtts273");
    EXPECT_NE(refusalOf([] { message->sendRechargeOrder(48); }), "");
    EXPECT_EQ(refusalOf([] { message->sendVipBuyItem(5); }), "xtts156");
    EXPECT_NE(refusalOf([] { message->sendHuoDongYueKaGet(25); }), "") << "a card that nobody has bought";
    EXPECT_NE(refusalOf([] { message->sendHuoDongItemGet(101, -1); }), "");
    EXPECT_NE(refusalOf([] { message->sendHuoDongItemCharge(103, 48); }), "");
    // Logging in reads the amount from the server, where a wrongly accepted claim would show.
    logInAgain();
    EXPECT_EQ(user->diamond, before);
}

TEST_F(LocalPayments, PacksGiftsAndActivitiesCountAsTheServerDoes)
{
    stage.show(RechargeGiftLayer::create());
    settle();
    for (const int pack : {CHEAP_PACK, DEAR_PACK})
    {
        // Both packs are reported twice; a double delivery would show in the comparison at the
        // end.
        ChannelService::nextPayment(ChannelService::TWICE);
        stage.tapTag(pack);
        EXPECT_TRUE(TestServer::tickUntil([this] { return stage.find<ItemGetEffect>(); }));
        takeRewards();
        EXPECT_FALSE(stage.find(pack));
    }

    openTiers();
    // This purchase is what the rest builds on: it brings the card that is claimed below.
    buy("25元", ChannelService::SUCCESS);
    waitFor("充值成功");
    tap("VIP特权");
    tap(VIP_GIFT);
    takeRewards();

    stage.show(HuoDong::create());
    settle();
    tap(MONTH_CARDS);
    tap(CARD_25);
    takeRewards();
    tap(FUND);
    tap(BUY_FUND);
    tap(FUND_LEVEL);
    takeRewards();
    openActivity("充值回馈");
    tap(0);
    takeRewards();
    openActivity("以物易物");
    tap(0);
    takeRewards();
    expectTheSameAtTheNextLogin();

    stage.show(HuoDong::create());
    settle();
    tap(MONTH_CARDS);
    // The card had 30 days, and today's claim has used one.
    EXPECT_TRUE(stage.shows("还可领取29天"));
    tap(FUND);
    EXPECT_TRUE(stage.shows("已购买"));
}
