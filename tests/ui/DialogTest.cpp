/*
 * Follows a dialog's answer to the screen that asked. Confirming calls the screen with the dialog,
 * whose kind tells the questions apart; cancelling only closes it. A dialog must also close when
 * its parent is a plain node or the screen it would tell is gone.
 */
#include "ui/Dialog.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CONFIRM = 100;
constexpr int CANCEL = 101;

struct Shop : BaseLayer
{
    static Shop* create() { return make<Shop>(); }
    void clickConfim(Dialog* dialog) override
    {
        answers += "yes to " + std::to_string(dialog->kind()) + ";";
        BaseLayer::clickConfim(dialog);
    }
    std::string answers;
};
}

TEST(Dialog, TellsItsScreenWhichQuestionWasAnswered)
{
    Stage stage;
    Shop* shop = stage.show(Shop::create());
    shop->showDialogAsked("Buy it?", 60);
    EXPECT_FALSE(shop->buttonsEnabled);
    stage.tapTag(CONFIRM);
    EXPECT_EQ(shop->answers, "yes to 60;");
    EXPECT_TRUE(shop->buttonsEnabled);
    EXPECT_FALSE(stage.shows("Buy it?"));

    shop->showDialogAsked("And this?", 61);
    stage.tapTag(CANCEL);
    // The answers are unchanged, so a cancelled question has not reached clickConfim.
    EXPECT_EQ(shop->answers, "yes to 60;");
    EXPECT_FALSE(stage.shows("And this?"));
}

TEST(Dialog, ClosesByItselfWhenNobodyWaitsForItsAnswer)
{
    Stage stage;
    Node* scene = stage.show(Node::create());
    scene->add(Dialog::create(60));
    stage.tapTag(CANCEL);
    EXPECT_EQ(scene->childCount(), 0);

    {
        // This reference keeps the shop alive only to the end of the block. The alert must not do
        // so itself, nor call the shop afterwards.
        const Ref<Shop> shop = Shop::create();
        scene->add(Dialog::createAlert("Sold out", shop, 60));
    }
    stage.tick(); // the shop is gone
    EXPECT_FALSE(stage.find(CANCEL));
    stage.tapTag(CONFIRM);
    EXPECT_EQ(scene->childCount(), 0);
}
