/*
 * Opens the dialog that buys an item by amount, works its buttons and looks at what goes to the
 * server. The local checks come first: a purchase that the player can't make is refused with a tip
 * and nothing is sent. Once the server agrees, diamonds and bag change and the dialog leaves; a
 * refusal keeps it open for another try.
 */
#include "items/ItemGetQuickly.h"
#include "Stage.h"
#include "items/AmountChooser.h"
#include "local/replies/Items.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int PET_FOOD = 1112002;     // 5 diamonds each, from level 10 on
constexpr int NOT_FOR_SALE = 1111003; // has no price
constexpr int BUY = 16;

ItemGetQuickly* showDialog(Stage& stage, int itemID)
{
    BaseLayer* screen = stage.show(make<BaseLayer>());
    ItemGetQuickly* dialog = ItemGetQuickly::create(itemID);
    screen->openPopup(dialog);
    stage.tick();
    return dialog;
}

void hold(Stage& stage, int key, float seconds)
{
    // The finger goes down and up in two steps, since time has to pass in between.
    const Vec2 at = stage.find(key)->toWorld({});
    Director::touchDown(at);
    stage.wait(seconds);
    Director::touchUp(at);
}
}

TEST(ItemGetQuickly, SellsWhatThePlayerCanPay)
{
    constexpr struct
    {
        int itemID, level, diamonds;
        // The command, then item and amount in four bytes each, highest first: 00 10 F7 C2 is
        // 1112002, and 37 diamonds at 5 each pay for 7.
        const char* sent; // after a tap on "most" and one on "buy"
        const char* tip;
    } CASES[] = {
        {PET_FOOD, 20, 37, "140: 00 10 F7 C2 00 00 00 07", nullptr},
        {PET_FOOD, 20, 5000, "140: 00 10 F7 C2 00 00 00 64", nullptr}, // a hundred at most
        {PET_FOOD, 20, 4, "", "xtts002"},
        {PET_FOOD, 9, 5000, "", "xtts090"},
        {NOT_FOR_SALE, 20, 5000, "", nullptr},
    };
    for (const auto& c : CASES)
    {
        Stage stage;
        user->level = c.level;
        user->diamond = c.diamonds;
        user->baseItemMap[std::to_string(c.itemID)]["quick_buy_type"] = MONEY_DIAMOND;
        showDialog(stage, c.itemID);
        stage.tap(lang("zuida"));
        stage.tapTag(BUY);
        EXPECT_EQ(stage.sent(), c.sent);
        if (c.tip)
        {
            EXPECT_TRUE(stage.shows(formatText(lang(c.tip), 10))) << c.tip;
        }
    }
}

TEST(ItemGetQuickly, GivesTheItemsWhenTheServerHasSoldThem)
{
    Stage stage;
    user->diamond = 100;
    stage.giveItem(PET_FOOD, 2);
    Node* screen = showDialog(stage, PET_FOOD)->parent();
    stage.tapTag(AmountChooser::PLUS);
    stage.tapTag(AmountChooser::PLUS);
    stage.tapTag(BUY);
    stage.tapTag(AmountChooser::PLUS); // too late
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.shows(lang("xtts001")));
    stage.tapTag(BUY);
    // The amount starts at one, so two taps make three: 100 - 3 * 5 = 85 diamonds, and 2 + 3 = 5
    // in the bag. Had the late tap counted, there would be six.
    stage.reply(itemBought(MONEY_DIAMOND, 85));
    EXPECT_EQ(user->diamond, 85);
    EXPECT_EQ(user->getItemNumberInBag(PET_FOOD), 5);
    EXPECT_TRUE(dynamic_cast<BaseLayer*>(screen)->buttonsEnabled);
    EXPECT_FALSE(stage.find<ItemGetQuickly>());
}

TEST(ItemGetQuickly, AFingerThatStaysGoesOnCounting)
{
    Stage stage;
    GlobalSchedule::start();
    user->diamond = 500;
    showDialog(stage, PET_FOOD);
    const auto* chooser = stage.find<AmountChooser>();
    // The touch of 0.3 s then begins shortly before a full second and ends after it. Whoever
    // counted in whole seconds would take it for a long one.
    stage.wait(0.8f);
    hold(stage, AmountChooser::PLUS, 0.3f);
    EXPECT_EQ(chooser->amount(), 2) << "a tap, also while the clock shows another second";
    // 500 diamonds would pay for 100, so time alone sets the limit here.
    hold(stage, AmountChooser::PLUS, 3);
    EXPECT_GE(chooser->amount(), 20);
    EXPECT_LE(chooser->amount(), 31);

    // Longer than the way down to zero takes; the tap after it must not lead below.
    hold(stage, AmountChooser::MINUS, 8);
    stage.tapTag(AmountChooser::MINUS);
    EXPECT_EQ(chooser->amount(), 0);
    stage.tapTag(BUY); // none: just leaves
    EXPECT_EQ(stage.sent(), "");
    EXPECT_FALSE(stage.find(BUY));
}
