/*
 * Checks panels as popups and the questions built on them. An open panel takes the touches over
 * the whole screen, also beside itself, and gives the screen its buttons back when it closes. A
 * question runs its callback only when it is confirmed and its price can be paid.
 */
#include "ui/Panel.h"
#include "Stage.h"
#include "ui/Question.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CLOSE = 7;

struct Screen : BaseLayer
{
    static Screen* create() { return make<Screen>(); }
    bool init() override
    {
        takeTouches({this, [this] { ++touches; }});
        return true;
    }
    using BaseLayer::takeTouches;
    int touches = 0;
};

class Dialogs : public testing::Test
{
protected:
    Screen* open(const PanelLook& look)
    {
        auto* dialog = make<Screen>();
        addPanel(dialog, look);
        screen->openPopup(dialog);
        return dialog;
    }

    Stage stage;
    // The members are set up in this order: the screen needs the stage, and the two points need
    // the screen's size.
    Screen* screen = stage.show(Screen::create());
    const Vec2 middle = screen->size().center();
    // A panel 400 wide reaches 200 from the middle, so 250 lies outside it.
    const Vec2 beside = middle + Vec2{250, 0};
};
}

TEST_F(Dialogs, CoverTheScreenUntilTheyAreClosed)
{
    ScrollView* list = screen->add(ScrollView::create(screen->size()));
    list->setContentSize(screen->size() * 3);
    Screen* dialog = open({.size = {400, 300}, .closeTag = CLOSE});
    stage.wait(0.5f);
    stage.drag(middle, middle + Vec2{0, -90});
    EXPECT_EQ(list->offset().y, 0) << "the list behind follows the finger";
    stage.tap(beside);
    // The drag and the tap beside the panel both ended at the dialog.
    EXPECT_EQ(dialog->touches, 2);
    EXPECT_EQ(screen->touches, 0);

    dialog->setEnableAllButtons(false);
    stage.tapTag(CLOSE);
    EXPECT_FALSE(screen->buttonsEnabled) << "while a request is out";
    dialog->setEnableAllButtons(true);
    stage.tapTag(CLOSE);
    EXPECT_TRUE(screen->buttonsEnabled);
    stage.tap(beside);
    EXPECT_EQ(screen->touches, 1);
}

TEST_F(Dialogs, CloseByATapBesideThemWhereTheyAreToldTo)
{
    // A weak pointer does not keep the dialog alive, so it can show that closing really frees it.
    const Weak<Screen> dialog = open({.size = {400, 300}, .growth = 0, .closesBeside = true});
    stage.tap(middle);
    EXPECT_EQ(dialog->touches, 1);
    // A finger that goes down beside the panel but lifts on it has not tapped beside it, and the
    // dialog stays.
    stage.drag(beside, middle);
    ASSERT_TRUE(dialog);
    stage.tap(beside);
    stage.tick();
    EXPECT_FALSE(dialog);
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Dialogs, AQuestionComesBeforeWhatItAsksFor)
{
    int done = 0;
    const Callback<void()> confirmed{screen, [&] { ++done; }};
    askFirst(screen, "Leave?", confirmed);
    stage.tap("取消");
    EXPECT_EQ(done, 0);
    EXPECT_TRUE(screen->buttonsEnabled);
    askFirst(screen, "Leave?", confirmed);
    stage.tap("确定");
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(stage.shows("Leave?"));
}

TEST_F(Dialogs, AQuestionStaysWhenItsPriceCannotBePaid)
{
    int done = 0;
    // The first confirmation fails for lack of diamonds and leaves the question open. Once there
    // are 50, the same question can be confirmed without being asked again.
    askFirst(screen, "Reset?", {screen, [&] { ++done; }}, {.size = {425, 280}, .price = {MONEY_DIAMOND, 50}});
    stage.wait(0.5f);
    stage.tap("确定");
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    EXPECT_TRUE(stage.shows("Reset?"));
    EXPECT_EQ(done, 0);
    user->diamond = 50;
    stage.tap("确定");
    EXPECT_EQ(done, 1);
}
