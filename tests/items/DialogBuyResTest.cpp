/*
 * Sells stamina, gold and new battles in a dialog over a screen that lacks them. The dialog first
 * asks how much was bought that day, so it can't be used before that reply; a purchase is then one
 * more request, whose reply sets the user's totals. The screen below hears of it through
 * buyResCallBack and has its buttons off as long as the dialog is open. Each test sets the user's
 * diamonds and VIP level as far as they matter for price and limit.
 */
#include "items/DialogBuyRes.h"
#include "Stage.h"
#include "local/replies/Items.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <limits>

namespace
{
enum Button
{
    STAMINA = 8,
    GOLD_ONCE = 9,
    GOLD_SERIES = 10,
    BATTLES = 11
};

constexpr int LEVEL = 1910101;
constexpr Vec2 OUTSIDE{10, 10};

// Runs out of things and notes what it is told about them.
struct Screen : BaseLayer
{
    static Screen* create() { return make<Screen>(); }
    // Each call adds one "type:amount " at the end, so a screen that was told twice would show it.
    void buyResCallBack(MoneyType type, int amount) override { heard += formatText("%d:%d ", type, amount); }
    std::string heard;
};

// Brings the dialog to where it can be tapped: it is created, its first request is dropped and
// answered with the purchases of the day, and half a second passes. For battles the reply carries
// the price, here 50, as well.
Screen* showDialog(Stage& stage, BuyResType type, int bought, bool closesAfterGold = false)
{
    Screen* screen = stage.show(Screen::create());
    if (type == BUY_BATTLES)
        DialogBuyRes::CreateByLevel(screen, closesAfterGold, LEVEL);
    else
        DialogBuyRes::CreateByType(screen, type, closesAfterGold);
    stage.forgetSent();
    stage.reply(type == BUY_BATTLES ? levelResetPrice(50, bought) : boughtToday(bought));
    stage.wait(0.5f);
    return screen;
}
}

TEST(DialogBuyRes, OpensOnceOnAScreenAndKeepsItsButtonsOff)
{
    Stage stage;
    Screen* screen = stage.show(Screen::create());
    DialogBuyRes::CreateByType(screen, BUY_STAMINA, true);
    EXPECT_EQ(stage.sent(), "106: 02");
    // One dialog is open already, so this call must not even ask for its price, although it is for
    // another kind.
    DialogBuyRes::CreateByType(screen, BUY_GOLD, true);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_FALSE(screen->buttonsEnabled);

    stage.tap(OUTSIDE); // too early: the price is not there yet
    EXPECT_TRUE(stage.find(DialogBuyRes::TAG));
    // Without a price there is nothing to sell, so the dialog closes by itself and gives the
    // screen its buttons back.
    stage.replyEmpty();
    EXPECT_FALSE(stage.find(DialogBuyRes::TAG));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST(DialogBuyRes, PricesRiseWithThePurchasesOfTheDay)
{
    // The place in a row is the number of purchases already made: after 3 the next stamina costs
    // 100, after 12 it costs 500.
    const std::pair<BuyResType, std::vector<int>> cases[] = {
        {BUY_STAMINA, {50, 50, 100, 100, 200, 200, 250, 250, 350, 350, 400, 400, 500}},
        {BUY_GOLD, {10, 10, 20, 20, 20, 30, 30, 30, 40, 40, 40, 50, 50}},
    };
    for (const auto& [type, prices] : cases)
        for (int bought = 0; bought < int(prices.size()); ++bought)
        {
            Stage stage;
            showDialog(stage, type, bought);
            // The whole text has to match, since a search for 50 would also be content with 250 or
            // 500.
            EXPECT_TRUE(stage.showsWhole(std::to_string(prices[size_t(bought)])))
                << "kind " << type << " after " << bought;
        }
}

TEST(DialogBuyRes, StandsAnAbsurdCount)
{
    for (const BuyResType type : {BUY_STAMINA, BUY_GOLD})
    {
        Stage stage;
        // One more than this count no longer fits an int, so a price worked out from it could turn
        // negative.
        showDialog(stage, type, std::numeric_limits<int>::max());
        EXPECT_FALSE(stage.shows("-")) << "a price below zero";
    }
}

TEST(DialogBuyRes, ASeriesIsAsLongAsDiamondsAndTheDayAllow)
{
    // By these rows a series goes on while diamonds are left. The first prices are 10, 10, 20 and
    // 20: 20 diamonds are gone after two purchases, while 30 leave 10 and so allow a third. It is
    // never shorter than one, and after seven purchases a limit of ten leaves 3.
    constexpr struct
    {
        int diamonds, vipLevel, bought;
        const char* sent;
    } CASES[] = {
        {0, 9, 0, "107: 00 00 00 01"},    {20, 9, 0, "107: 00 00 00 02"},   {30, 9, 0, "107: 00 00 00 03"},
        {50, 9, 0, "107: 00 00 00 04"},   {100, 9, 0, "107: 00 00 00 06"},  {150, 9, 0, "107: 00 00 00 08"},
        {9999, 9, 0, "107: 00 00 00 0A"}, {9999, 1, 7, "107: 00 00 00 03"}, // ten a day
    };
    for (const auto& c : CASES)
    {
        Stage stage;
        user->diamond = c.diamonds;
        user->vipLevel = c.vipLevel;
        showDialog(stage, BUY_GOLD, c.bought);
        stage.tapTag(GOLD_SERIES);
        EXPECT_EQ(stage.sent(), c.sent) << c.diamonds << " diamonds";
    }
}

TEST(DialogBuyRes, GoldIsCelebratedAndThenSoldAgain)
{
    Stage stage;
    user->gold = 1000;
    user->diamond = 100;
    Screen* screen = showDialog(stage, BUY_GOLD, 1);
    stage.tapTag(GOLD_ONCE);
    EXPECT_EQ(stage.sent(), "107: 00 00 00 01");
    // The reply brings the new total, so the gain is worked out: 33'000 - 1000 = 32'000.
    stage.reply(goldBought(2, 33'000, 90));
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows("+32000"));
    EXPECT_EQ(screen->heard, "1:32000 ");
    EXPECT_EQ(user->gold, 33'000);
    EXPECT_EQ(user->diamond, 90);

    // This tap ends the celebration but not the dialog, which now offers the third purchase of the
    // day.
    stage.tap(OUTSIDE);
    EXPECT_FALSE(stage.shows("+32000"));
    EXPECT_TRUE(stage.showsWhole("20")) << "the next price";
    // The 90 diamonds are used up by 20 + 20 + 20 + 30. With six purchases made, the seventh costs
    // 30.
    stage.tapTag(GOLD_SERIES); // of four
    stage.reply(goldBought(0, 65'000, 20));
    stage.tap(OUTSIDE);
    EXPECT_TRUE(stage.showsWhole("30")) << "the next price";
    stage.wait(2);
    // Flying coins have to remove themselves, or the dialog would gather more children with each
    // purchase.
    EXPECT_EQ(screen->child(DialogBuyRes::TAG)->childCount(), 2) << "coins are left lying";
}

TEST(DialogBuyRes, AScreenThatLackedGoldGoesOnAfterTheCelebration)
{
    Stage stage;
    user->diamond = 100;
    // The last argument stands for a screen that opened the dialog for want of gold. The tap that
    // ends the celebration then closes the dialog, too, instead of leading back to the sale.
    Screen* screen = showDialog(stage, BUY_GOLD, 0, true);
    stage.tapTag(GOLD_SERIES);
    stage.reply(goldBought(0, 9000, 10));
    stage.wait(0.5f);
    stage.tap(OUTSIDE);
    EXPECT_FALSE(stage.find(DialogBuyRes::TAG));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST(DialogBuyRes, StaminaIsSoldOnTheRefreshedPanel)
{
    Stage stage;
    user->diamond = 150;
    user->stamina = 10;
    user->vipLevel = 9;
    Screen* screen = showDialog(stage, BUY_STAMINA, 1);
    stage.tapTag(STAMINA);
    EXPECT_EQ(stage.sent(), "108");
    // From 10 to 130 is a gain of 120, which is what the screen hears. The panel stays open and
    // counts 2 of 10 purchases.
    stage.reply(staminaBought(100, 130, 77));
    EXPECT_EQ(user->stamina, 130);
    EXPECT_EQ(user->staminaTime, 77u);
    EXPECT_EQ(screen->heard, "1:120 ");
    EXPECT_TRUE(stage.shows(formatText(lang("tljm007"), 2, 10)));
    EXPECT_TRUE(stage.shows(lang("xtts022")));

    user->diamond = 99; // the next costs 100
    stage.tapTag(STAMINA);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(stage.shows(lang("xtts002")));
}

TEST(DialogBuyRes, AReplyThatIsLostChangesNothing)
{
    Stage stage;
    user->gold = 1000;
    user->diamond = 100;
    showDialog(stage, BUY_GOLD, 0);
    const std::function<void()> losses[] = {
        [&] { stage.replyCutShort(goldBought(1, 50'000, 90)); },
        [&] { stage.replyEmpty(); },
    };
    // Both losses hit the same dialog, one after the other, so the first must leave it fit for a
    // second try.
    for (const auto& lose : losses)
    {
        stage.tapTag(GOLD_ONCE);
        lose();
        EXPECT_EQ(user->gold, 1000);
        EXPECT_EQ(user->diamond, 100);
        EXPECT_TRUE(stage.find<DialogBuyRes>()->buttonsEnabled);
    }
}

TEST(DialogBuyRes, ALevelGetsNewBattlesUntilTheDaysLimit)
{
    Stage stage;
    user->setUserLevelMap({{std::to_string(LEVEL), ValueMap{{"levelBattleCount", 3}}}});
    Screen* screen = showDialog(stage, BUY_BATTLES, 0);
    stage.tapTag(BATTLES);
    // The level's id 1910101 is 1D 25 55 in hexadecimal.
    EXPECT_EQ(stage.sent(), "135: 00 1D 25 55");
    stage.reply(levelReset(40));
    // The count falls from 3 to 0, so the level can be fought again without a new login.
    EXPECT_EQ(user->getUserLevelMap()[std::to_string(LEVEL)]["levelBattleCount"].asInt(), 0);
    EXPECT_EQ(screen->heard, "101:0 ");
    EXPECT_FALSE(stage.find(DialogBuyRes::TAG));

    showDialog(stage, BUY_BATTLES, 1); // once a day without VIP
    stage.tap(lang("tljm010"));
    EXPECT_EQ(stage.sent(), "");
}
