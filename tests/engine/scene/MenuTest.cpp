/*
 * Checks which button of a menu gets a touch, what it shows meanwhile and when it counts as
 * pressed. Buttons made by add() append their letter to `presses`, so a test reads who was pressed
 * and how often. Most tests tap where two buttons overlap, or drive the Director's touches by hand
 * to act between finger down and finger up. The last two put a menu inside a mask and a list,
 * which limit where it can be touched.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

namespace
{
constexpr Vec2 OUTSIDE{600, 600};

// A menu of two buttons that overlap: `below` at (100, 100) and `item` over its right half.
class Buttons : public testing::Test
{
protected:
    // Adds to whatever `menu` points to at the time; tests that move to another menu set it first.
    MenuItem* add(Vec2 at, char name)
    {
        const auto pressed = [this, name] { presses += name; };
        return menu->add(MenuItem::create(Node::create({100, 50}), Node::create({120, 60}), Node::create({100, 50}),
                                          {menu, pressed}),
                         {.at = at});
    }

    std::string tapped(Vec2 at = {150, 100})
    {
        // Cleared first, so the result holds the presses of this one tap.
        presses.clear();
        stage.tap(at);
        return presses;
    }

    // One character each for normal, selected and disabled, x if shown: ".x." means just the
    // selected look. A missing node gives a dot like a hidden one.
    static std::string look(const MenuItem* item)
    {
        std::string shown;
        for (Node* node : {item->normalNode(), item->selectedNode(), item->disabledNode()})
            shown += node && node->visible() ? 'x' : '.';
        return shown;
    }

    // Members are built in this order and destroyed in reverse: the stage has to exist before the
    // menu is shown on it, and the menu before add() uses it.
    SceneStage stage;
    std::string presses;
    Menu* menu = stage.show(Menu::create());
    MenuItem* below = add({100, 100}, 'b');
    MenuItem* item = add({150, 100}, 'i');
};
}

TEST_F(Buttons, ADisabledOneLetsTheTouchThrough)
{
    EXPECT_EQ(tapped(), "i");
    EXPECT_EQ(tapped(OUTSIDE), "");
    item->setEnabled(false);
    EXPECT_EQ(tapped(), "b");
    below->setVisible(false);
    EXPECT_EQ(tapped(), "");

    item->setEnabled(true);
    menu->setEnabled(false);
    EXPECT_EQ(tapped(), "");
    item->press();
    EXPECT_EQ(presses, "i") << "code may press it all the same";
}

TEST_F(Buttons, ShowsThatTheFingerIsOnIt)
{
    Director::touchDown({150, 100});
    EXPECT_EQ(look(item), ".x.");
    Director::touchMove(OUTSIDE);
    EXPECT_EQ(look(item), "x..");
    Director::touchMove({160, 100});
    EXPECT_EQ(look(item), ".x.");
    Director::touchUp({160, 100});
    EXPECT_EQ(look(item), "x..");
    EXPECT_EQ(presses, "i");

    stage.drag({150, 100}, OUTSIDE);
    Director::touchDown({150, 100});
    Director::touchCancel();
    EXPECT_EQ(presses, "i") << "left or cancelled: not pressed";
    EXPECT_EQ(look(item), "x..");
}

TEST_F(Buttons, CodeChoosesTheLookAndTheLastCallWins)
{
    item->setEnabled(false);
    EXPECT_EQ(look(item), "..x");
    item->setSelected(true);
    EXPECT_EQ(look(item), ".x.");
    // Shows the normal look although nothing has enabled the button again.
    item->setSelected(false);
    EXPECT_EQ(look(item), "x..");
    item->setEnabled(false);
    item->setDisabledNode(nullptr);
    EXPECT_EQ(look(item), "x..") << "a missing one shows the normal";

    item->setNormalNode(Sprite::create());
    // The button takes the size of its normal node, so an empty sprite leaves it without any.
    EXPECT_EQ(item->size(), Size{});
    item->setNormalNode(Node::create({30, 40}));
    EXPECT_EQ(item->size(), (Size{30, 40}));
    // The new normal node and the selected one: replaced nodes don't stay behind as children.
    EXPECT_EQ(item->childCount(), 2);
}

TEST_F(Buttons, IsNotPressedWhenSomethingHappenedToItMeanwhile)
{
    // The removed case has to be last, since the loop restores enabled and visible but doesn't put
    // the button back.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"disabled", [&] { item->setEnabled(false); }},
        {"hidden", [&] { item->setVisible(false); }},
        {"the menu hidden", [&] { menu->setVisible(false); }},
        {"removed", [&] { item->removeFromParent(); }},
    };
    for (const auto& [what, happen] : cases)
    {
        Director::touchDown({150, 100});
        happen();
        Director::touchUp({150, 100});
        // Nothing clears `presses` between the cases. Empty also means that the button underneath
        // didn't inherit the touch.
        EXPECT_EQ(presses, "") << what;
        item->setEnabled(true);
        item->setVisible(true);
        menu->setVisible(true);
    }
}

TEST_F(Buttons, MayEmptyTheirMenu)
{
    item->setPressed({item, [&](Node* sender) {
                          menu->removeChildren();
                          sender->setTag(5); // still there
                          add({150, 100}, 'n');
                      }});
    // The new button appears under the finger during the press, but this touch doesn't press it;
    // the next one does.
    EXPECT_EQ(tapped(), "");
    EXPECT_EQ(menu->childCount(), 1);
    EXPECT_EQ(tapped(), "n");
}

TEST_F(Buttons, AreTouchedOnlyWhereAMaskShowsThem)
{
    // The mask covers x from 80 to 120 and the button 80 to 180, so both taps hit the button and
    // the mask alone decides.
    Clipper* clipper = Clipper::create(Node::create({40, 40}));
    stage.show(clipper)->setPosition({80, 80});
    menu = clipper->add(Menu::create());
    add({50, 20}, 'i');
    EXPECT_EQ(tapped({110, 100}), "i");
    EXPECT_EQ(tapped({130, 100}), "");
    clipper->setInverted(true);
    EXPECT_EQ(tapped({110, 100}), "");
    EXPECT_EQ(tapped({130, 100}), "i");
}

TEST_F(Buttons, InAListAreClippedAndLetGoWhenItScrolls)
{
    ScrollView* list = stage.show(ScrollView::create({200, 200}));
    list->setContentSize({200, 1000});
    menu = list->container()->add(Menu::create());
    add({100, 100}, 'i');
    // Spans 185 to 235 in a window 200 high, so 195 is still on the visible part and 205 is not.
    add({100, 210}, 'c');

    EXPECT_EQ(tapped({100, 100}), "i");
    EXPECT_EQ(tapped({100, 195}), "c");
    EXPECT_EQ(tapped({100, 205}), "") << "that part is clipped away";
    // A way of 25 points, just beyond the 20 that still pass as a tap in a scroll view.
    stage.drag({100, 90}, {100, 115});
    EXPECT_EQ(presses, "") << "it ends on the button, but the list has scrolled";
}
