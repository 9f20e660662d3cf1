/*
 * Drives the screens of a new server's events through a simulated stage: a test opens a screen,
 * checks the request it sent, plays the server's reply and looks at what is shown. Requests are
 * compared as text, an order number followed by its bytes in hex, so "331: 00 00 00 01" is order
 * 331 with the number 1. The goals themselves are counted by eventGoal from the fields of the
 * global user, which the tests set beforehand. Replies have to come in the order of the requests
 * they answer.
 */
#include "Stage.h"
#include "city/MainCity.h"
#include "events/EventGoal.h"
#include "events/GoalRow.h"
#include "events/HappyCZ.h"
#include "events/HappyKF.h"
#include "events/HappyRankLayer.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Activities.h"
#include "local/replies/Events.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

// The events of a new server: one goal a day, the carnival, the races.
namespace
{
class NewServer : public testing::Test
{
protected:
    template <class Screen> Screen* open(Screen* screen)
    {
        hub->openPopup(screen);
        stage.tick();
        return screen;
    }
    void takeRewards()
    {
        stage.wait(1);
        stage.tap(lang("queding"));
    }
    void tapGoal(int place) { stage.tap(goalButton(place)); }
    // In a row of the carnival's list; null where the goal has paid.
    Node* goalButton(int place) { return stage.find<ScrollView>()->container()->child(place)->child(GOAL_BUTTON); }

    Stage stage;
    // Built through stage, so it has to stay declared after it.
    BaseLayer* hub = stage.show(make<BaseLayer>());
};
}

TEST_F(NewServer, AGoalCountsWhatThePlayerHas)
{
    // Qualities 4 and 7, stars 2 and 3: the thresholds in the table below lie on or just beside
    // these values, to catch a comparison that is off by one.
    stage.givePet("1000001", 1, 2);
    stage.givePet("1000002", 1, 3);
    user->userPetsMap["1000001"]["quality"] = 4;
    user->userPetsMap["1000002"]["quality"] = 7;
    user->userPetsMap["1000001"]["petEquip"][0]["petEquipAwake"] = 3;
    user->userPetsMap["1000001"]["petEquip"][1]["petEquipSgtar"] = 1;
    user->setUserLevelMap({{"1900105", ValueMap{}}});
    user->arenaWinCount = 5;
    user->arenaRank = 50;
    user->trialTopFloor = 12;

    // A condition with two numbers is how many are needed, then the least value that counts. {4,
    // 3} asks for four pets of 3 stars; one of the two pets has them, hence "1/4". A rank goal is
    // reached or not: rank 50 meets {50} with "1/1" and misses {49} with "0/1", since a smaller
    // rank is better.
    const struct
    {
        int kind;
        ValueVector condition;
        const char *numbers, *text;
    } cases[] = {
        {PLAYER_LEVEL, {25}, "20/25", "训练师达到25级"},
        {BATTLE_WON, {"1900105"}, "1/1", "雪狼王"},
        {ELITE_BATTLE_WON, {1910101}, "0/1", "通关"},
        {PETS_OF_QUALITY, {2, 4}, "2/2", "2只蓝色品质"},
        {PETS_OF_QUALITY, {1, 8}, "0/1", "紫+1"},
        {PETS_WITH_STARS, {4, 3}, "1/4", "4只3星"},
        {EQUIPMENT_OF_QUALITY, {1, 3}, "1/1", "1件蓝色品质"},
        {EQUIPMENT_WITH_STARS, {2, 1}, "1/2", "2件1星"},
        {ARENA_WINS, {5}, "5/5", "5次"},
        {ARENA_RANK, {50}, "1/1", "第50名"},
        {ARENA_RANK, {49}, "0/1", "第49名"},
        {TRIAL_FLOOR, {20}, "12/20", "20层"},
        {11, {20}, "0/0", ""},
    };
    // Indexed by the goal's kind, so the order has to follow the values of the kinds; both kinds
    // of battle share a pattern.
    constexpr const char* PATTERNS[] = {"",
                                        "mb_dengji",
                                        "mb_guanka",
                                        "mb_guanka",
                                        "mb_pinzhi",
                                        "mb_xingji",
                                        "mb_zbpinzhi",
                                        "mb_zbxingji",
                                        "mb_jjcsheng",
                                        "mb_jjcpaiming",
                                        "mb_shilian",
                                        ""};
    for (const auto& [kind, condition, numbers, text] : cases)
    {
        const EventGoal goal = eventGoal(kind, condition, PATTERNS[kind]);
        EXPECT_EQ(goal.numbers(), numbers) << goal.text;
        EXPECT_NE(goal.text.find(text), std::string::npos) << goal.text;
    }
    // Rank 0 means unranked. Compared as a plain number it would be better than 5000 and reach the
    // goal.
    user->arenaRank = 0;
    EXPECT_FALSE(eventGoal(ARENA_RANK, {5000}, "mb_jjcpaiming").isReached()) << "without a rank";
}

TEST_F(NewServer, EachDayPaysOnceItsGoalIsReached)
{
    user->setUserLevelMap({{"1900105", ValueMap{}}});
    open(HappyCZ::create());
    EXPECT_EQ(stage.sent(), "330");
    // The server is at day 3 and nothing has been taken, so days 1 to 3 are open and day 4 is not.
    stage.reply(dayGoals({.day = 3}, {}));
    EXPECT_TRUE(stage.shows(formatText(lang("huodongtjm01"), 5)));
    stage.tap(lang("hdxt020")); // day 4
    EXPECT_TRUE(stage.shows(formatText(lang("xtts183"), 4)));
    EXPECT_TRUE(stage.shows("雪狼王")) << "the first day is still shown";

    stage.tap(lang("hdxt005"));
    EXPECT_EQ(stage.sent(), "331: 00 00 00 01");
    // A refusal must leave the reward claimable: the same button is tapped again, and it is this
    // second request that the reply below answers.
    stage.refuse("xtts001");
    stage.tap(lang("hdxt005"));
    stage.forgetSent();
    // This reply carries what is gained, not the new total, so the check is relative to the amount
    // before.
    const int before = user->diamond;
    stage.reply(rewardReply(RECHARGE_DAY_ITEM, {{MONEY_DIAMOND, 50}}));
    EXPECT_EQ(user->diamond, before + 50);
    takeRewards();
    EXPECT_FALSE(stage.shows(lang("hdxt005")));
    stage.tap(lang("hdxt018"));
    EXPECT_FALSE(stage.shows(lang("hdxt005"))) << "the second day's goal is far";
}

TEST_F(NewServer, FiveDaysEarnTheFinalReward)
{
    for (const bool enough : {false, true})
    {
        HappyCZ* screen = open(HappyCZ::create());
        stage.forgetSent();
        // Four days taken are one too few; the fifth brings up the button of the final reward,
        // which is claimed as number 8 with the same order as a day.
        stage.reply(dayGoals({.day = 9}, enough ? std::set{1, 2, 3, 4, 5} : std::set{1, 2, 3, 4}));
        EXPECT_EQ(stage.shows(lang("hdxt005")), enough);
        if (enough)
        {
            stage.tap(lang("hdxt005"));
            EXPECT_EQ(stage.sent(), "331: 00 00 00 08");
            stage.reply(rewardReply(RECHARGE_DAY_ITEM, {}));
            EXPECT_FALSE(stage.shows(lang("hdxt005")));
        }
        screen->close();
        // Closing the popup has to give the hub its buttons back.
        EXPECT_TRUE(hub->buttonsEnabled);
    }
}

TEST_F(NewServer, TheCarnivalPaysGoalByGoal)
{
    open(HappyKF::create());
    EXPECT_EQ(stage.sent(), "332");
    // Goal 1 of list 1 is taken. Goals count from 1 in messages and from 0 on the screen, so this
    // is place 0, and the tap on place 1 below sends 2.
    stage.reply(carnival({.day = 2}, {{1, {1}}})); // the player is at level 20: three of four goals
    stage.tap("第三天");
    EXPECT_TRUE(stage.shows(formatText(lang("xtts183"), 3)));
    EXPECT_FALSE(goalButton(0)) << "that goal has paid";

    tapGoal(1);
    EXPECT_EQ(stage.sent(), "333: 00 00 00 01 00 00 00 02");
    stage.reply(rewardReply(OPEN_SERVICE_ITEM, {{1112003, 5}}));
    EXPECT_EQ(user->getItemNumberInBag(1112003), 5);
    takeRewards();
    EXPECT_FALSE(goalButton(1));

    stage.tap("第二天");
    EXPECT_TRUE(stage.shows("精灵进化"));
    EXPECT_FALSE(stage.shows("等级达人"));
}

TEST_F(NewServer, FromTheCarnivalThePlayerGoesToWorkAndComesBack)
{
    stage.givePet("1000001");
    HappyKF* screen = open(HappyKF::create());
    stage.reply(carnival({.day = 5}, {}));
    // Drops the request made on opening, so that the "332" expected below can only be a second
    // one.
    stage.forgetSent();
    stage.tap("第二天");
    tapGoal(0);
    // Stops the test here if no screen was opened on top, as the next line would use a null
    // pointer.
    ASSERT_TRUE(dynamic_cast<BaseLayer*>(screen->children().back().get())) << "where pets evolve";
    dynamic_cast<BaseLayer*>(screen->children().back().get())->close();
    EXPECT_EQ(stage.sent(), "332") << "the player may have come closer";
    // Changed before the reply comes, because the reply makes the screen count again: one pet of
    // the two needed is now good enough.
    user->userPetsMap["1000001"]["quality"] = 9;
    stage.reply(carnival({.day = 5}, {}));
    EXPECT_TRUE(stage.shows("1/2"));
}

TEST_F(NewServer, TheArenaTakesTheCarnivalsPlace)
{
    user->headImage = 1;
    user->level = 30;
    MainCity* city = stage.show(MainCity::create());
    // Held weakly, since a strong reference would keep the screen alive and the check that it is
    // gone could not succeed.
    const Weak<HappyKF> carnivalScreen = HappyKF::create();
    city->openPopup(carnivalScreen);
    stage.tick();
    stage.reply(carnival({.day = 5}, {}));
    stage.tap("第四天");
    tapGoal(0);
    stage.tick();
    EXPECT_FALSE(carnivalScreen);
    EXPECT_FALSE(city->buttonsEnabled);
    EXPECT_FALSE(stage.find(HubButton::BAG)) << "the hub can be seen behind the arena";
}

TEST_F(NewServer, ARaceShowsWhoLeadsOnceRankingsAreOpen)
{
    open(HappyRankLayer::createWithZhanLi());
    EXPECT_EQ(stage.sent(), "334");
    stage.reply(raceRanking(OPEN_SERVICE_POWER, 3, {{"Ann", 31, 900}, {"Bo", 12, 800}}));
    EXPECT_FALSE(stage.shows("Ann"));
    stage.tap(lang("huodongpaihang"));
    EXPECT_TRUE(stage.shows("Ann"));
    // Looks for a text that is exactly "31", as the digits could also be part of a longer number.
    EXPECT_TRUE(stage.showsWhole("31")) << "her level";
    EXPECT_TRUE(stage.shows(lang("zhandouli")));

    // The level is checked when the tab is opened, not just when the screen is made; going to the
    // rules and back is enough to hide the list.
    user->level = 1;
    stage.tap(lang("huodongguize"));
    stage.tap(lang("huodongpaihang"));
    EXPECT_FALSE(stage.shows("Ann"));
    EXPECT_TRUE(stage.shows(lang("quzhengzhan")));
}
