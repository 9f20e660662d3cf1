/*
 * Tests the recharge and gift pack screens with a scripted game server and a simulated payment
 * channel. A purchase has three steps: the game asks for an order (362), the channel takes the
 * payment for it, and the game then asks for the goods (363, or 366 for a pack) until the server
 * has them. The tests break this chain at each step and check that goods are credited once, that
 * buttons come back and that no request is sent too many. ChannelService is shared state, so the
 * fixture resets it before and after each test.
 */
#include "events/Recharge.h"
#include "Stage.h"
#include "app/AppDelegate.h"
#include "events/RechargeGiftLayer.h"
#include "items/ItemGetEffect.h"
#include "local/channel/ChannelService.h"
#include "local/replies/Recharge.h"
#include "login/ChannelNotifiers.h"

#include <gtest/gtest.h>

namespace
{
// Tags of the buttons on the recharge screen.
constexpr int SWITCH_VIEW = 12, BACK_PAGE = 13, NEXT_PAGE = 14, GIFT = 15;
constexpr int SWEET = 1112003, GOLD_PACK = 1141001;
constexpr const char* NOT_THERE_YET = "xtts273";

class Payments : public testing::Test
{
protected:
    Payments()
    {
        ChannelService::reset();
        registerChannelNotifiers();
    }
    ~Payments() { ChannelService::reset(); }

    template <class Screen> Screen* open(Screen* screen)
    {
        hub->openScreen(screen);
        return screen;
    }
    Recharge* openTiers(RechargeType type = RECHARGE_TIERS, int vipPage = 1)
    {
        Recharge* screen = Recharge::create();
        // Has to be set before initUI, which builds the pages from it.
        screen->vipPage = vipPage;
        screen->initUI(type);
        open(screen);
        EXPECT_EQ(stage.sent(), "360");
        stage.reply(tierBonuses({{1, 1}, {3, 2}}));
        stage.wait(1);
        return screen;
    }
    void pay(ChannelService::Result result = ChannelService::SUCCESS)
    {
        // The channel acts when the order arrives, so its result is chosen before orderMade is
        // played.
        ChannelService::nextPayment(result);
        stage.tap("6元");
        stage.forgetSent();
        stage.reply(orderMade("A1"));
        stage.tick(2);
    }

    // Declared first and so destroyed last, after the stage and the hub; hub in turn is built
    // through stage and has to follow it.
    AppDelegate game; // goes last
    Stage stage;
    BaseLayer* hub = stage.show(make<BaseLayer>());
};
}

TEST_F(Payments, BringDiamondsOnceEvenIfToldTwice)
{
    openTiers();
    EXPECT_TRUE(stage.shows("额外赠送60钻石"));
    stage.tap("6元");
    // Goods 1, the tier for 6 yuan.
    EXPECT_EQ(stage.sent(), "362: 00 00 00 01 01");
    // The channel will report success twice for one order; just one chain of requests may come of
    // it.
    ChannelService::nextPayment(ChannelService::TWICE);
    stage.reply(orderMade("A1"));
    stage.tick(5);

    ASSERT_EQ(ChannelService::orders().size(), 1u);
    const OrderInfo& order = ChannelService::orders()[0];
    EXPECT_EQ(order.cpOrderID + " " + order.goodsID + " " + order.goodsName, "A1 1 钻石");
    EXPECT_EQ(order.amount, 6);
    EXPECT_EQ(order.count, 60);

    for (int i = 0; i < 2; ++i)
    {
        EXPECT_EQ(stage.sent(), "363: 'A1' 01");
        // Covers both reports: the second one must not send a request of its own.
        EXPECT_EQ(stage.sent(), "") << "a second before it asks again";
        stage.refuse(NOT_THERE_YET);
        // A tap on another tier while the goods are awaited must do nothing; if it sent an order,
        // the "363" expected in the next pass would not come first.
        stage.tap("30元");
        stage.wait(1.1f);
    }
    // 620 is the new total of diamonds, 60 the VIP experience gained so far.
    stage.reply(diamondsBought(2, 620, 1, 60));
    EXPECT_EQ(user->diamond, 620);
    EXPECT_TRUE(stage.shows("充值成功"));
    EXPECT_TRUE(stage.shows("60/100")) << "on the way to VIP 2";
    EXPECT_FALSE(stage.shows("额外赠送60钻石")) << "was for the first purchase";
    stage.forgetSent();
    // Longer than the pause between two requests, so any leftover asking would show.
    stage.wait(3);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Payments, ThatDontHappenChangeNothing)
{
    const struct
    {
        const char* what;
        std::function<void()> happen;
        const char* tip;
    } cases[] = {
        {"the player thinks better of it",
         [&] {
             ChannelService::nextPayment(ChannelService::CANCELLED);
             stage.reply(orderMade("A1"));
         },
         "取消充值"},
        {"the channel refuses",
         [&] {
             ChannelService::nextPayment(ChannelService::FAILED);
             stage.reply(orderMade("A1"));
         },
         "充值失败"},
        {"the game server refuses", [&] { stage.refuse("xtts083"); }, "所需道具不足"},
        {"an order without a number", [&] { stage.reply(orderMade("")); }, "充值失败"},
        {"a cut reply", [&] { stage.replyCutShort(orderMade("A1")); }, "充值失败"},
        {"an empty reply", [&] { stage.replyEmpty(); }, "充值失败"},
    };
    for (const auto& [what, happen, tip] : cases)
    {
        openTiers();
        const size_t orders = ChannelService::orders().size();
        stage.tap("6元");
        stage.forgetSent();
        happen();
        const size_t begun = ChannelService::orders().size() - orders;
        // Longer than the half second in which a tier ignores another tap, so that the retry below
        // gets through.
        stage.wait(0.6f);
        EXPECT_TRUE(stage.shows(tip)) << what;
        EXPECT_EQ(begun, std::string(what).starts_with("the player") || std::string(what).starts_with("the channel"));
        EXPECT_EQ(stage.sent(), "") << what;
        stage.tap("6元");
        EXPECT_EQ(stage.sent(), "362: 00 00 00 01 01") << "it can be tried again after: " << what;
        // Answers the retry, so that no request stays open for the next pass.
        stage.refuse("xtts083");
        hub->removeChildren();
    }
}

TEST_F(Payments, BeginOnceWithADoubleClick)
{
    openTiers();
    pay(ChannelService::CANCELLED);
    stage.tap("6元");
    EXPECT_EQ(stage.sent(), "") << "it is over already";
    // The tap right after the cancelled payment was swallowed as part of a double click; after
    // half a second the tier works again.
    stage.wait(0.5f);
    stage.tap("6元");
    EXPECT_EQ(stage.sent(), "362: 00 00 00 01 01");
}

TEST_F(Payments, AreAskedForFifteenTimes)
{
    const Recharge* screen = openTiers();
    pay();
    // The payment sends the first request and each of the 14 refusals brings another, 15 in all.
    // The refusal after the loop is the 15th, and it ends the asking.
    for (int i = 0; i < 14; ++i)
    {
        EXPECT_FALSE(screen->buttonsEnabled);
        stage.refuse(NOT_THERE_YET);
        stage.wait(1.1f);
    }
    // Counting also clears the record, which is why the count after the last refusal is 0 and not
    // 15.
    EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 15);
    EXPECT_TRUE(stage.find(BaseLayer::SPINNER_TAG));
    stage.refuse(NOT_THERE_YET);
    stage.wait(1.1f);
    EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 0);
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));
}

TEST_F(Payments, CountTheReportOfTheirOwnOrder)
{
    const Recharge* screen = openTiers();
    pay();
    stage.reply(diamondsBought(2, 620, 1, 60));
    stage.wait(1.1f);
    stage.tap("30元");
    stage.forgetSent();
    ChannelService::nextPayment(ChannelService::UNHEARD); // its window is open
    stage.reply(orderMade("B2"));

    // Reports come in by the same notifier the channel uses. Those for A1, an order already
    // settled, must neither send a request nor give the buttons back while B2 is being paid.
    PayNotifierImpl channel;
    channel.onSuccess("", "A1", "");
    channel.onCancel("A1");
    stage.wait(2);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_FALSE(screen->buttonsEnabled);
    channel.onSuccess("", "B2", "");
    EXPECT_EQ(stage.sent(), "363: 'B2' 01");
}

TEST_F(Payments, AreAskedForWhenNoReportComes)
{
    const std::function<void()> returns[] = {
        [&] {
            stage.tap(Vec2{5, 5});
        }, // to a window that was there all the time
        [&] { game.enteredForeground(); },
    };
    for (const auto& comeBack : returns)
    {
        const Recharge* screen = openTiers();
        // The channel takes the order but reports nothing, so the game can't tell whether the
        // player has paid.
        pay(ChannelService::UNHEARD);
        stage.tap("6元"); // by a double click
        // Time alone must not start the asking; a sign that the player is back in the game does.
        stage.wait(60);
        EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 0) << "the player is still at it";
        comeBack();
        // The first request comes about five seconds after the return, the rest a second apart.
        // The loop refuses them until none follows, when the tries are used up.
        for (stage.wait(5.1f); stage.countSent(RECHARGE_RESULT) == 1; stage.wait(1.1f))
            stage.refuse(NOT_THERE_YET);
        EXPECT_TRUE(screen->buttonsEnabled);

        // A late report must still start the asking again, though the game had given up; two of
        // them make one request.
        for (int i = 0; i < 2; ++i) // reports after all
            PayNotifierImpl().onSuccess("", "A1", "");
        EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 1);
        stage.reply(diamondsBought(2, 620, 1, 60));
        stage.wait(3);
        EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 0);
        hub->removeChildren();
    }
}

// The server may have delivered already.
TEST_F(Payments, AreAskedForAgainWhenAnAnswerIsLost)
{
    openTiers();
    pay();
    // A cut or empty answer leaves open whether the server has delivered, so it has to count as
    // "not yet" and not as a failure: one request, then one more for either bad answer, makes 3.
    stage.replyCutShort(diamondsBought(2, 620, 1, 60));
    stage.wait(1.1f);
    stage.replyEmpty();
    stage.wait(1.1f);
    EXPECT_EQ(stage.countSent(RECHARGE_RESULT), 3);
    EXPECT_NE(user->diamond, 620);
    stage.reply(diamondsBought(2, 620, 1, 60));
    EXPECT_EQ(user->diamond, 620);
}

TEST_F(Payments, ShowThatThereIsMoreToBuy)
{
    openTiers();
    const auto* list = stage.find<ScrollView>();
    // The tier for 88 yuan starts inside the visible width of the list, which hints that it can be
    // scrolled.
    EXPECT_LT(stage.find("88元")->parent()->box().x, list->width());
}

// Else a tap at the same place would buy something else.
TEST_F(Payments, LeaveTheOffersWhereTheyAre)
{
    openTiers();
    const Vec2 middle = stage.find("30元")->toWorld({});
    // Scrolls far to the left first, since a list still at its start would not show whether its
    // position is kept after a purchase.
    stage.drag(middle, middle - Vec2{900, 0});
    stage.wait(1);
    const Vec2 place = stage.find("648元")->toWorld({});
    stage.tap(place);
    stage.reply(orderMade("A1"));
    stage.tick(2);
    stage.reply(diamondsBought(2, 6480, 1, 60));
    stage.wait(1);
    EXPECT_EQ(stage.find("648元")->toWorld({}), place);
}

TEST_F(Payments, TakeTheActivitiesWithThem)
{
    hub->setTag(25);
    const Ref<BaseLayer> below = stage.show(make<BaseLayer>());
    // The recharge screen is opened on a hub that itself lies on another screen. Closing it must
    // take that hub along and give the screen below its buttons back.
    below->openScreen(hub = make<BaseLayer>());
    hub->setTag(25);
    openTiers()->close();
    EXPECT_EQ(below->childCount(), 0);
    EXPECT_TRUE(below->buttonsEnabled);
}

// --- VIP pages

TEST_F(Payments, VipPagesCanBeTurned)
{
    // Page 99 is cut down to the highest, 12, where there is no button for the next page.
    openTiers(RECHARGE_VIP, 99);
    EXPECT_TRUE(stage.shows("VIP12 尊享特权")) << "there is no higher one";
    EXPECT_FALSE(stage.find(NEXT_PAGE));
    stage.tapTag(BACK_PAGE);
    stage.tapTag(BACK_PAGE);
    stage.wait(0.3f);
    EXPECT_TRUE(stage.shows("VIP11 尊享特权")) << "the second tap came while the first page moved";
    EXPECT_FALSE(stage.shows("VIP12 尊享特权"));
    stage.tapTag(SWITCH_VIEW);
    EXPECT_TRUE(stage.shows("6元"));
    EXPECT_FALSE(stage.shows("VIP11 尊享特权"));
}

TEST_F(Payments, AVipGiftIsBoughtOnce)
{
    // One level short: the tap brings a tip and no request. The level is read at the tap, so
    // raising it below needs no new screen.
    user->level = 4;
    openTiers(RECHARGE_VIP, 2);
    stage.tapTag(GIFT);
    EXPECT_TRUE(stage.shows("需要达到5级"));
    EXPECT_EQ(stage.sent(), "");

    user->level = 5;
    stage.tapTag(GIFT);
    EXPECT_EQ(stage.sent(), "109: 00 00 00 02");
    stage.reply(vipGiftBought(40, {{MONEY_DIAMOND, 5}, {SWEET, 3}, {GOLD_PACK, 1}}));
    // The reply carries the remaining total, 40, and the 5 diamonds of the gift are added to it.
    EXPECT_EQ(user->diamond, 45);
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 3);
    EXPECT_EQ(user->getItemNumberInBag(GOLD_PACK), 1) << "it stays closed";
    EXPECT_TRUE(stage.find<ItemGetEffect>());
    EXPECT_TRUE(stage.shows("已购买"));
    EXPECT_FALSE(stage.find(GIFT));
}

// --- Gift packs

TEST_F(Payments, BringAGiftPack)
{
    constexpr int CHEAP = 101, MIDDLE = 102;
    open(RechargeGiftLayer::create());
    EXPECT_EQ(stage.sent(), "365");
    // The middle pack is already bought today. 48 is a pack the game doesn't know; its entry must
    // not upset the others.
    stage.reply(packsForSale({MIDDLE}, {{CHEAP, {{SWEET, 77}}}, {48, {}}}));
    EXPECT_TRUE(stage.shows("今日已购买"));
    // Taps beside the button, on the pack's contents, to bring up the item's name and number.
    stage.tap(stage.find(CHEAP)->toWorld({}) + Vec2{60, 160});
    EXPECT_TRUE(stage.shows(user->getItemNameByID(std::to_string(SWEET)) + " x77")) << "as the server has it now";

    const int gold = user->gold;
    stage.tapTag(CHEAP);
    EXPECT_EQ(stage.sent(), "362: 00 00 00 65 01");
    stage.reply(orderMade("B2"));
    stage.tick(2);
    // Packs are asked for with order 366, where diamonds use 363.
    EXPECT_EQ(stage.sent(), "366: 'B2' 01");
    stage.reply(packBought(30, {{MONEY_DIAMOND, 60}, {SWEET, 77}, {GOLD_PACK, 2}}));
    // As with the VIP gift, 30 is the total and 60 is added. Unlike there, the two gold packs are
    // opened at once, for 10000 gold each.
    EXPECT_EQ(user->diamond, 90);
    EXPECT_EQ(user->gold, gold + 20000) << "packs of currency are opened";
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 77);
    EXPECT_FALSE(stage.find(CHEAP));
    EXPECT_TRUE(stage.find<ItemGetEffect>());
}
