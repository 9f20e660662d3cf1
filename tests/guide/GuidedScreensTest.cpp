/*
 * Plays guides through the real screens of a locally run game and checks where the player ends up.
 * A list of targets is turned into a tutorial table, the hub is opened anew, and the test taps
 * wherever the guide's overlay points until the obeyed steps are done. What counts then is the
 * screen or text that is visible, and whether the overlay is there or holds back. The first two
 * tests use no guide and tap the nodes at the paths themselves.
 */
#include "LocalPlay.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "city/MainCity.h"
#include "city/Mission.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "items/ItemGetChannel.h"

namespace
{
constexpr int HUB = 0;
constexpr int TOUCH = -2; // in place of a button

// One step: the tag of the screen it belongs to, and the tags that lead to a node inside it. The
// path may be a vector of tags or one bare number.
struct Target
{
    int screen;
    Value path;
    int button = 0; // what the guide presses there
};

// Guides from a table that isn't ours lead a player to all kinds of screens.
class GuidedScreens : public LocalPlay
{
protected:
    GuidedScreens() : LocalPlay("veteran") {}

    // The order counts: the two fields are set after the login and before the hub is created, so
    // the hub starts with an empty adList and the sign marked as opened.
    void enterHub()
    {
        logInAgain();
        user->adList = {};
        user->signAutoOpened = true;
        stage.show(MainCity::create());
        settle();
    }
    // Those to come are obeyed by the test.
    void follow(const std::vector<Target>& steps, const std::vector<Target>& toCome = {})
    {
        // Both lists become one chain with ids from 1 on, but the loop below obeys just the first
        // list. With two steps and one to come, ids 1 and 2 are played here and the guide is left
        // waiting at 3.
        std::vector<Target> all = steps;
        all.insert(all.end(), toCome.begin(), toCome.end());
        ValueMap table;
        for (int id = 1; const Target& step : all)
        {
            // The place in this vector is what counts: the path has index 0 and the button index
            // 10.
            const ValueVector parameter{step.path, 0, 0, 0, "", 1, 1, 0, 0, ValueVector{}, step.button};
            table[std::to_string(id)] = ValueMap{{"ID", id},
                                                 {"type", GuideStep::JUMP},
                                                 {"scenarios", step.screen},
                                                 {"next", id + 1},
                                                 {"parameter", parameter}};
            ++id;
        }
        // The table has to be in place before loadData looks up id 1, and the step has to be
        // loaded before the hub opens, or the hub would find no guide to show.
        user->baseTutorialMap = table;
        tutorial->loadData(1);
        stage.show(MainCity::create());
        settle();
        for (const Target& step : steps)
        {
            // A failed ASSERT in obey returns from obey alone, so the loop goes on and later steps
            // may report failures that merely follow from the first.
            obey(step);
            settle();
            stage.wait(0.5f); // rewards take their time
        }
    }
    // Taps the spot the overlay marks, not the target itself. A guide that points to the wrong
    // place therefore shows up as a missing overlay at a later step or as a wrong screen at the
    // end.
    void obey(const Target& step)
    {
        const Node* overlay = stage.find(BlockLayer::TAG);
        ASSERT_TRUE(overlay) << nameOf(step) << stage.texts();
        const Ref<Node> halo = overlay->children()[1]; // after the shade
        stage.tap(halo->toWorld({}));
    }
    // The tag alone would not do, because numbers repeat: 12 is a screen and also the last tag on
    // the hub's path to it. Null if no such screen is open.
    static BaseLayer* shown(const Target& target)
    {
        return dynamic_cast<BaseLayer*>(Sight::find(
            [&](const Node& node) { return node.tag() == target.screen && dynamic_cast<const BaseLayer*>(&node); }));
    }
    static Node* find(const Target& target)
    {
        BaseLayer* screen = shown(target);
        return screen ? BlockLayer::getDeepNode(target.path, screen) : nullptr;
    }
    static std::string nameOf(const Target& target)
    {
        // Gives for example "10007: 1 4 7 0", the screen and then its path.
        std::string name = std::to_string(target.screen) + ":";
        for (const Value& tag : target.path.asVector())
            name += " " + tag.asString();
        return name;
    }
};

Value path(std::initializer_list<Value> tags)
{
    return ValueVector(tags);
}
}

// Checks the paths by themselves, so a failure here is one of layout and not of the guide. Each
// way starts from a new hub, and each node is looked up only after the tap before it has settled,
// since that tap may open the screen it lies on.
TEST_F(GuidedScreens, ShowTheirButtonsByTheWayToThem)
{
    const Target modes{HUB, path({39, 12})}, arenas{HUB, path({39, 13})}, pet{HUB, path({41, 1000002})};
    const Target tower{12, path({33, 70})}, floor{33, path({1, 17, 1})};
    const Target arena{12, path({13, 70})}, timed{12, path({25, 70})}, join{25, path({1, 3, 6, 11})};
    const struct
    {
        std::vector<Target> targets;
        const char* then; // is to be read; null: a battle begins
    } ways[] = {
        {{modes, tower, floor, {10017, path({1, 3, 0})}}, nullptr},
        {{modes, tower, floor, {10017, path({1, 4, 6, 2})}, {10013, path({1, 2, 77})}}, "布阵"},
        {{arenas, arena, {13, path({1, 2, 7, 9, 6})}, {13, path({1, 2, 3, 1})}}, "名字"},
        {{arenas, arena, {13, path({1, 2, 3, 10})}, {10018, path({1, 3, 4, 5, 1, 6})}}, "今日挑战场次"},
        {{modes, timed, {25, path({1, 3, 4, 2})}, join, {25, path({8, 9, 10, 201})}}, nullptr},
        {{{HUB, path({39, 29})}, {29, path({9, 1})}, {29, path({12, 11})}}, "换一批新商品"},
        {{{HUB, path({39, 9})}, {42, path({1, 5, 0})}}, "红苹果"},
        {{pet, {10007, path({1, 4, 7, 0})}, {10005, path({11, 141})}}, "青铜矿"},
        {{pet, {10007, path({1, 5, 2})}}, "进化所需"},
        {{pet, {10007, path({1, 6, 8, 2})}}, "金狮"},
        {{pet, {10007, path({1, 3, 77})}}, "小满"},
        {{{HUB, path({39, 31})}, {31, path({1000009, 13})}, {10012, path({7})}, {31, path({16, 10})}}, "小满"},
    };
    for (const auto& [targets, then] : ways)
    {
        enterHub();
        for (const Target& target : targets)
        {
            const Node* node = find(target);
            ASSERT_TRUE(node) << nameOf(target) << stage.texts();
            stage.tap(node);
            settle();
            // This question comes up on some ways only. It is declined, so that the way goes on to
            // the screen the next target names.
            if (stage.shows("是否直接扫荡"))
                tap("取消");
            stage.wait(0.5f); // a new pet takes its time
        }
        EXPECT_TRUE(then ? stage.shows(then) : bool(BattleScene::getInstance()))
            << nameOf(targets.back()) << stage.texts();
    }
}

TEST_F(GuidedScreens, FindTheBoxesOfAVictory)
{
    logIn();
    auto* result = stage.show(BattleResultLayer::createResultForPark({{"battleResultPerfect", true}}));
    stage.wait(2);
    stage.tap(BlockLayer::getDeepNode(path({4, 13, 14, 1}), result));
    EXPECT_TRUE(stage.shows("取消")) << "it isn't free" << stage.texts();
}

TEST_F(GuidedScreens, LeadOnWhenTheirRepliesHaveCome)
{
    logIn();
    follow({{HUB, path({39, 12}), 12},
            {12, path({25, 70}), 25},
            {25, path({1, 3, 6, 11}), 11},
            {25, path({8, 9, 10, 101}), 12}});
    EXPECT_TRUE(BattleScene::getInstance()) << stage.texts();

    // Starts from the hub again with a table of its own; the battle reached above is no part of
    // this way.
    follow({{HUB, path({39, 29}), 29}, {29, path({9, 1}), TOUCH}, {29, path({12, 11}), 11}});
    EXPECT_TRUE(stage.shows("换一批新商品")) << stage.texts();
}

TEST_F(GuidedScreens, LockNothingWhereAStepComesAgain)
{
    constexpr int MAP = 10, BACK = 10, CHEST = 11, BOXES = 10009, CLOSE = 23;
    const Target levels{MAP, path({42, BACK}), BACK}, chest{MAP, path({14, CHEST}), CHEST}, close{BOXES, CLOSE, CLOSE};
    enterHub();
    // The same step stands in the table twice, as ids 4 and 5. Once 4 has closed the boxes, 5 has
    // nothing to point at, and the chest must still answer a tap so that the boxes can come back.
    follow({{HUB, path({39, MAP}), MAP}, levels, chest, close}, {close});
    EXPECT_FALSE(stage.find(BOXES));
    tap(CHEST);
    obey(close);
    EXPECT_FALSE(stage.find(BOXES));

    constexpr int TASKS = 20, CLAIM = 11, REWARD = 10010, TO_HUB = 9;
    // The last path ends at node 7 while the button pressed is 9: what a guide presses need not be
    // the tag it points at.
    follow({{HUB, path({39, TASKS}), TASKS}, {TASKS, 0, CLAIM}, {REWARD, path({4, 8, 7}), TO_HUB}});
    EXPECT_FALSE(stage.find(REWARD));
    tap(TASKS);
    EXPECT_TRUE(stage.find<Mission>()) << "the hub goes on without a guide";
}

TEST_F(GuidedScreens, WaitForTheAnswerToWhatTheyBegan)
{
    constexpr int TASKS = 20, BACK = 10;
    const Target claim{TASKS, 0, TOUCH};
    enterHub();
    follow({{HUB, path({39, TASKS}), TASKS}}, {claim, {TASKS, path({13, BACK}), BACK}});
    // No settle follows at once, so the check below sees the moment in which the claim is still
    // unanswered.
    obey(claim);
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "who left now would never get the reward";
    settle();
    takeRewards();
    EXPECT_TRUE(stage.find(BlockLayer::TAG));

    constexpr int SHOP = 29, NEW_GOODS = 11;
    follow({{HUB, path({39, SHOP}), SHOP}, {SHOP, path({9, 1}), TOUCH}, {SHOP, path({12, NEW_GOODS}), NEW_GOODS}},
           {{SHOP, path({9, BACK}), BACK}});
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "they cost diamonds";
    tap("取消");
    EXPECT_TRUE(stage.find(BlockLayer::TAG));
}

TEST_F(GuidedScreens, PullWhatTheyMeanIntoView)
{
    constexpr int MODES = 12, ENDLESS = 43, PETS = 31, FIND = 15;
    enterHub();
    follow({{HUB, path({39, MODES}), MODES}, {MODES, path({ENDLESS, 70}), ENDLESS}});
    EXPECT_TRUE(stage.find(ENDLESS)) << stage.texts();
    const ValueVector missing = user->getNoneOrderPetVec();
    // The last missing pet is taken because it should lie furthest down the list. The player must
    // lack at least one pet, or there is no last element to read.
    const int last = missing[missing.size() - 1].asInt();
    follow({{HUB, path({39, PETS}), PETS}, {PETS, path({last, FIND}), TOUCH}});
    EXPECT_TRUE(stage.find<ItemGetChannel>()) << stage.texts();
}

TEST_F(GuidedScreens, PressNothingBelowAPopup)
{
    constexpr int SHOP = 29, NORMAL = 1, OFFER = 1000, NEW_GOODS = 11, CLOSE = 7;
    enterHub();
    follow({{HUB, path({39, SHOP}), SHOP}, {SHOP, path({9, NORMAL}), TOUCH}, {SHOP, OFFER, TOUCH}},
           {{SHOP, path({12, NEW_GOODS}), NEW_GOODS}});
    // The popup has to be there first; without it, a missing overlay would prove nothing.
    ASSERT_TRUE(stage.find(CLOSE)) << stage.texts();
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "the offer would be another one";
    tap(CLOSE);
    EXPECT_TRUE(stage.find(BlockLayer::TAG));
}

TEST_F(GuidedScreens, PointAtNothingBelowAPopup)
{
    constexpr int DRAWS = 11, TEN = 72;
    const Target draw{DRAWS, path({11, 80, TEN}), TEN};
    enterHub();
    // The same draw is obeyed once and then left as the next step, so its button lies below the
    // results of the first draw.
    follow({{HUB, path({39, DRAWS}), DRAWS}, draw}, {draw});
    stage.wait(40); // until all that was drawn is shown
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "who obeyed would pay again";
    tap("确定");
    EXPECT_TRUE(stage.find(BlockLayer::TAG));
}
