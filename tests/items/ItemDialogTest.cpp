/*
 * Checks the box that tells what an icon stands for and how much of it the player owns. A short
 * tap opens it until the next tap; a finger that rests on the icon keeps it open until it lifts or
 * scrolls. The fixture counts the taps that reach the screen and the presses of its buttons, which
 * shows whether a touch was used up by the box or passed on. The last tests are about where the
 * box stands and what makes it go.
 */
#include "items/ItemDialog.h"
#include "Stage.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int PET_FOOD = 1112002, PET_FRAGMENT = 1130001, UNKNOWN = 4'711'000;

// Builds the lines as the box writes them. Money has no unit behind the number, and its line break
// ends the text there, so 77 wouldn't be found in 770.
std::string amount(int count, bool item)
{
    return lang("sdjm007") + "\n  " + std::to_string(count) + (item ? "\n  " + lang("sdjm009") : "\n");
}

class ItemBox : public testing::Test
{
protected:
    // Makes takeTouches public, so that the fixture can listen on the screen from outside.
    struct Screen : BaseLayer
    {
        using BaseLayer::takeTouches;
    };

    ItemBox()
    {
        screen->takeTouches({screen, [this](const Touch&) { ++taps; }});
    }

    // Icons measure 80 by 80, which makes {40, 40} their middle in the tests. Without a parent
    // they lie on the screen itself.
    Node* addIcon(int id, Vec2 at, Node* parent = nullptr)
    {
        Node* icon = (parent ? parent : screen)->add(Node::create({80, 80}), {.at = at});
        showItemOnTouch(icon, id);
        return icon;
    }

    MenuItem* addButton(Vec2 at)
    {
        return screen->add(MenuItem::create(Node::create({80, 80}), {screen, [this] { ++presses; }}), {.at = at});
    }

    bool tellsOf(const char* name) const { return stage.shows(lang(name)); }

    // Has to stand before screen, whose first value comes from it: members are set up in the order
    // in which they are declared.
    Stage stage;
    Screen* screen = stage.show(make<Screen>());
    int taps = 0, presses = 0; // on the screen behind the icons, on its buttons
};
}

TEST_F(ItemBox, SaysWhatAThingIsAndHowMuchOfItThereIs)
{
    user->gold = 770;
    stage.giveItem(PET_FOOD, 12);
    // A row without a name checks just the number and the mark of a fragment. An id that no table
    // knows must still give a box, with 0 in it.
    constexpr struct
    {
        int id;
        const char* name;
        int count;
        bool item, fragment;
    } CASES[] = {
        {MONEY_GOLD, "n_jinbi", 770, false, false},
        {PET_FOOD, "wp_jingyan2", 12, true, false},
        {PET_FRAGMENT, nullptr, 0, true, true},
        {UNKNOWN, nullptr, 0, true, false},
    };
    for (const auto& c : CASES)
    {
        // The icons of all rounds lie on the same spot, so the tap has to meet the newest, and the
        // box of the round before must not get in the way.
        stage.tap(addIcon(c.id, {100, 300}));
        if (c.name)
        {
            EXPECT_TRUE(tellsOf(c.name)) << c.id;
        }
        EXPECT_NE(stage.texts().find(amount(c.count, c.item)), std::string::npos) << c.id << stage.texts();
        EXPECT_EQ(stage.shows(lang("suipian")), c.fragment) << c.id;
    }
}

TEST_F(ItemBox, StaysAfterATapUntilTheNext)
{
    const Node* food = addIcon(PET_FOOD, {100, 300});
    const Node* gold = addIcon(MONEY_GOLD, {100, 100});
    const Node* visible = addButton({900, 100});
    const Node* hidden = addButton({300, 500}); // while the box is there
    stage.tick();
    // One tap closes the box in each row and still does its work on a button, on the screen or on
    // another icon. On the box itself it is used up: the button hidden beneath isn't pressed.
    const struct
    {
        const char* where;
        Vec2 at;
        int taps = 0, presses = 0;
        bool tellsOfGold = false;
    } CASES[] = {{.where = "on the screen", .at = {700, 600}, .taps = 1},
                 {.where = "on a button", .at = visible->position(), .presses = 1},
                 {.where = "on the box", .at = hidden->position()},
                 {.where = "on the icon", .at = food->toWorld({40, 40})},
                 {.where = "on another icon", .at = gold->toWorld({40, 40}), .tellsOfGold = true}};
    for (const auto& c : CASES)
    {
        stage.tap(food);
        stage.wait(3);
        EXPECT_TRUE(tellsOf("wp_jingyan2")) << c.where;
        // The counts start anew here, so they tell about the closing tap and not about the one
        // that opened the box.
        taps = presses = 0;
        stage.tap(c.at);
        EXPECT_FALSE(tellsOf("wp_jingyan2")) << c.where;
        EXPECT_EQ(tellsOf("n_jinbi"), c.tellsOfGold) << c.where;
        EXPECT_EQ(presses, c.presses) << c.where;
        EXPECT_EQ(taps, c.taps) << c.where;
    }
}

TEST_F(ItemBox, WhoOnlyLooksChoosesNothing)
{
    int choices = 0;
    Node* icon = screen->add(Node::create({80, 80}), {.at = {100, 300}});
    showItemOnTouch(icon, PET_FOOD, {screen, [&] { ++choices; }});
    stage.tick();
    // A finger that rests for a second is looking, so lifting it must not choose. The short tap
    // further down chooses and opens no box.
    Director::touchDown(icon->toWorld({40, 40}));
    stage.wait(1);
    EXPECT_TRUE(tellsOf("wp_jingyan2"));
    Director::touchUp(icon->toWorld({40, 40}));
    EXPECT_EQ(choices, 0);
    stage.tap(icon);
    EXPECT_EQ(choices, 1);
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
}

TEST_F(ItemBox, StaysAfterADoubleClick)
{
    const Vec2 finger = addIcon(PET_FOOD, {100, 300})->toWorld({40, 40});
    stage.tick();
    // The second press is marked as part of a double click. As a plain second tap on the icon it
    // would close the box.
    for (const bool again : {false, true})
    {
        Director::touchDown(finger, 0, again);
        stage.wait(0.1f);
        Director::touchUp(finger);
        stage.wait(0.1f);
    }
    EXPECT_TRUE(tellsOf("wp_jingyan2"));
}

TEST_F(ItemBox, GoesWithAFingerThatRestedOrScrolls)
{
    ScrollView* list = screen->add(ScrollView::create({400, 200}), {.at = {700, 0}});
    Node* row = Node::create({400, 300});
    const Node* icon = addIcon(PET_FOOD, {300, 150}, row);
    list->stack({row});
    stage.tick();

    const Vec2 finger = icon->toWorld({40, 40});
    Director::touchDown(finger);
    stage.wait(3);
    ASSERT_TRUE(tellsOf("wp_jingyan2"));
    // The box is the screen's newest child and therefore the last. It has to stay within the width
    // of 1136 and must not lie under the finger.
    const Rect box = screen->children().back()->box();
    EXPECT_TRUE(box.x >= 0 && box.y >= 0 && box.x + box.width <= 1136 && !box.contains(finger));
    // After a rest the box goes when the finger lifts, and that touch is used up: the screen below
    // counts no tap.
    Director::touchUp(finger);
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
    EXPECT_EQ(taps, 0) << "on what lies below";

    // A move of 20 is still a finger that trembles, one of 30 scrolls the list and takes the box
    // away.
    for (const Vec2 start : {finger, Vec2{750, 50}}) // on the icon, and while its box stays
    {
        Director::touchDown(start);
        Director::touchMove(start + Vec2{0, 20});
        EXPECT_TRUE(tellsOf("wp_jingyan2"));
        Director::touchMove(start + Vec2{0, 30});
        EXPECT_FALSE(tellsOf("wp_jingyan2"));
        EXPECT_GT(list->offset().y, list->minOffset().y) << "the list doesn't scroll";
        Director::touchUp(start + Vec2{0, 30});
        stage.wait(3);
        // Puts the list back and opens the box again, because the second start, beside the icon,
        // needs one that is already there.
        list->setOffset(list->minOffset());
        stage.tap(icon);
    }
}

TEST_F(ItemBox, GoesWithATapBesideAnIconThatTheListCutsInHalf)
{
    ScrollView* list = screen->add(ScrollView::create({400, 100}), {.at = {100, 300}});
    Node* row = Node::create({400, 180});
    const Node* icon = addIcon(PET_FOOD, {100, 40}, row); // its lower half is cut off
    list->stack({row});
    // The list shows the row from 80 to 180, and the icon reaches from 40 to 120. Its point 70
    // lies at 110 and can be seen; point 10, tapped below, lies at 50 and is cut off, so that tap
    // counts as one beside the icon.
    stage.tap(icon->toWorld({40, 70}));
    ASSERT_TRUE(tellsOf("wp_jingyan2"));
    stage.wait(1);
    stage.tap(icon->toWorld({40, 10}));
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
}

TEST_F(ItemBox, StandsBelowOnlyWhereItFits)
{
    // Hangs a pack 40 below the upper edge of a screen 640 high, taps it and returns where its box
    // of 200 by 250 has come to stand.
    const auto boxBeside = [&](Size place) {
        Node* pack = screen->add(Node::create(place), {.at = {400, 640 - 40 - place.height}});
        showOnTouch(pack, [] { return Node::create({200, 250}); });
        stage.tap(pack);
        return screen->children().back()->box();
    };
    // Below this pack there are 300 left, enough for a gap of 5 and the box, which ends up at 45.
    // Under the higher pack it would start at 200 - 5 - 250 = -55, so it goes to the upper edge
    // instead.
    EXPECT_EQ(boxBeside({200, 300}).y, 640 - 40 - 300 - 5 - 250);
    EXPECT_EQ(boxBeside({200, 400}).y, 640 - 250) << "the pack's button stays free";
}

TEST_F(ItemBox, GivesWayToWhatComesOverItsScreen)
{
    const Node* icon = addIcon(PET_FOOD, {100, 300});
    stage.tap(icon);
    EXPECT_TRUE(screen->buttonsEnabled);
    // With its buttons off, the screen has something in front of it. The box notices this on the
    // next tick, and until they are on again a tap opens no other.
    screen->setEnableAllButtons(false);
    stage.tick();
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
    stage.tap(icon);
    EXPECT_FALSE(tellsOf("wp_jingyan2"));

    BaseLayer* popup = make<BaseLayer>();
    screen->openPopup(popup);
    // The buttons of the screen are still off, yet an icon on the popup opens its box, since the
    // popup is what lies in front.
    stage.tap(addIcon(PET_FOOD, {100, 300}, popup));
    ASSERT_TRUE(tellsOf("wp_jingyan2"));
    screen->showNetworkErrorDialog("No connection");
    stage.tick();
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
}

TEST_F(ItemBox, AsAPopupClosesOnATapBesideIt)
{
    // Opened this way, the box is a popup of its own that switches the screen's buttons off. A tap
    // on it changes nothing; one beside it closes it and brings the buttons back.
    ItemDialog::Create(screen, PET_FOOD);
    stage.wait(0.5f);
    stage.tap(Vec2{400, 300});
    EXPECT_TRUE(tellsOf("wp_jingyan2"));
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.tap(Vec2{100, 300});
    EXPECT_FALSE(tellsOf("wp_jingyan2"));
    EXPECT_TRUE(screen->buttonsEnabled);
}
