/*
 * Drives the shared screen parts through a simulated stage: each test builds a part on a fresh
 * screen, taps or drags it, then checks positions, visibility and touch routing. The fixture's
 * screen records the tags of pressed buttons in order, so a test can tell both which button got a
 * touch and which did not.
 */
#include "Stage.h"
#include "engine/scene/Stagehand.h"
#include "ui/Backdrop.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/TabBar.h"
#include "ui/TitledPanel.h"

#include <gtest/gtest.h>

namespace
{
constexpr int BACK = 10;
constexpr int CLOSE = 11;

class ScreenParts : public testing::Test
{
protected:
    struct Screen : BaseLayer
    {
        static Screen* create() { return make<Screen>(); }
        void clickButton(Node* sender) override { pressed.push_back(sender->tag()); }
        std::vector<int> pressed;
    };

    // Must stay above screen, whose initializer already uses the stage; members are initialized in
    // declaration order.
    Stage stage;
    Screen* screen = stage.show(Node::create())->add(Screen::create());
};
}

TEST_F(ScreenParts, TheFrameHoldsAWindowAndTheWayBack)
{
    const ScreenFrame frame =
        addScreenFrame(screen, {.title = "title.png", .window = {804, 454}, .windowDrop = 50, .backTag = BACK});
    // The numbers fit a window centred on 1136 x 640 and then lowered: (1136 - 804) / 2 = 166 and
    // (640 - 454) / 2 - 50 = 43.
    EXPECT_EQ(frame.origin, (Vec2{166, 43}));
    EXPECT_EQ(frame.window->toWorld({0, 0}), frame.origin);
    EXPECT_TRUE(screen->child(BaseLayer::TOP_LAYER_TAG));

    stage.tapTag(BACK);
    EXPECT_FALSE(screen->onStage());
}

TEST_F(ScreenParts, OnlyWhatStandsOnTheBackdropTakesTouches)
{
    const Vec2 center = screen->size().center();
    // Shares its centre with the panel added later, so the same tap tests it both covered and
    // uncovered.
    screen->add(MenuItem::create(Node::create({200, 200}), {screen, &Screen::clickButton}),
                {.at = center, .tag = BACK});
    Node* backdrop = screen->add(Backdrop::create());
    backdrop->add(TitledPanel::create({.size = {400, 300}, .close = {screen, &Screen::clickButton}, .closeTag = CLOSE}),
                  {.at = center});

    stage.tap(center);
    EXPECT_TRUE(screen->pressed.empty());
    stage.tapTag(CLOSE);
    backdrop->removeFromParent();
    stage.tap(center);
    EXPECT_EQ(screen->pressed, (std::vector{CLOSE, BACK}));
}

TEST_F(ScreenParts, RulesScrollOverTheScreenUntilTheyAreClosed)
{
    std::vector<Node*> rules;
    for (const char* key : {"first", "second", "third"})
        rules.push_back(RulesDialog::createText(key, {.size = 150}));
    screen->openPopup(RulesDialog::create(rules, 10));
    stage.wait(0.4f);
    EXPECT_FALSE(screen->buttonsEnabled);

    // Looks the text up on every call, so a reading after the drag gives the new position.
    const auto heightOf = [&](const char* text) { return stage.find(text)->toWorld({}).y; };
    const Vec2 center = screen->size().center();
    const float before = heightOf("first");
    EXPECT_LT(heightOf("third"), center.y - 185) << "the last rule shows before the first";
    stage.drag(center, center + Vec2{0, 50});
    EXPECT_GT(heightOf("first"), before);

    stage.tap(center + Vec2{395, 227.5f}); // the button in the corner
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_FALSE(stage.shows("first"));
}

TEST_F(ScreenParts, OneTabIsSelectedUnlessItIsLocked)
{
    Menu* menu = screen->add(Menu::create());
    TabBar tabs;
    tabs.fill(menu, {{1, "phbjm014"}, {2, "phbjm015", "Level 30"}}, {.at = {50, 300}, .step = {140, 0}});
    const auto looksSelected = [&](int tag) { return !tabs.item(tag)->normalNode()->visible(); };

    tabs.select(1);
    EXPECT_TRUE(looksSelected(1));
    // Choosing the locked tab still takes the selection from tab 1, leaving neither looking
    // selected.
    tabs.select(2);
    EXPECT_FALSE(looksSelected(1));
    EXPECT_FALSE(looksSelected(2));
    // The second tab starts at x = 50 + 140 = 190, so 195 hits it and 185 below falls short.
    const Touch onSecond{.at = {195, 310}};
    EXPECT_EQ(tabs.chosenAt(onSecond), NO_TAG);
    EXPECT_TRUE(stage.shows("Level 30"));

    tabs.setLock(2, "");
    // No second select(2) is made: the bar has to remember the choice from while the tab was
    // locked.
    EXPECT_TRUE(looksSelected(2));
    EXPECT_EQ(tabs.chosenAt(onSecond), 2);
    EXPECT_EQ(tabs.chosenAt({.at = {185, 310}}), NO_TAG);
}

TEST_F(ScreenParts, TheDotOfATabLiesAboveAllTabs)
{
    TabBar tabs;
    RedTips* dot = RedTips::createRedTips();
    tabs.fill(screen->add(Menu::create()), {{1, "phbjm014", "", dot}, {2, "phbjm015"}}, {.at = {50, 300}});
    // The dot belongs to the first tab, yet must also be drawn over the one filled in after it.
    EXPECT_TRUE(Stagehand::inFront(*dot, *tabs.item(2)));
    const Node* first = tabs.item(1);
    EXPECT_EQ(dot->toWorld(dot->size().center()), first->toWorld({first->width() - 10, first->height() - 10}));
}
