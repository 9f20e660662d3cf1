/*
 * Sends touches to nodes that overlap and checks who hears them, in what order, and what happens
 * when the scene changes in between. In the fixture, place() stacks squares of the same size,
 * listen() makes them write to one shared story, and when() runs an action as soon as the story
 * reaches a given end, so a change falls exactly between two callbacks. tapped() starts the story
 * afresh, while clickAgain() adds to it and marks its press as closely following another.
 */
#include "SceneStage.h"
#include "engine/scene/Stagehand.h"

#include <gtest/gtest.h>

namespace
{
// A stage on which listeners write down what they get: "a+" began, "a>" moved, "a-" ended, "a!" cancelled.
class Touching : public testing::Test
{
protected:
    Node* place(Node* parent, const std::string& name, int z = 0)
    {
        return parent->add(Node::create({100, 100}), {.z = z, .name = name});
    }

    TouchListener* listen(Node* node, bool swallow = false, bool claim = true)
    {
        // The comma notes the touch first and then answers with the claim. A listener that answers
        // false hears no more of that touch.
        return node->onTouch({
            .began = [=, this](const Touch&) { return note(node, "+"), claim; },
            .moved = [=, this](const Touch&) { note(node, ">"); },
            .ended = [=, this](const Touch&) { note(node, "-"); },
            .cancelled = [=, this](const Touch&) { note(node, "!"); },
            .swallow = swallow,
        });
    }

    void note(Node* node, const char* what)
    {
        story += node->name() + what;
        // The action is taken out before it runs, so it runs once, and it may itself add to the
        // story or set the next action.
        if (story.ends_with(trigger))
            std::exchange(then, [] {})();
    }

    // Once, as soon as the story ends like this.
    void when(std::string ends, std::function<void()> action)
    {
        trigger = std::move(ends);
        then = std::move(action);
    }

    std::string tapped()
    {
        story.clear();
        stage.tap(Vec2{50, 50});
        return story;
    }

    // Soon after another and near to it.
    static void clickAgain(Vec2 at)
    {
        Director::touchDown(at, 0, true);
        Director::touchUp(at);
    }

    SceneStage stage;
    Node* screen = stage.show(Node::create());
    std::string story;

private:
    std::string trigger = "none";
    std::function<void()> then = [] {};
};
}

TEST_F(Touching, AsksTheFrontMostFirst)
{
    Node* back = place(screen, "back");
    Node* child = place(back, "child");
    Node* behind = place(back, "behind", -1);
    Node* front = place(screen, "front", 1);
    // Nobody claims the touch, so the whole order shows: a higher z first, a child before its
    // parent because it lies on top, and a child with a negative z after its parent.
    for (Node* node : {screen, back, front, child, behind})
        listen(node, false, false);
    screen->setName("screen");
    EXPECT_EQ(tapped(), "front+child+back+behind+screen+");

    back->setGlobalZ(5); // with everything under it
    EXPECT_EQ(tapped(), "child+back+behind+front+screen+");

    back->setVisible(false);
    EXPECT_EQ(tapped(), "front+screen+");
}

TEST_F(Touching, OneThatSwallowsKeepsItFromThoseBehind)
{
    Node* back = place(screen, "back");
    Node* middle = place(screen, "middle");
    Node* front = place(screen, "front");
    TouchListener* second = listen(middle, true);
    listen(back);
    listen(front);
    // The front node was asked before the one that swallows and so keeps hearing the touch.
    EXPECT_EQ(tapped(), "front+middle+front-middle-");

    second->setEnabled(false);
    EXPECT_EQ(tapped(), "front+back+front-back-");
    front->removeFromParent();
    EXPECT_EQ(tapped(), "back+back-");
}

TEST_F(Touching, AListHearsTheButtonsInIt)
{
    Node* behind = place(screen, "behind");
    Node* list = place(screen, "list");
    listen(behind);
    // The button swallows the touch, which would shut out the list around it as well. Overhearing
    // lets the list in, while the node behind stays shut out.
    Stagehand::overhear(listen(list));
    listen(place(list, "button"), true);
    EXPECT_EQ(tapped(), "button+list+button-list-");
}

TEST_F(Touching, OnlyTheFirstFingerCounts)
{
    listen(place(screen, "a"));
    Director::touchDown({10, 10}, 7);
    // Finger 8 is ignored as long as 7 is down. After the cancelling no finger counts, so 8 can
    // then be the first.
    Director::touchDown({20, 20}, 8);
    Director::touchMove({20, 20}, 8);
    Director::touchMove({30, 20}, 7);
    Director::touchUp({20, 20}, 8);
    EXPECT_EQ(story, "a+a>");
    Director::touchCancel();
    Director::touchDown({20, 20}, 8);
    EXPECT_EQ(story, "a+a>a!a+");
}

TEST_F(Touching, KnowsItsWayAndEndsOutsideWhenCancelled)
{
    Touch last;
    screen->onTouch({
        .began = [](const Touch&) { return true; },
        .moved = [&](const Touch& touch) { last = touch; },
        .ended = [&](const Touch& touch) { last = touch; },
    });
    // The screen fills the window, so the point stays inside it and the false after the cancelling
    // can't come from the place.
    screen->setSize(Director::windowSize());
    Director::touchDown({10, 10});
    Director::touchMove({20, 10});
    Director::touchMove({40, 10});
    EXPECT_EQ(last.start, (Vec2{10, 10}));
    // From the move before, 20 to 40, while the way travelled is measured from 10.
    EXPECT_EQ(last.delta(), (Vec2{20, 0}));
    EXPECT_EQ(last.travelled(), 30);
    EXPECT_TRUE(isTouchInNode(last, screen));
    EXPECT_FALSE(isTouchInNode(last, nullptr));

    // No callback for cancelled was given, so ended is called instead, with a touch that lies in
    // no node. Code that acts on release therefore has to ask isTouchInNode().
    Director::touchCancel();
    EXPECT_FALSE(isTouchInNode(last, screen));
    EXPECT_EQ(last.delta(), Vec2{}) << "nothing is thrown";
}

TEST_F(Touching, ChangesWhileTheFingerIsDown)
{
    Node* back = place(screen, "back");
    Node* front = place(screen, "front");
    listen(back);
    TouchListener* listener = listen(front);

    when("front+", [&] { listen(place(screen, "new")); });
    EXPECT_EQ(tapped(), "front+back+front-back-") << "one that is added sees the next touch";
    // It would lie in front and hear the touches that follow.
    screen->child("new")->removeFromParent();

    when("front+", [&] { back->setVisible(false); });
    EXPECT_EQ(tapped(), "front+front-") << "hidden before it was asked";

    back->setVisible(true);
    when("back+", [&] { back->setVisible(false); });
    EXPECT_EQ(tapped(), "front+back+front-back-") << "what has begun has its end, though hidden";

    back->setVisible(true);
    // Unlike hiding, taking away a listener or its node means that no end is sent, even for a
    // touch that had begun.
    when("back+", [&] { front->removeTouch(listener); });
    EXPECT_EQ(tapped(), "front+back+back-");

    listen(front);
    when("front-", [&] { back->removeFromParent(); });
    EXPECT_EQ(tapped(), "front+back+front-");
}

TEST_F(Touching, ADoubleClickIsMeantForWhatItBeganOn)
{
    Node* button = place(screen, "button");
    listen(button, true);
    // The popup appears under a finger that is still clicking. It hears the second press but has
    // it cancelled, as it wasn't there for the first; the third press finds it in place and
    // counts.
    when("button-", [&] { listen(place(screen, "popup"), true); });
    tapped();
    clickAgain({50, 50});
    EXPECT_EQ(story, "button+button-popup+popup!");
    clickAgain({50, 50});
    EXPECT_EQ(story, "button+button-popup+popup!popup+popup-") << "whoever goes on clicking means it";

    when("popup-", [&] { screen->child("popup")->removeFromParent(); });
    tapped();
    clickAgain({50, 50});
    EXPECT_EQ(story, "popup+popup-button+button!");
}

TEST_F(Touching, ADoubleClickOverTheEdgeOfAPopupsButtonPressesNothingBehindIt)
{
    const auto add = [this](Node* parent, Vec2 at, std::function<void()> pressed) {
        parent->add(MenuItem::create(Node::create({100, 100}), {parent, pressed}), {.at = at});
    };
    add(screen, {150, 50}, [this] { story += "behind"; });
    Node* popup = place(screen, "popup");
    listen(popup, true);
    add(popup, {50, 50}, [=, this] {
        story += "ok";
        popup->removeFromParent();
    });
    // The popup's button ends at 100, where the one behind begins. 95 closes the popup, 105 lands
    // on the one behind but presses nothing, and 110 counts.
    for (const float x : {95, 105, 110})
    {
        clickAgain({x, 50});
        story += ' ';
    }
    EXPECT_EQ(story, "ok  behind ");
}

TEST_F(Touching, ADoubleClickOverTheEdgeOfATabPressesNothingThatHasComeBesideIt)
{
    Node* pane = screen->add(Node::create());
    const auto show = [&](const char* content) {
        pane->removeChildren();
        pane->add(MenuItem::create(Node::create({100, 100}), {pane, [=, this] { story += content; }}),
                  {.at = {150, 50}});
    };
    show("old");
    screen->add(MenuItem::create(Node::create({100, 100}), {screen, [=] { show("new"); }}), {.at = {50, 50}});
    // 95 presses the tab, which puts new content from 100 on; 105 meets what has just come, and
    // 110 what was there one click earlier.
    for (const float x : {95, 105, 110})
    {
        clickAgain({x, 50});
        story += ' ';
    }
    EXPECT_EQ(story, "  new ");
}

TEST_F(Touching, ButtonsArePressedAsFastAsOneLikes)
{
    constexpr int MADE_ANEW = 1;
    // The two functions need each other, so this one is declared first, held by reference in
    // press, and given its body before anything is pressed.
    std::function<void()> fill;
    const auto press = [&](Node* item) {
        // Has to come before fill(), which takes the pressed item off the screen.
        story += std::to_string(item->tag());
        if (item->tag() == MADE_ANEW)
            fill();
    };
    fill = [&] {
        screen->removeChildren();
        for (const int tag : {3, 2, MADE_ANEW}) // each in a menu of its own, and mirrored
            screen->add(Menu::create())
                ->add(MenuItem::create(Node::create({100, 100}), {screen, press}),
                      {.at = {100.f * float(tag), 50}, .tag = tag, .scale = -1});
    };
    fill();
    for (int i = 0; i < 3; ++i)
        clickAgain({100, 50});
    EXPECT_EQ(story, "111") << "though it is made anew";
    // The items are 100 wide around 100, 200 and 300, so 240 and 260 lie on either side of the
    // edge between 2 and 3, and 360 is past the last.
    stage.tap(Vec2{240, 50});
    clickAgain({260, 50});
    stage.tap(Vec2{360, 50}); // a miss
    clickAgain({340, 50});
    EXPECT_EQ(story, "111233") << "what lies beside was there all along";
}

TEST_F(Touching, RowsAreTappedAsFastAsOneLikesUnlessTheyHaveJustCome)
{
    // The list reaches from 100 to 200 with its rows hanging from the top: "a" is at 160, "b" at
    // 130, and 145 falls between them. The other rows don't fit and lie below the window, where
    // the menu's item is.
    constexpr float ROW_A = 160, GAP = 145, ROW_B = 130, BELOW = 50;
    Menu* menu = screen->add(Menu::create());
    auto* list = screen->add(ScrollView::create({100, 100}), {.at = {0, 100}});
    std::vector<Node*> rows;
    const auto fill = [&] {
        rows.clear();
        for (const char* name : {"a", "b", "c", "d"})
        {
            rows.push_back(Node::create({100, 40}));
            rows.back()->setName(name);
        }
        list->stack(rows, 10);
        stage.tick();
    };
    menu->add(MenuItem::create(Node::create({100, 100}), {menu, [&] { story += "!", fill(); }}), {.at = {50, BELOW}});
    // The empty callback for cancelled matters: without it a cancelled touch would come to ended
    // and be looked up as a tap.
    screen->onTouch({.began = [](const Touch&) { return true; },
                     .ended =
                         [&](const Touch& touch) {
                             if (const Node* row = list->tappedRow(touch))
                                 story += row->name();
                         },
                     .cancelled = [](const Touch&) {}});
    fill();
    // The click into the gap comes first after the filling and meets no row. The two after it
    // count, however fast they come.
    for (const float y : {GAP, ROW_A, ROW_B})
        clickAgain({50, y});
    EXPECT_EQ(story, "ab");

    fill();
    const float top = list->offset().y;
    clickAgain({50, ROW_B});
    EXPECT_EQ(story, "ab") << "it has just come";
    fill();
    Director::touchDown({50, ROW_B}, 0, true);
    Director::touchMove({50, ROW_B + 60});
    Director::touchUp({50, ROW_B + 60});
    EXPECT_EQ(list->offset().y, top + 40) << "but the list follows the finger";

    fill();
    stage.tap(Vec2{50, ROW_B});
    fill();
    // With no size the row isn't under the finger when it comes down, and being there when it
    // lifts is not enough. The one new "b" in the story is from the tap before.
    rows[1]->setScale(0);
    Director::touchDown({50, ROW_B}, 0, true);
    rows[1]->setScale(1);
    Director::touchUp({50, ROW_B});
    EXPECT_EQ(story, "abb") << "it came under the finger";

    stage.tap(Vec2{50, BELOW});
    // The tap before has filled the list anew, yet this second press counts, because the new rows
    // at this height are outside the list's window.
    clickAgain({50, BELOW});
    EXPECT_EQ(story, "abb!!") << "rows out of view are in nobody's way";
}

TEST_F(Touching, KeysGoToTheFrontMostThatListens)
{
    Node* back = place(screen, "back");
    Node* front = place(screen, "front");
    // The back node gets its callback last, so it is the place on the stage that decides and not
    // the order of registering.
    for (Node* node : {front, back})
        node->onKeyReleased([this, node](int key) { story += node->name() + std::to_string(key); });
    stage.key(KEY_BACK);
    // Null takes the callback away, and the next key goes to the node behind. Once that is gone
    // too, key 4 reaches nobody.
    front->onKeyReleased(nullptr);
    stage.key(3);
    back->removeFromParent();
    stage.key(4);
    EXPECT_EQ(story, "front6back3");
}
