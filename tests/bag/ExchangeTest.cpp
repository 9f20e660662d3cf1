/*
 * Turns items into others through three dialogs: the fragment exchange, the recipes and the gift
 * boxes. Each test gives the material, opens a dialog, compares the request it sends and then
 * plays the server's reply. Material is taken and the product added once a complete reply has
 * come, and a dialog that lacks material or a choice sends nothing.
 */
#include "Stage.h"
#include "bag/ExchangeItem.h"
#include "bag/ExchangeSP.h"
#include "bag/GoodsDialog.h"
#include "bag/LuckcyBox.h"
#include "local/replies/Bag.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

// What items turn into, in the dialogs of the bag and the shop.
namespace
{
constexpr int STAR_FRAGMENT = 1137002, STAR = 1123001;
constexpr int MEDAL = 1138001, LEAGUE_MEDAL = 1138002, ROYAL_BOX = 1115003;
constexpr int GIFT_BOX = 1115002, APPLE = 1124001, ORE = 1122001;
constexpr int BUY = 8, MAKE_ONE = 16, MAKE_ALL = 17, CONFIRM = 22, PLUS = 13;

class Exchanges : public testing::Test
{
protected:
    template <class T> void open(T* dialog)
    {
        stage.show(make<BaseLayer>())->openPopup(dialog);
        stage.wait(0.6f);
    }
    int owned(int item) const { return user->getItemNumberInBag(item); }

    Stage stage;
};
}

TEST_F(Exchanges, FragmentsBuyWhatTheTableOffers)
{
    stage.giveItem(STAR_FRAGMENT, 25);
    open(ExchangeSP::create());
    stage.tapTag(1);
    stage.wait(0.5f);
    stage.tapTag(BUY);
    // Four bytes name the offer, here 1, and the last byte is 00 for a single exchange; the
    // recipes below send 01 there for as many as possible.
    EXPECT_EQ(stage.sent(), "142: 00 00 00 01 00");
    stage.replyCutShort(exchanged({STAR, 2}));
    EXPECT_EQ(owned(STAR_FRAGMENT), 25);
    stage.tapTag(BUY);
    stage.refuse("xtts001");
    stage.tapTag(BUY);
    // Clears the record of the earlier attempts, so that the empty record at the end speaks for
    // the second offer alone.
    stage.forgetSent();
    stage.reply(exchanged({STAR, 2}));
    // The offer costs 10, so 25 become 15, which is too few for the next one.
    EXPECT_EQ(owned(STAR_FRAGMENT), 15);
    EXPECT_EQ(owned(STAR), 2);
    EXPECT_FALSE(stage.find<GoodsDialog>());
    stage.wait(1.5f);
    stage.tap("确定");

    stage.tapTag(2); // for 25
    stage.wait(0.5f);
    stage.tapTag(BUY);
    EXPECT_TRUE(stage.shows(lang("xtts083")));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Exchanges, ARecipeIsMadeOnceOrAsOftenAsThereIsMaterial)
{
    // The first recipe takes 5 medals: 14 make two and leave 4, or make one and leave 9, while 4
    // are too few for a request. An empty request marks a case in which nothing may be sent and
    // the material stays.
    const struct
    {
        int material, count, button;
        const char* request;
        int left;
    } cases[] = {{MEDAL, 14, MAKE_ALL, "142: 00 00 00 09 01", 4},
                 {MEDAL, 14, MAKE_ONE, "142: 00 00 00 09 00", 9},
                 {MEDAL, 5, MAKE_ALL, "142: 00 00 00 09 01", 0},
                 {MEDAL, 4, MAKE_ALL, "", 4},
                 {LEAGUE_MEDAL, 45, MAKE_ALL, "142: 00 00 00 10 01", 5}}; // not what the league offers for them
    for (const auto& c : cases)
    {
        user->setItemNumber(c.material, c.count);
        open(ExchangeItem::create(c.material));
        stage.tapTag(c.button);
        EXPECT_EQ(stage.sent(), c.request);
        if (*c.request)
            stage.reply(exchanged({ROYAL_BOX, 1}));
        EXPECT_EQ(owned(c.material), c.left);
    }
}

TEST_F(Exchanges, WithoutARecipeNothingIsSent)
{
    user->setItemNumber(ORE, 50);
    open(ExchangeItem::create(ORE));
    stage.tapTag(MAKE_ONE);
    EXPECT_EQ(stage.sent(), "");
}

// --- Gift boxes

TEST_F(Exchanges, AGiftIsChosenByItsIcon)
{
    stage.giveItem(GIFT_BOX, 3);
    open(LuckcyBox::create(GIFT_BOX));
    EXPECT_EQ(stage.sent(), "144: 00 11 03 7A");
    stage.reply(giftChoices({{APPLE, 10}, {ORE, 5}}));
    stage.tapTag(ORE);
    stage.tapTag(PLUS);
    EXPECT_TRUE(stage.shows("2/3"));

    const Node* apple = stage.find(APPLE);
    const Vec2 at = apple->toWorld(apple->size().center());
    // Holding the finger on an icon shows its description. It is lifted 60 higher, off the icon,
    // so this must not count as choosing the apple.
    Director::touchDown(at);
    EXPECT_TRUE(stage.shows(lang("sdjm007"))) << "what it is";
    Director::touchMove(at + Vec2{0, 60});
    Director::touchUp(at + Vec2{0, 60});

    stage.tapTag(CONFIRM);
    // After the box id, 0x11037A = 1115002, comes the choice counted from zero, so 01 is the ore,
    // and then the number of boxes, 2 of the 3.
    EXPECT_EQ(stage.sent(), "145: 00 11 03 7A 01 00 00 00 02") << "the finger on the apple moved away";
    stage.reply(giftChosen({ORE, 10}));
    EXPECT_EQ(owned(ORE), 10);
    EXPECT_EQ(owned(GIFT_BOX), 1);
}

TEST_F(Exchanges, AnEmptyGiftBoxStaysClosed)
{
    stage.giveItem(GIFT_BOX, 1);
    open(LuckcyBox::create(GIFT_BOX));
    stage.forgetSent();
    stage.reply(giftChoices({}));
    EXPECT_FALSE(stage.find(PLUS)) << "there is one box";
    stage.tapTag(CONFIRM);
    EXPECT_EQ(stage.sent(), "");
}
