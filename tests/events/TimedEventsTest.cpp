/*
 * Plays both the player and the server for these screens. A test opens a screen over the hub,
 * reads the request that went out, hands back a prepared reply and then looks at texts, diamonds,
 * bag and the next request. Requests read as the command number and its parameters in hex bytes.
 * The checks rely on stage.sent() giving just what went out since the last look, so several tests
 * drop the opening request with forgetSent() first. stage.wait() moves time on in seconds, which
 * brings countdowns and animations to their end.
 */
#include "Stage.h"
#include "draws/DrawReveal.h"
#include "events/GroupGoods.h"
#include "events/HappyCZ.h"
#include "events/HappyKF.h"
#include "events/HappyXSSCLayer.h"
#include "events/RMBPetLayer.h"
#include "events/StepBar.h"
#include "events/TuanGouLayer.h"
#include "events/ZcmLayer.h"
#include "local/replies/Activities.h"
#include "local/replies/Events.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <climits>
#include <gtest/gtest.h>

// The events that last for some days: limited draw, group buying, lucky cat, the pet for whoever recharges.
namespace
{
// In seconds, like the remaining times in the replies. The server's opening time is in
// milliseconds, so the tests multiply by 1000 there.
constexpr int DAY = 24 * 60 * 60;

class TimedEvents : public testing::Test
{
protected:
    TimedEvents()
    {
        GlobalSchedule::start();
        // Together with the name this matches the last row of PLAYERS. The group also decides
        // whether the limited draw has boxes.
        user->serverGroupID = user->serverID = 1;
        user->nickName = "Player";
    }

    // Returns the screen in its own type, so that a test can go on using its members.
    template <class Screen> Screen* open(Screen* screen)
    {
        hub->openPopup(screen);
        stage.tick();
        return screen;
    }

    Stage stage;
    // Has to stay below stage: members are initialised in the order of their declaration, and this
    // one calls stage.show().
    BaseLayer* hub = stage.show(make<BaseLayer>());
};

// Server, name, score. Two rows share a name, so a search by name alone would find place 1 instead
// of 3.
const std::vector<EventResult> PLAYERS{{2, "Player", 90}, {1, "Ann", 60}, {1, "Player", 30}}; // the last one plays here
}

TEST_F(TimedEvents, ABarFillsByStepsOfEqualRoom)
{
    const ValueVector steps{100, 300, 600, 1000};
    // Four steps leave three gaps of 250 each on a bar of 750. The first step is the left end, so
    // 100 still gives 0; 200 is halfway from 100 to 300 and gives 125; whatever exceeds the last
    // step stays at 750.
    for (const auto& [value, width] : {std::pair{0, 0}, {100, 0}, {200, 125}, {600, 500}, {1000, 750}, {5000, 750}})
        EXPECT_FLOAT_EQ(shareOfSteps(value, steps) * 750, float(width)) << value;
    // Fewer than two steps have no gap between them, so the share is 0 even where 50 exceeds the
    // single step of 10.
    for (const ValueVector& few : {ValueVector{}, ValueVector{10}})
        EXPECT_EQ(shareOfSteps(50, few), 0);
}

// Whatever the server counts.
TEST_F(TimedEvents, TakeAnyNumber)
{
    // The ends of the range, where adding, negating or multiplying a count as an int would
    // overflow.
    for (const int number : {INT_MIN, INT_MAX})
    {
        const std::vector<EventResult> players{{number, "Bo", number}};
        // Closes the screen after its reply, so the next one opens over the bare hub.
        const auto answer = [this](BaseLayer* screen, const Package& state) {
            stage.reply(state);
            EXPECT_TRUE(screen->buttonsEnabled) << state.command;
            screen->close();
        };
        answer(open(HappyCZ::create()), dayGoals({number, number, number, number}, {number}));
        answer(open(HappyKF::create()), carnival({number, number, number, number}, {{number, {number}}}));
        answer(open(HappyXSSCLayer::create()), limitedDraw(number, number, {number}, players));
        answer(open(TuanGouLayer::create()), groupOffers(number, {{1, number, number}}));
        answer(open(RMBPetLayer::create()), petOffer({.counts = {{number, number}}}));
        answer(open(ZcmLayer::create()), luckyCat(number, players));
    }
}

TEST_F(TimedEvents, ASlowServerKeepsNobodyThere)
{
    // Leaves before the reply has come: the first button of the panel's menu must work during the
    // wait, and the spinner must go along with the screen.
    const auto leave = [this](BaseLayer* screen, const Package& answer) {
        open(screen);
        stage.wait(2);
        stage.tap(stage.find<TitledPanel>()->menu()->children().front());
        EXPECT_FALSE(stage.find<TitledPanel>()) << answer.command;
        EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));
        EXPECT_TRUE(hub->buttonsEnabled);
        // The reply arrives when its screen is gone. Nothing is checked after it; it just has to
        // do no harm.
        stage.reply(answer);
    };
    leave(HappyCZ::create(), dayGoals({.day = 1}, {}));
    leave(TuanGouLayer::create(), groupOffers(DAY, {{1, 0, 0}}));
}

// Whose tables lack keys of our own: those with a "_".
TEST_F(TimedEvents, SpeakToPlayersOfOtherServers)
{
    // With an empty table no key is found. A screen that then shows one of our own keys as text is
    // given away by the underscore.
    user->baseLanguageMap = {};
    const auto check = [this](BaseLayer* screen, const Package& state) {
        open(screen);
        stage.reply(state);
        EXPECT_EQ(stage.texts().find('_'), std::string::npos) << stage.texts();
        screen->close();
    };
    check(HappyXSSCLayer::create(), limitedDraw(DAY, 0, {}, {}));
    check(RMBPetLayer::create(), petOffer({}));
    check(ZcmLayer::create(), luckyCat(0, {}));
}

// --- The limited draw

TEST_F(TimedEvents, DrawsBringPointsThatOpenBoxes)
{
    // Too little for ten draws but enough for two single ones: the first reply leaves 300, and the
    // second draw is still sent.
    user->diamond = 600;
    open(HappyXSSCLayer::create());
    EXPECT_EQ(stage.sent(), "375");
    stage.reply(limitedDraw(2 * DAY, 0, {}, PLAYERS));
    EXPECT_TRUE(stage.showsWhole("3")) << "the place of the player, not of the namesake on another server";

    stage.tap(lang("xssc015")); // ten cost 2700
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    stage.tap(lang("xssc014"));
    EXPECT_EQ(stage.sent(), "377: 00 00 00 01");
    // The empty ranking in this reply takes the player's place away, which is checked further
    // down.
    stage.reply(limitedDrawn({.diamonds = 300, .score = 10, .extra = {1112003, 1}, .items = {{1130011, 2}}}, {}));
    EXPECT_EQ(user->diamond, 300);
    EXPECT_EQ(user->getItemNumberInBag(1130011), 2);
    stage.wait(4);
    stage.tapTag(DrawReveal::AGAIN);
    EXPECT_EQ(stage.sent(), "377: 00 00 00 01") << "the last diamonds pay for it";
    stage.refuse("tsxt020");
    EXPECT_TRUE(stage.shows(lang("xssc016"))) << "who is no longer among the best has no place";

    // The player has 10 points, so the box shows what it holds and asks the server for nothing.
    stage.tapTag(1); // asks for 100 points
    EXPECT_TRUE(stage.shows(user->getItemNameByID("1130011")));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(TimedEvents, ABoxOpensOnce)
{
    open(HappyXSSCLayer::create());
    // The server counts boxes from 1 and the tags from 0: the opened box 2 has tag 1, and a tap on
    // tag 0 asks for box 1.
    stage.reply(limitedDraw(DAY, 150, {2}, PLAYERS));
    stage.forgetSent();
    stage.tapTag(1);
    EXPECT_EQ(stage.sent(), "") << "it was opened before";
    stage.tapTag(0);
    EXPECT_EQ(stage.sent(), "378: 00 00 00 01");
    // A reply that breaks off must not mark the box as opened, or the reward could no longer be
    // claimed. The same request has to go out again.
    stage.replyCutShort(rewardReply(TIME_PET_REWARDS, {{1112003, 5}}));
    stage.tapTag(0);
    EXPECT_EQ(stage.sent(), "378: 00 00 00 01");
    stage.reply(rewardReply(TIME_PET_REWARDS, {{1112003, 5}}));
    stage.wait(1);
    stage.tap(lang("queding"));
    // After the complete reply the screen itself remembers the box, without asking for the state
    // anew.
    stage.tapTag(0);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(TimedEvents, TheRankingIsRefreshedNowAndThen)
{
    open(HappyXSSCLayer::create());
    // The event has 60 seconds left. The waits of 21 and 40 add up to 61: the first outlasts the
    // pause between two refreshes, the second the event.
    stage.reply(limitedDraw(60, 0, {}, {}));
    stage.forgetSent();
    stage.tap(lang("xssc013"));
    EXPECT_EQ(stage.sent(), "376");
    stage.reply(limitedDrawRanking(PLAYERS));
    EXPECT_TRUE(stage.shows("Ann"));
    stage.tap(lang("xssc013"));
    EXPECT_TRUE(stage.shows(lang("xssc017")));
    stage.wait(21);
    stage.tap(lang("xssc013"));
    EXPECT_EQ(stage.sent(), "376");
    stage.reply(limitedDrawRanking({}));
    stage.wait(40);
    for (const char* button : {"xssc013", "xssc014"})
    {
        stage.tap(lang(button));
        EXPECT_EQ(stage.sent(), "") << "it is over";
    }
}

TEST_F(TimedEvents, WithoutAnEventForTheServerThereAreNoBoxes)
{
    // A group without boxes of its own. The ranking still has to appear, and tag 0, the first box,
    // must be missing.
    user->serverGroupID = 100'000;
    HappyXSSCLayer* screen = open(HappyXSSCLayer::create());
    stage.reply(limitedDraw(DAY, 150, {}, PLAYERS));
    EXPECT_TRUE(stage.shows("Ann"));
    EXPECT_FALSE(stage.find(0));
    screen->close();
}

// --- Group buying

TEST_F(TimedEvents, GoodsGetCheaperTheMoreAreSold)
{
    const ValueMap row{{"price", 100},   {"price_9", 20},  {"price_8", 50},
                       {"price_7", 100}, {"price_6", 200}, {"price_5", 500}};
    // A price_N holds the number sold from which N tenths are asked: 49 is still below price_8, 50
    // reaches it. Nine tenths apply from the start, even below the 20 of price_9.
    for (const auto& [sold, price] : {std::pair{0, 90}, {49, 90}, {50, 80}, {150, 70}, {499, 60}, {500, 50}})
        EXPECT_EQ((GroupGoods{row, sold}.price()), price) << sold;
    // No thresholds and a count below zero still mean nine tenths: 6.3, given as 6.
    EXPECT_EQ((GroupGoods{ValueMap{{"price", 7}}, -1}.price()), 6);
}

TEST_F(TimedEvents, AGroupPurchaseChangesThePriceForTheNextOne)
{
    constexpr int TICKETS = 1; // 1250 diamonds; at most five for each player; from 200 sold on 6 tenths
    const auto buy = [&] { stage.tap(stage.find(0)->child(BUY_GOODS)); };
    // One diamond short of two tickets: with 199 sold one costs 7 tenths of 1250, which is 875,
    // and two cost 1750.
    user->diamond = 1749;
    open(TuanGouLayer::create());
    EXPECT_EQ(stage.sent(), "390");
    // Each offer is the goods, the number sold and the number this player has bought. Two of five
    // are used up, so the largest choice below is three.
    stage.reply(groupOffers(DAY, {{TICKETS, 199, 2}, {777, 5, 5}}));
    stage.tap(stage.find(0)->child(6));
    EXPECT_TRUE(stage.shows(formatText(lang("tuangoujm06"), 1)));
    buy();
    stage.tap(lang("zuida"));
    stage.tap(lang("queding"));
    EXPECT_TRUE(stage.shows(lang("xtts002"))) << "three cost 2625";
    stage.tapTag(14); // one less
    stage.tap(lang("queding"));
    EXPECT_EQ(stage.sent(), "") << "two cost 1750";
    stage.tapTag(14);
    stage.tap(lang("queding"));
    EXPECT_EQ(stage.sent(), "391: 00 00 00 01 00 00 00 01");
    // 1749 less 875 leaves 874, and the 200th sale brings the next price, 750.
    stage.reply(groupBought(874, 200, {1116002, 5}));
    EXPECT_EQ(user->diamond, 874);
    EXPECT_EQ(user->getItemNumberInBag(1116002), 5);
    stage.wait(1);
    stage.tap(lang("queding"));
    EXPECT_TRUE(stage.showsWhole("750"));
    // What is left, not what was bought: five less the two from before and the one from now.
    EXPECT_TRUE(stage.shows("2/5"));
}

TEST_F(TimedEvents, NobodyBuysMoreThanTheirShare)
{
    const auto buy = [&] { stage.tap(stage.find(0)->child(BUY_GOODS)); };
    open(TuanGouLayer::create());
    stage.reply(groupOffers(30, {{1, 0, 5}}));
    buy();
    EXPECT_TRUE(stage.shows(lang("xtts101")));
    stage.wait(31);
    // The share is still used up, yet the message is now that of the ended event, so the end is
    // checked first.
    buy();
    EXPECT_TRUE(stage.shows(lang("tsxt020")));
}

// --- The lucky cat

TEST_F(TimedEvents, TheCatPaysAfterItsDigitsHaveComeToRest)
{
    user->serverOpenTime = Clock::now() - 3 * DAY * int64_t(1000);
    user->diamond = 60;
    ZcmLayer* screen = open(ZcmLayer::create());
    EXPECT_EQ(stage.sent(), "400");
    stage.reply(luckyCat(0, PLAYERS));
    const auto pull = [&] { stage.tapTag(ZcmLayer::PAY); };
    pull();
    EXPECT_EQ(stage.sent(), "401");
    stage.reply(luckyCatPaid(115, {{1, "Bo", 105}}));
    // The diamonds count as soon as the reply is in; the ranking and the buttons wait for the
    // digits, between 1.7 and 2 seconds.
    EXPECT_EQ(user->diamond, 115);
    stage.wait(1.7f);
    EXPECT_FALSE(screen->buttonsEnabled);
    EXPECT_FALSE(stage.shows("Bo"));
    stage.wait(0.3f);
    EXPECT_TRUE(stage.shows("Bo"));
    // The number of the coming pull: one is used, so the second of eight is next.
    EXPECT_TRUE(stage.shows("2/8"));
    pull();
    EXPECT_EQ(stage.sent(), "401");
    stage.refuse("xtts002");

    // The refused pull left 115 diamonds. Four used pulls need a vip level above 3; level 4 gets
    // past that check and fails for lack of diamonds; after eight even level 15 has none left.
    for (const auto& [used, vip, reason] : {std::tuple{4, 3, "xtts156"}, {4, 4, "xtts002"}, {8, 15, "xtts267"}})
    {
        // The number of used pulls comes with the opening reply, so each case needs a new screen.
        screen->close();
        user->vipLevel = vip;
        screen = open(ZcmLayer::create());
        stage.reply(luckyCat(used, {}));
        stage.forgetSent();
        pull();
        EXPECT_TRUE(stage.shows(lang(reason))) << reason;
        EXPECT_EQ(stage.sent(), "");
    }
}

// --- The pet for whoever recharges

TEST_F(TimedEvents, WhoHasBoughtEnoughClaimsThePet)
{
    user->serverOpenTime = Clock::now() - 3 * DAY * int64_t(1000);
    RMBPetLayer* screen = open(RMBPetLayer::create());
    EXPECT_EQ(stage.sent(), "328: 00 00 03 E8");
    // The pet asks for 500, so 499 leaves 1 missing and shows the other button.
    stage.reply(petOffer({.counts = {{0, 499}}}));
    EXPECT_TRUE(stage.showsWhole("1"));
    EXPECT_TRUE(stage.showsWhole(lang("vipjm010")));
    screen->close();

    open(RMBPetLayer::create());
    stage.reply(petOffer({.counts = {{0, 500}}}));
    stage.forgetSent();
    stage.tap(lang("mrltjm03"));
    // The offer's number, 1000 or 03 E8, as in the opening request, and then 1.
    EXPECT_EQ(stage.sent(), "321: 00 00 03 E8 00 00 00 01");
    stage.reply(rewardReply(ACTIVITY_ITEM_GET, {{1130010, 80}}));
    EXPECT_EQ(user->getItemNumberInBag(1130010), 80);
    stage.wait(1);
    stage.tap(lang("queding"));
    // The button has changed its text after the claim and must not send a second one.
    stage.tap(lang("mrltjm04"));
    EXPECT_EQ(stage.sent(), "");
}
