/*
 * Checks what screens share: tips, the spinner, popups, screens that cover others, touches and
 * network errors. A popup leaves the screen below in sight but switches its buttons off, while a
 * covering screen hides its children until it closes. The tests let the stage's time run and look
 * just before and just after a change is due. Network errors are also tied together by a flag on
 * the player, so that two screens do not show one each.
 */
#include "ui/BaseLayer.h"
#include "Stage.h"
#include "engine/scene/Stagehand.h"
#include "login/LoadScene.h"
#include "ui/Dialog.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

TEST(BaseLayer, ANewTipReplacesTheOldOneAndStaysTwoSeconds)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->showTips("first");
    stage.wait(1.5f);
    screen->showTips("second");
    EXPECT_FALSE(stage.shows("first"));
    // The second tip is now 1.9 seconds old, the first would be 3.4. A timer left over from the
    // first would have removed the second by now.
    stage.wait(1.9f);
    EXPECT_TRUE(stage.shows("second"));
    stage.wait(0.2f);
    EXPECT_EQ(screen->childCount(), 0);
}

TEST(BaseLayer, ATipOfAPopupLiesAboveAllThatPassesOverTheScreen)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    // The tip is a child of the popup, so the popup as a whole has to lie above z 5.
    const Node* announcement = screen->add(Node::create(), {.z = 5});
    BaseLayer* popup = make<BaseLayer>();
    screen->openPopup(popup);
    popup->showTips("No diamonds");
    EXPECT_TRUE(Stagehand::inFront(*stage.find("No diamonds"), *announcement));
}

TEST(BaseLayer, OnlyASlowReplyShowsTheSpinner)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->playLoadingAnim();
    stage.wait(0.9f);
    screen->stopLoadingAnim();
    // This is 1.4 seconds after the start. Stopping must also call off a spinner that has not
    // appeared yet, or it would come now and stay.
    stage.wait(0.5f);
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));

    // The second request starts while the first one's spinner still stands, and a single stop has
    // to clear both.
    for (int request = 0; request < 2; ++request)
    {
        screen->playLoadingAnim();
        stage.wait(1.1f);
        EXPECT_TRUE(stage.find(BaseLayer::SPINNER_TAG));
    }
    screen->stopLoadingAnim();
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG)) << "two requests left two spinners";
}

TEST(BaseLayer, ButtonsAreOffWhileAPopupOpensAndCloses)
{
    Stage stage;
    Node* below = stage.show(Node::create());
    BaseLayer* popup = below->add(make<BaseLayer>());
    popup->openLayerAction();
    EXPECT_FALSE(popup->buttonsEnabled);
    stage.wait(0.4f);
    EXPECT_TRUE(popup->buttonsEnabled);
    EXPECT_EQ(popup->scale(), 1);

    popup->closeLayerAction();
    EXPECT_FALSE(popup->buttonsEnabled);
    // The popup takes itself off its parent when the closing movement ends.
    stage.wait(0.2f);
    EXPECT_EQ(below->childCount(), 0);
}

TEST(BaseLayer, TheScreenBelowComesBackAsItIsByThen)
{
    struct Shop : BaseLayer
    {
        void updataUserInfo() override { ++updates; }
        int updates = 0;
    };
    Stage stage;
    auto* shop = stage.show(make<Shop>());
    // Three cases for the way back: hidden before the bag came, visible throughout, and hidden by
    // the shop while it was covered. Only the second may show again, so simply making all the
    // children visible would be wrong.
    Node* arrow = shop->add(Node::create(), {.visible = false});
    Node* goods = shop->add(Node::create());
    Node* offer = shop->add(Node::create());
    BaseLayer* bag = make<BaseLayer>();
    shop->openScreen(bag);
    EXPECT_FALSE(goods->visible());
    offer->setVisible(false); // it has run out meanwhile
    bag->close();
    EXPECT_TRUE(goods->visible());
    EXPECT_FALSE(arrow->visible()) << "the screen had hidden it itself";
    EXPECT_FALSE(offer->visible());
    EXPECT_EQ(shop->updates, 1);
    EXPECT_TRUE(shop->buttonsEnabled);

    BaseLayer* question = make<BaseLayer>();
    shop->openPopup(question);
    EXPECT_TRUE(goods->visible());
    EXPECT_FALSE(shop->buttonsEnabled);
    BaseLayer* recharge = make<BaseLayer>();
    // The recharge screen is opened from the popup, not from the shop. Closing it must still
    // update the shop beneath, but the shop's buttons stay off because the question is open.
    question->openScreen(recharge);
    recharge->close();
    EXPECT_EQ(shop->updates, 2) << "the player may have bought diamonds";
    EXPECT_FALSE(shop->buttonsEnabled);
    question->close();
    EXPECT_TRUE(shop->buttonsEnabled);
}

TEST(BaseLayer, WhatAScreenDrawsAnewLiesBelowAllThatIsOpenOnIt)
{
    Stage stage;
    BaseLayer* shop = stage.show(make<BaseLayer>());
    BaseLayer* popup = make<BaseLayer>();
    shop->openPopup(popup);
    Dialog* question = Dialog::create(Dialog::NOTICE);
    shop->showDialog(question);
    // Added last and with a z above the default, and still it may not cover what was opened
    // earlier.
    const Node* goods = shop->add(Node::create(), {.z = 1}); // bought more
    EXPECT_TRUE(Stagehand::inFront(*popup, *goods));
    EXPECT_TRUE(Stagehand::inFront(*question, *popup));
}

TEST(BaseLayer, ATouchThatBeganWhileTheButtonsWereOffIsNone)
{
    struct List : BaseLayer
    {
        bool init() override
        {
            takeTouches({this, [this] { ++taps; }});
            return true;
        }
        int taps = 0;
    };
    Stage stage;
    auto* list = stage.show(make<List>());
    // The touch begins with the buttons off and ends with them on. What counts is the state at its
    // beginning, so looking at the buttons only when the finger lifts would let it through.
    list->setEnableAllButtons(false); // a popup shows what the finger rests on
    Director::touchDown({50, 50});
    list->setEnableAllButtons(true);
    Director::touchUp({50, 50});
    EXPECT_EQ(list->taps, 0);
    Director::touchDown({50, 50});
    Director::touchCancel();
    EXPECT_EQ(list->taps, 0) << "nor is one that is cancelled";
    stage.tap(Vec2{50, 50});
    EXPECT_EQ(list->taps, 1);
}

TEST(BaseLayer, ShowsOneNetworkErrorAtATime)
{
    Stage stage;
    Node* below = stage.show(Node::create());
    BaseLayer* shop = below->add(make<BaseLayer>());
    BaseLayer* bag = below->add(make<BaseLayer>());
    shop->showNetworkErrorDialog("first");
    bag->playLoadingAnim();
    stage.wait(1.1f);
    // The second error is not shown while the first stands, but it must still stop the spinner of
    // its own screen.
    bag->showNetworkErrorDialog("second");
    EXPECT_FALSE(stage.shows("second"));
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));

    // The dialog goes without being answered. If the flag stayed set, no later error could be
    // shown and the player would have no way to the login.
    shop->close(); // takes its dialog with it
    stage.tick();
    bag->showNetworkErrorDialog("third");
    stage.tap(lang("queding"));
    EXPECT_TRUE(LoadScene::getInstance());
    EXPECT_FALSE(user->netErrorShown);
}

TEST(BaseLayer, ANetworkErrorOfACoveredScreenIsWithinReach)
{
    Stage stage;
    BaseLayer* hub = stage.show(make<BaseLayer>());
    BaseLayer* chat = hub->add(make<BaseLayer>());
    BaseLayer* bag = make<BaseLayer>();
    int taps = 0;
    // This layer would claim each touch it is offered, so a count of 0 proves that the dialog
    // holds them back, although it comes from a screen hidden under the bag.
    bag->onTouch({.began = [&taps](const Touch&) { return ++taps > 0; }});
    hub->openScreen(bag);
    chat->showNetworkErrorDialog("No connection");
    stage.tap(Vec2{50, 50});
    EXPECT_EQ(taps, 0) << "nothing else answers any more";
    stage.tap(lang("queding"));
    EXPECT_TRUE(LoadScene::getInstance());
}

TEST(BaseLayer, ADialogThatAsksForANewLoginLeadsToIt)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->showDialogAsked("Log in again", Dialog::LOGIN_AGAIN);
    stage.tap(lang("queding"));
    EXPECT_TRUE(LoadScene::getInstance());
}
