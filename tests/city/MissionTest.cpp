/*
 * Plays the server for the task screen. open() answers request 185 with lists that pair a task's
 * ID with its progress; after that, 186 claims one task and 187 all finished daily ones. The reply
 * to a claim brings new lists, the player's level and stamina, and the rewards. Tests compare the
 * order of the rows, the requests sent and what the shared user has received.
 */
#include "city/Mission.h"
#include "RedDot.h"
#include "Stage.h"
#include "guide/Tutorial.h"
#include "items/DialogBuyRes.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Items.h"
#include "local/replies/Tasks.h"
#include "player/Feature.h"
#include "player/Report.h"

#include <gtest/gtest.h>

namespace
{
// Tasks of the sample tables.
constexpr int FIRST_LEVEL = 101, SECOND_LEVEL = 102;                                           // main line
constexpr int FIVE_BATTLES = 201, ELITE = 202, ONE_LEVEL_UP = 203, ARENA = 205, STAMINA = 207; // daily
constexpr int CANDY = 1112001;

class MissionScreen : public testing::Test
{
protected:
    MissionScreen() { user->vipLevel = 1; }

    Mission* open(const TaskLists& tasks)
    {
        auto* screen = host->add(Mission::create());
        EXPECT_EQ(stage.sent(), "185");
        stage.reply(taskList(tasks));
        return screen;
    }

    // Has to be called before open(), so that the guide is already waiting when the list arrives.
    // The line is the text the guide shows.
    void guideTo(const Value& target, int button, const char* line)
    {
        const ValueVector parameter{target, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{line}, button};
        user->baseTutorialMap["7"] =
            ValueMap{{"ID", 7}, {"type", GuideStep::JUMP}, {"scenarios", 20}, {"parameter", parameter}};
        tutorial->loadData(7);
    }

    // The ids of the rows, from the top.
    std::vector<int> listed() const
    {
        // Starts at the reward label of some row and climbs until the grandparent is the scroll
        // view: that node is the row, and its siblings are the other rows. Without such a label
        // the result is empty. The order relies on rows being added from the top down.
        std::vector<int> ids;
        const Node* row = stage.find("奖励：");
        while (row && !dynamic_cast<const ScrollView*>(row->parent()->parent()))
            row = row->parent();
        for (const Ref<Node>& each : row ? row->parent()->children() : std::vector<Ref<Node>>{})
            ids.push_back(each->tag());
        return ids;
    }

    Stage stage;
    BaseLayer* host = stage.show(make<BaseLayer>());
};
}

TEST_F(MissionScreen, FinishedTasksComeFirstAndAreClaimedAtOnce)
{
    open({.mainLine = {{FIRST_LEVEL, 1}},
          .claimedToday = {ELITE},
          .daily = {{ARENA, 3}, {FIVE_BATTLES, 4}, {ONE_LEVEL_UP, 1}}});
    // Finished tasks come first, then unfinished ones such as the 4 battles out of 5, then those
    // already claimed. Within a group the lower ID leads, so 203 stands before 205 although it was
    // given after it.
    EXPECT_EQ(listed(), (std::vector{ONE_LEVEL_UP, ARENA, FIVE_BATTLES, ELITE}));
    stage.tap("主线任务");
    EXPECT_FALSE(stage.shows("一键领取"));
    stage.tap("日常任务");
    stage.tap("一键领取");
    // Two bytes hold the number of tasks, here 2, and four bytes each ID: 203 is 0xCB and 205 is
    // 0xCD.
    EXPECT_EQ(stage.sent(), "187: 00 02 00 00 00 CB 00 00 00 CD");

    stage.reply(tasksClaimed({.mainLine = {{FIRST_LEVEL, 1}}, .claimedToday = {ELITE, ARENA, ONE_LEVEL_UP}},
                             {.level = 20, .stamina = 77}, {{.items = {{MONEY_GOLD, 50}}}, {.items = {{CANDY, 2}}}}));
    EXPECT_EQ(listed(), (std::vector{ELITE, ONE_LEVEL_UP, ARENA}));
    EXPECT_FALSE(stage.shows("一键领取"));
    // The dots follow the lists in the reply: the main line still has a finished task, while all
    // daily ones are claimed.
    EXPECT_TRUE(hasDot(MAIN_MISSIONS));
    EXPECT_FALSE(hasDot(DAILY_MISSIONS));
    EXPECT_EQ(user->gold, 50);
    EXPECT_TRUE(stage.shows("77")) << "the player's stamina";
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 2);
}

TEST_F(MissionScreen, RewardsComeBeforeTheNewLevel)
{
    open({.daily = {{ARENA, 3}, {ONE_LEVEL_UP, 1}}});
    stage.tap("竞技高手");
    stage.reply(taskClaimed({.daily = {{ONE_LEVEL_UP, 1}}}, {.level = 21}, {.exp = 30}));
    stage.wait(2);
    // The reply raises the level from 20 to 21 and brings a reward. Both effects need the player's
    // attention, so the second waits until the first has been confirmed.
    EXPECT_FALSE(stage.shows("训练师等级"));
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
    stage.tap("确定");
    EXPECT_FALSE(stage.find(ItemGetEffect::TAG));
    stage.wait(2);
    EXPECT_TRUE(stage.shows("训练师等级"));
    stage.tap("确定");

    stage.forgetSent();
    stage.tap("一起长大");
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CB");
    stage.reply(taskClaimed({}, {.level = 22}, {}));
    stage.wait(2);
    EXPECT_TRUE(stage.shows("训练师等级")) << "at once where there is no reward";
}

TEST_F(MissionScreen, ATapDoesWhatItsPlaceSays)
{
    constexpr int UNTOUCHABLE = 1;
    Mission* screen = open({.daily = {{UNTOUCHABLE, 1}, {ONE_LEVEL_UP, 1}, {STAMINA, 0}}});
    const Vec2 finished = stage.find("一起长大")->toWorld({});

    // None of these may claim anything: a tap 121 points above the finished task's title, a tap on
    // the title of an unfinished task, and a drag that begins on the finished one.
    stage.tap(finished + Vec2{0, 121});
    stage.tap("补充体力");
    stage.drag(finished, finished + Vec2{0, 30});
    EXPECT_EQ(stage.sent(), "");

    stage.tap("前往");
    EXPECT_TRUE(screen->child(DialogBuyRes::TAG));
    screen->remove(DialogBuyRes::TAG);
    // The dialog was removed by its tag and not closed, so the buttons have to be enabled by hand.
    screen->setEnableAllButtons(true);
    stage.forgetSent();

    stage.tap(finished);
    stage.tap(finished);
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CB");
    // sent() hands out one request at a time, so an empty second answer proves that the second tap
    // sent nothing. The refusal below ends the wait and lets the same task be claimed again.
    EXPECT_EQ(stage.sent(), "") << "one request at a time";
    stage.refuse("xtts001");
    stage.tap(finished);
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CB");
}

// While it is asked for, nothing can be claimed: the answer may be older than that.
TEST_F(MissionScreen, TheListIsFreshAfterAPurchase)
{
    constexpr int CLOSE = 7, BUY = 8;
    user->diamond = 50;
    open({.daily = {{ARENA, 3}, {STAMINA, 0}}});
    stage.tap("前往");
    stage.reply(boughtToday(0));
    stage.wait(0.5f);
    stage.tapTag(BUY);
    stage.forgetSent();
    stage.reply(staminaBought(0, 130, 77));
    // The list is asked for when the dialog closes, not when the purchase arrives.
    EXPECT_EQ(stage.sent(), "") << "the dialog is still there";
    stage.tapTag(CLOSE);
    stage.tap("竞技高手");
    EXPECT_EQ(stage.sent(), "185");
    // The tap on the finished task came before the new list and must have been ignored. After the
    // list it claims 205 as usual.
    EXPECT_EQ(stage.sent(), "");
    stage.reply(taskList({.daily = {{ARENA, 3}, {STAMINA, 1}}}));
    stage.tap("竞技高手");
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CD");
}

TEST_F(MissionScreen, DailyTasksOpenWithTheirLevel)
{
    user->level = 1;
    const TaskLists tasks{.mainLine = {{FIRST_LEVEL, 0}, {SECOND_LEVEL, 1}}, .daily = {{ARENA, 3}}};
    Mission* screen = open(tasks);
    EXPECT_EQ(listed(), (std::vector{SECOND_LEVEL, FIRST_LEVEL}));
    EXPECT_TRUE(stage.shows(user->getLevelFullName(1900101))) << "which level is to be cleared";
    stage.tap("日常任务");
    EXPECT_TRUE(stage.shows(user->getOpenLvLimit(Feature::DAILY_TASKS)));
    // Two rows mean that the main line is still shown, since the daily list holds one task.
    EXPECT_EQ(listed().size(), 2);

    user->level = 20;
    screen->setCurrVisit(true); // back from where it rose
    // Coming back asks for the list again, and this answer is needed before the other tab can be
    // used.
    stage.reply(taskList(tasks));
    stage.tap("日常任务");
    EXPECT_EQ(listed(), std::vector{ARENA});
}

TEST_F(MissionScreen, StaysWhereThePlayerHasScrolledTo)
{
    const TaskLists tasks{.mainLine = {{FIRST_LEVEL, 1}, {SECOND_LEVEL, 1}, {103, 1}, {104, 1}, {105, 1}, {106, 1}},
                          .daily = {{FIVE_BATTLES, 5}, {ELITE, 9}, {ONE_LEVEL_UP, 1}, {204, 9}, {ARENA, 3}, {206, 9}}};
    open(tasks);
    // The pointer is used again after the claim, so the same scroll view must stay in place and
    // get new rows.
    const auto* list = stage.find<ScrollView>();
    // The smallest offset shows the top of the list, and scrolling down makes it larger.
    const float top = list->minOffset().y;
    stage.drag({400, 200}, {400, 320});
    stage.wait(3);
    const float scrolled = list->offset().y;
    EXPECT_GT(scrolled, top);
    stage.tap("竞技高手");
    stage.reply(taskClaimed(tasks, {.level = 20}, {}));
    // A new list after a claim keeps the player's place, while changing the tab starts at the top.
    EXPECT_EQ(list->offset().y, scrolled);
    stage.tap("主线任务");
    EXPECT_EQ(list->offset().y, list->minOffset().y);
}

TEST_F(MissionScreen, SaysWhenAllAreDone)
{
    host->add(Mission::create());
    stage.refuse("xtts001");
    stage.tap("主线任务");
    // After a refusal no list is known, which is different from a list without tasks. The second
    // half shows the text with a main line that is really empty.
    EXPECT_FALSE(stage.shows("全部完成")) << "nobody knows";
    host->removeChildren();
    stage.forgetSent();

    open({.daily = {{ARENA, 3}}});
    EXPECT_FALSE(stage.shows("全部完成"));
    stage.tap("主线任务");
    EXPECT_TRUE(stage.shows("全部完成"));
}

TEST_F(MissionScreen, ATaskWithoutARowInTheTablesLeadsNowhere)
{
    open({.daily = {{999, 0}}});
    // With no row to take a name and a goal from, the ID serves as the title and 1 as the goal,
    // and there is no button to go anywhere.
    EXPECT_TRUE(stage.shows("999"));
    EXPECT_TRUE(stage.shows("0/1"));
    EXPECT_FALSE(stage.shows("前往"));
}

TEST_F(MissionScreen, AReplyThatIsCutShortGivesNothing)
{
    open({.daily = {{ARENA, 3}}});
    stage.tap("竞技高手");
    stage.forgetSent();
    stage.replyCutShort(taskClaimed({}, {.level = 30}, {.items = {{MONEY_GOLD, 50}, {CANDY, 2}}}));
    EXPECT_EQ(user->level, 20);
    EXPECT_EQ(user->gold, 0);

    // The broken reply still ends the wait for an answer, so the task can be claimed once more.
    // Level and gold have kept their values of 20 and 0.
    stage.tap("竞技高手");
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CD");
}

TEST_F(MissionScreen, TheListIsFreshAfterAnotherScreen)
{
    user->setSyncRedTipsMap(Report::TASKS, true);
    Mission* screen = open({.daily = {{ARENA, 2}}});
    auto* other = Mission::create();
    screen->openScreen(other);
    // Drops what opening the other screen has sent, so the 185 below comes from the first screen,
    // which asks again when it is shown.
    stage.forgetSent();
    EXPECT_FALSE(stage.shows("竞技高手"));
    other->close();
    EXPECT_TRUE(stage.shows("竞技高手"));
    EXPECT_EQ(stage.sent(), "185");
    EXPECT_FALSE(user->syncRedTipsMap["KEY_RED_MISSION_MENU"].asBool()) << "the player has seen what was new";
}

TEST_F(MissionScreen, TheGuidePointsAtTheFirstFinishedTask)
{
    guideTo(0, 11, "领取奖励");
    open({.mainLine = {{FIRST_LEVEL, 0}}, .daily = {{FIVE_BATTLES, 0}, {ARENA, 3}}});
    EXPECT_TRUE(stage.shows("领取奖励"));
    stage.tap("竞技高手");
    EXPECT_EQ(stage.sent(), "") << "the guide takes every other touch";
    const Node* row = stage.find("竞技高手")->parent();
    // The guide lets touches through at the row's button, 763 points from the left and at half the
    // height. The title of the same row is outside that spot.
    stage.tap(row->toWorld({763, row->height() / 2}));
    EXPECT_EQ(stage.sent(), "186: 00 00 00 CD");
}

TEST_F(MissionScreen, TheGuideClaimsAllDailyTasks)
{
    guideTo(ValueVector{13, 13}, 13, "一键领取");
    open({.mainLine = {{FIRST_LEVEL, 1}}, .daily = {{FIVE_BATTLES, 5}, {ELITE, 0}, {ARENA, 3}}});
    stage.tick();
    // The target of the guide is a path of tags, 13 and then 13 within it, and leads to this same
    // button.
    const Node* button = stage.find<Mission>()->child(13)->child(13);
    stage.tap(button);
    stage.tap(button);
    // 201 with 5 battles and 205 with 3 are finished. 202 at 0 is left out, and so is the finished
    // task of the main line, since this button claims daily ones.
    EXPECT_EQ(stage.sent(), "187: 00 02 00 00 00 C9 00 00 00 CD");
}
