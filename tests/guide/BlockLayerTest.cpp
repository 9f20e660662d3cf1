/*
 * Runs the guide's overlay over a screen that writes down what gets through to it. A test loads
 * two steps, of which the first belongs to this screen, lets checkTutorial() put up the overlay
 * and then taps. The record holds the current step at the time of each event, so it tells whether
 * the screen was reached before or after the guide moved on. Once a step is done or can't be
 * shown, the overlay must be gone and the buttons on again.
 */
#include "guide/BlockLayer.h"
#include "Stage.h"
#include "guide/GuidedMap.h"
#include "guide/Tutorial.h"
#include "login/LoadScene.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int SCREEN = 5;
constexpr int BUTTON = 7; // directly on the screen
constexpr int LIST = 8;
constexpr int ROW = 3; // in the list, with a button of its own
constexpr int ROW_BUTTON = 18;
// Placed at x 2000, where no touch on the stage gets to it.
constexpr int FAR_AWAY = 9;
constexpr Vec2 ELSEWHERE{900, 500};

// Writes down what reaches it, and which step was the current one then.
struct Screen : BaseLayer, GuidedMap
{
    static Screen* create() { return make<Screen>(); }
    bool init() override
    {
        // The guide's step names its screen by this tag.
        setTag(SCREEN);
        add(Node::create({80, 80}), {.at = {200, 200}, .tag = BUTTON});
        add(Node::create({80, 80}), {.at = {2000, 200}, .tag = FAR_AWAY});
        auto* list = add(ScrollView::create({200, 300}), {.at = {500, 100}, .tag = LIST});
        list->container()
            ->add(Node::create({200, 90}), {.at = {0, 50}, .tag = ROW})
            ->add(Node::create({60, 30}), {.at = {100, 30}, .tag = ROW_BUTTON});
        list->setOwnTouch(false);
        takeTouches({this, &Screen::touched});
        return true;
    }

    // The number is that of the sender the overlay makes up from the step, such as 31, not the tag
    // 7 of the touched node.
    void clickButton(Node* sender) override { note("button " + std::to_string(sender->tag())); }
    bool openPanelWithLevel(int levelID) override
    {
        note("level " + std::to_string(levelID));
        return true;
    }
    Node* levelCell(int index) override { return BlockLayer::getDeepNode(ValueVector{LIST, index}, this); }
    void startBattle(int index) override { note("battle " + std::to_string(index)); }

    void touched(const Touch& touch) { note(isTouchInNode(touch, child(BUTTON)) ? "touch" : "touch beside it"); }
    void note(const std::string& event)
    {
        // Marks events that arrive while the buttons are still off.
        events += event + " at step " + std::to_string(tutorial->currentStepID()) + (buttonsEnabled ? ";" : " (off);");
    }

    std::string events;
};

class Overlay : public testing::Test
{
protected:
    // The first of two steps; the second is at home elsewhere.
    Screen* begin(GuideStep::Type type, const ValueVector& parameter)
    {
        // Step 2 names another screen, so once step 1 is done no new overlay covers this one and
        // its state can be checked.
        user->baseTutorialMap = {
            {"1", ValueMap{{"ID", 1}, {"type", type}, {"scenarios", SCREEN}, {"next", 2}, {"parameter", parameter}}},
            {"2", ValueMap{{"ID", 2}, {"scenarios", SCREEN + 1}}}};
        tutorial->loadData(1);
        Screen* screen = stage.show(Screen::create());
        // Lets the tests see that the guide switches the buttons on again by itself.
        screen->setEnableAllButtons(false); // as it was while it waited for its first reply
        screen->checkTutorial();
        return screen;
    }
    static ValueVector pointing(const Value& target, int button, const ValueVector& lines = {})
    {
        // The target comes first, the lines are tenth and the code is last. A positive code goes
        // to clickButton(); -2 hands the touch to the screen before the next step begins, -3 after
        // it.
        return {target, 0, 0, 0, "", 1, 1, 0, 0, lines, button};
    }

    Stage stage;
};
}

TEST_F(Overlay, ATalkShowsALineForEachTouchAndThenGoesOn)
{
    const Screen* screen = begin(GuideStep::TALK, {"", "Mia", 1, 0, ValueVector{"one", "two", "three"}});
    EXPECT_TRUE(stage.shows("Mia"));
    for (const char* line : {"one", "two", "three"})
    {
        EXPECT_TRUE(stage.shows(line));
        EXPECT_EQ(tutorial->currentStepID(), 1);
        // A touch anywhere turns to the next line; the one on the last line ends the step.
        stage.tap(ELSEWHERE);
    }
    EXPECT_EQ(tutorial->currentStepID(), 2);
    EXPECT_FALSE(stage.find(BlockLayer::TAG));
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_EQ(screen->events, "");
}

TEST_F(Overlay, LetsOnlyTheGuidedTouchThrough)
{
    Screen* screen = begin(GuideStep::JUMP, pointing(BUTTON, 31, {"one", "two"}));
    const Vec2 target{240, 240};
    // While lines are left, even a touch on the target just turns the page.
    stage.tap(target);
    EXPECT_TRUE(stage.shows("two"));
    stage.tap(ELSEWHERE);
    EXPECT_EQ(screen->events, "");

    // The button reaches 40 from its centre, so this touch is 4 beside it and still counts.
    stage.tap(target + Vec2{44, 19});
    EXPECT_EQ(screen->events, "button 31 at step 2;") << "the screen that it opens shows the next step";
    EXPECT_FALSE(stage.find(BlockLayer::TAG));
}

TEST_F(Overlay, HandsTheTouchToTheScreenBeforeOrAfterTheNextStep)
{
    const struct
    {
        int code;
        const char* events;
    } ways[] = {{-2, "touch at step 1;"}, {-3, "touch at step 2;"}};
    for (const auto& [code, events] : ways)
    {
        const Screen* screen = begin(GuideStep::JUMP, pointing(BUTTON, code));
        stage.tapTag(BUTTON);
        EXPECT_EQ(screen->events, events);
        EXPECT_EQ(tutorial->currentStepID(), 2);
        EXPECT_TRUE(screen->buttonsEnabled) << "nothing has taken over";
    }
    Screen* screen = begin(GuideStep::JUMP, pointing(BUTTON, -2));
    screen->openPopup(make<BaseLayer>());
    // The touch is handed on as an ordinary one, so the popup on top catches it. The step counts
    // as done all the same.
    stage.tapTag(BUTTON);
    EXPECT_EQ(screen->events, "") << "the popup hides it";
    EXPECT_EQ(tutorial->currentStepID(), 2);
}

TEST_F(Overlay, FindsTargetsInLists)
{
    // A path of tags: the list, the row within it, the button within that.
    const Screen* screen = begin(GuideStep::JUMP, pointing(ValueVector{LIST, ROW, ROW_BUTTON}, 4));
    stage.tapTag(ROW_BUTTON);
    EXPECT_EQ(screen->events, "button 4 at step 2;");
}

TEST_F(Overlay, MeansTheNearestPartThatIsSeen)
{
    Screen* screen = stage.show(Screen::create());
    Node* own = screen->child(BUTTON);
    // With z -1 its parent comes before the button, so a search that went down each branch first
    // would find the deeper node. The nearer one has to win until it is hidden.
    const Node* deeper = screen->add(Node::create(), {.z = -1})->add(Node::create(), {.tag = BUTTON});
    EXPECT_EQ(BlockLayer::getDeepNode(BUTTON, screen), own);
    own->setVisible(false);
    EXPECT_EQ(BlockLayer::getDeepNode(BUTTON, screen), deeper);
}

TEST_F(Overlay, EndsTheGuideWhereItsTargetCantBeTouched)
{
    // A missing tag, a path that ends within the list, and a node outside the stage. An overlay
    // without a reachable target would block the player for good, so the guide stops.
    for (const Value& target : {Value(404), Value(ValueVector{LIST, 404}), Value(FAR_AWAY)})
    {
        const Screen* screen = begin(GuideStep::JUMP, pointing(target, 4));
        EXPECT_FALSE(tutorial->isActive());
        EXPECT_FALSE(stage.find(BlockLayer::TAG));
        EXPECT_TRUE(screen->buttonsEnabled);
    }
}

TEST_F(Overlay, KeepsANetworkErrorWithinReach)
{
    begin(GuideStep::TALK, {"", "Mia", 1, 0, ValueVector{"one"}})->showNetworkErrorDialog("No connection");
    // The dialog must lie above the overlay: this tap has to reach its button and lead back to
    // loading.
    stage.tap(lang("queding"));
    EXPECT_TRUE(LoadScene::getInstance());
}

TEST_F(Overlay, StartsTheBattleOfALevel)
{
    const Screen* screen = begin(GuideStep::RAID, {0, 1900101, ROW});
    stage.tapTag(ROW_BUTTON);
    // The level opens by itself as soon as the step begins, with the buttons still off. The battle
    // waits for the tap and starts before the guide moves on.
    EXPECT_EQ(screen->events, "level 1900101 at step 1 (off);battle 3 at step 1;");
    EXPECT_EQ(tutorial->currentStepID(), 2);

    // The level has no such cell, so the step is kept instead of ending the guide.
    screen = begin(GuideStep::RAID, {0, 1900101, 404});
    EXPECT_EQ(tutorial->currentStepID(), 1) << "the map offers it again when it shows the level";
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Overlay, OnlyPointsInABattle)
{
    Screen* screen = begin(GuideStep::BATTLE, pointing(0, 0, {"Combine them"}));
    screen->add(BlockLayer::createWithBattle({240, 240}, TutorialDir::SwipeRight, 2));
    EXPECT_TRUE(stage.shows("Combine them"));
    // This overlay leaves the buttons alone, and begin() switched them off. The touch then passes
    // through it, and the step stays the same.
    screen->setEnableAllButtons(true);
    stage.tapTag(BUTTON);
    EXPECT_EQ(screen->events, "touch at step 1;");
}

TEST_F(Overlay, TellsAStorySceneWhenItsTalkIsOver)
{
    Screen* screen = begin(GuideStep::BATTLE, {});
    // A talk outside the guide's steps: its end calls back and leaves the current step at 1.
    BlockLayer::createWithTalk({"", "Mia", 1, 0, ValueVector{"one"}}, {screen, [screen] { screen->note("over"); }})
        ->cover(screen);
    stage.tap(ELSEWHERE);
    EXPECT_EQ(screen->events, "over at step 1;");
}
