/*
 * Checks the monthly sign-in popup: the gift of the day, the bonus for days signed in, and the
 * descriptions that a tap brings up. The fixture opens it over a plain layer that plays the hub
 * and reads request 180, which a test then answers with month() or a changed copy. Request 181
 * takes the day's gift and 182 the bonus, named by its id.
 */
#include "city/SignLayer.h"
#include "Stage.h"
#include "local/replies/SignIn.h"
#include "player/Report.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CLOSE = 10, CLAIM = 11;
constexpr int CANDY = 1112001, STONE = 1122001;

class MonthlySignIn : public testing::Test
{
protected:
    MonthlySignIn()
    {
        hub->openPopup(SignLayer::create());
        EXPECT_EQ(stage.sent(), "180");
    }

    // The gifts are told apart by their amounts.
    static SignMonth month()
    {
        // One day is signed, so the second gift, 102, is today's; 101 is taken, 103 and 104 are
        // still to come. With 6 of 7 days, signing today completes the bonus.
        return {
            .signedDays = 1,
            .days = {{.gold = 101}, {.item = {STONE, 102}}, {.gold = 103, .item = {STONE, 9}}, {.item = {CANDY, 104}}},
            .signedInAll = 6,
            .next = {.id = 7, .daysNeeded = 7, .gold = 105}};
    }

    Stage stage;
    BaseLayer* hub = stage.show(make<BaseLayer>());
};
}

TEST_F(MonthlySignIn, TodaysGiftMayCompleteTheBonus)
{
    user->gold = 200;
    user->diamond = 50;
    stage.reply(signMonth(month()));
    EXPECT_TRUE(stage.shows("11月签到奖励"));
    EXPECT_TRUE(stage.shows("6/7"));
    // At 6 of 7 the bonus cannot be claimed yet.
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "");

    stage.tap("102");
    stage.tap("102");
    EXPECT_EQ(stage.sent(), "181");
    EXPECT_EQ(stage.sent(), "") << "one request at a time";
    // The reply carries new totals, not gains. Gold goes from 200 to 500, shown as 300; the 40
    // diamonds are below the 50 held and are ignored.
    stage.reply(daySigned(500, 40, {STONE, 102}));
    EXPECT_EQ(user->gold, 500);
    EXPECT_EQ(user->diamond, 50) << "totals only rise here";
    EXPECT_EQ(user->getItemNumberInBag(STONE), 102);
    EXPECT_TRUE(stage.shows("7/7"));
    stage.wait(1.5f);
    EXPECT_TRUE(stage.shows("300")) << "what the gift has brought";
    stage.tap("确定");
    stage.tap("103");
    stage.tap(Vec2{5, 5});
    EXPECT_EQ(stage.sent(), "") << "that is for tomorrow";

    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "182: 00 00 00 07");
    // 605 is the 500 held plus the bonus of 105. The next bonus needs 12 days, so the last tap on
    // CLAIM finds it out of reach.
    stage.reply(signAwardTaken(605, 50, {}, {.id = 8, .daysNeeded = 12}));
    EXPECT_EQ(user->gold, 605);
    EXPECT_TRUE(stage.shows("7/12"));
    stage.wait(1.5f);
    stage.tap("确定");
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(MonthlySignIn, ATapOnOtherThingsTellsWhatTheyAre)
{
    stage.reply(signMonth(month()));
    const struct
    {
        const char* amount;
        // 102 is left out because a tap would take it. The day with 103 gold also has an item, but
        // the gold is what gets described.
        int id;
    } CASES[] = {{"101", MONEY_GOLD}, {"103", MONEY_GOLD}, {"104", CANDY}, {"105", MONEY_GOLD}};
    for (const auto& [amount, id] : CASES)
    {
        const std::string description = lang(user->getBaseItemMap()[std::to_string(id)]["des"].asString());
        EXPECT_FALSE(stage.shows(description));
        stage.tap(amount);
        EXPECT_TRUE(stage.shows(description)) << amount;
        // Closes the description. Several cases share the one for gold, so if it stayed open the
        // next round's first check would fail.
        stage.tap(Vec2{5, 5});
    }

    const std::string before = stage.texts();
    // Climbs from the amount to the node that holds the parts of the bonus and taps the last of
    // them.
    stage.tap(stage.find("105")->parent()->parent()->parent()->children().back());
    EXPECT_EQ(stage.texts(), before) << "the bonus holds no item";
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(MonthlySignIn, TodaysGiftIsInSightLateInTheMonth)
{
    SignMonth late = month();
    late.signedDays = 29;
    late.days.clear();
    for (int day = 1; day <= 31; ++day)
        late.days.push_back({.gold = 200 + day});
    stage.reply(signMonth(late));
    // 29 days are signed, so day 30 is today's, with 200 + 30 gold. The tap reaches it only if the
    // list has scrolled there by itself.
    stage.tap("230");
    EXPECT_EQ(stage.sent(), "181");
}

TEST_F(MonthlySignIn, AReplyThatIsCutShortChangesNothing)
{
    stage.replyCutShort(signMonth(month()));
    EXPECT_FALSE(stage.shows("101"));
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "") << "nothing is known of a bonus";

    // The first popup never got its month, so a new one is opened and answered in full.
    hub->removeChildren();
    hub->openPopup(SignLayer::create());
    stage.reply(signMonth(month()));
    stage.forgetSent();
    // The second round shows that a broken reply does not leave the gift blocked.
    for (int i = 0; i < 2; ++i)
    {
        stage.tap("102");
        EXPECT_EQ(stage.sent(), "181");
        stage.replyCutShort(daySigned(500, 40, {STONE, 102}));
        EXPECT_EQ(user->gold, 0);
        EXPECT_TRUE(stage.shows("6/7"));
    }
}

TEST_F(MonthlySignIn, ClosingItFreesTheHub)
{
    user->setSyncRedTipsMap(Report::SIGN_IN, true);
    stage.reply(signMonth(month()));
    stage.tapTag(CLOSE);
    EXPECT_TRUE(hub->buttonsEnabled);
    EXPECT_EQ(hub->childCount(), 0);
    EXPECT_FALSE(user->syncRedTipsMap["KEY_RED_SIGN"].asBool());
}
