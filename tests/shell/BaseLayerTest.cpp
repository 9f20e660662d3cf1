/*
 * Checks what screens share: short tips, the spinner for slow replies, popups, and error dialogs
 * that lead back to the login. The timers run on the stage's clock, so stage.wait moves them on.
 * One flag on the player, netErrorShown, keeps network errors of different screens from piling up.
 */
#include "shell/BaseLayer.h"
#include "Stage.h"
#include "login/LoadScene.h"
#include "shell/Dialog.h"

#include <gtest/gtest.h>

TEST(BaseLayer, ANewTipReplacesTheOldOneAndStaysTwoSeconds)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->showTips("first");
    stage.wait(1.5f);
    // The first tip's two seconds would end 0.5 seconds from here; that timer must not take the
    // second tip away.
    screen->showTips("second");
    EXPECT_FALSE(stage.shows("first"));
    stage.wait(1.9f);
    EXPECT_TRUE(stage.shows("second"));
    stage.wait(0.2f);
    EXPECT_EQ(screen->childCount(), 0);
}

TEST(BaseLayer, OnlyASlowReplyShowsTheSpinner)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->playLoadingAnim();
    stage.wait(0.9f);
    // Stopping before the spinner appears has to cancel the delay too, or it would turn up during
    // the next wait.
    screen->stopLoadingAnim();
    stage.wait(0.5f);
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));

    // The second request starts while the spinner is still up, and a single stop has to clear
    // everything.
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
    stage.wait(0.2f);
    EXPECT_EQ(below->childCount(), 0);
}

TEST(BaseLayer, ShowsOneNetworkErrorAtATime)
{
    Stage stage;
    Node* below = stage.show(Node::create());
    BaseLayer* shop = below->add(make<BaseLayer>());
    BaseLayer* bag = below->add(make<BaseLayer>());
    shop->showNetworkErrorDialog("first");
    // Although its own dialog is refused, the error must still end the bag's spinner.
    bag->playLoadingAnim();
    stage.wait(1.1f);
    bag->showNetworkErrorDialog("second");
    EXPECT_FALSE(stage.shows("second"));
    EXPECT_FALSE(stage.find(BaseLayer::SPINNER_TAG));

    // The flag has to go with the dialog's owner; otherwise no later error could be shown.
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
    // The new screen covers the hub and the chat in it, yet the chat's dialog must still take the
    // tap.
    hub->openScreen(make<BaseLayer>());
    chat->showNetworkErrorDialog("No connection");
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
