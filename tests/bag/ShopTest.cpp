/*
 * Drives the shop screen through its tabs, from goods for various kinds of money to the star-up
 * boxes. A tab asks the server for its contents, the reply fills the screen, and purchases,
 * refreshes and box openings each need another reply before money or items change. Refused and cut
 * replies are played in between to show that the old state stays and that the player can try
 * again.
 */
#include "bag/Shop.h"
#include "Stage.h"
#include "bag/GoodsCell.h"
#include "local/art/Skeletons.h"
#include "local/replies/Draws.h"
#include "local/replies/Shops.h"
#include "player/Feature.h"
#include "player/GlobalSchedule.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int SWEET = 1112001, ORE = 1122001, KEY = 1116001;
constexpr int BUY = 8, REFRESH = 11, OPEN_ONE = 31;

class Shops : public testing::Test
{
protected:
    Shop* open(ShopType type)
    {
        Shop* shop = Shop::create();
        shop->initUI(type);
        stage.show(make<BaseLayer>())->openScreen(shop);
        return shop;
    }
    // Opening the shop already sends its request. That is dropped from the record, so a test sees
    // just what it causes itself, and the reply then supplies the goods.
    void openWith(const std::vector<Goods>& goods, int refreshes = 0)
    {
        open(SHOP_NORMAL);
        stage.forgetSent();
        stage.reply(shopGoods(refreshes, goods));
        stage.wait(1);
    }
    // An offer's tag is its id. The first tap brings up its dialog, which gets half a second
    // before its button is pressed.
    void buy(int id)
    {
        stage.tapTag(id);
        stage.wait(0.5f);
        stage.tapTag(BUY);
    }

    Stage stage;
};
}

TEST_F(Shops, AClosedOneGivesWayToTheFirstThatIsOpen)
{
    // Level 12 is too low for the star-up boxes, so the normal shop, number 1, is requested in
    // their place.
    user->level = 12;
    open(SHOP_STAR_UP);
    EXPECT_EQ(stage.sent(), "175: 01");
    stage.reply(shopGoods(0, {}));
    stage.tap("升星宝箱");
    EXPECT_TRUE(stage.shows(user->getOpenLvLimit(Feature::STAR_UP_CHEST)));
    stage.tap("商店");
    EXPECT_EQ(stage.sent(), "") << "it is selected already";
    stage.tap("竞技商店");
    EXPECT_EQ(stage.sent(), "175: 02");
    stage.refuse("xtts001");
    stage.tap("竞技商店");
    EXPECT_EQ(stage.sent(), "175: 02") << "it could not be entered";
}

TEST_F(Shops, GoodsStandInTheirPlaces)
{
    // Two offers claim place 1. They keep the order in which the server sent them, so 12 comes
    // before 14, then 13 and 11 follow.
    openWith({{.id = 11, .place = 3, .item = ORE},
              {.id = 12, .place = 1, .item = ORE},
              {.id = 13, .place = 2, .item = ORE},
              {.id = 14, .place = 1, .item = ORE}});
    std::vector<int> order;
    for (const Ref<Node>& cell : stage.find<GoodsCell>()->parent()->children())
        order.push_back(cell->tag());
    EXPECT_EQ(order, (std::vector{12, 14, 13, 11}));
}

TEST_F(Shops, AnOfferIsBoughtAtItsDiscount)
{
    user->gold = 79;
    // A discount of 8 means eight tenths of the price: 99 * 8 / 10 is 79.2, cut down to 79, so the
    // player's 79 gold is exactly enough.
    openWith({{.id = 7, .item = SWEET, .count = 5, .money = MONEY_GOLD, .price = 99, .discount = 8}});
    EXPECT_TRUE(stage.shows("79"));
    buy(7);
    EXPECT_EQ(stage.sent(), "177: 01 00 00 00 07");
    stage.refuse("xtts001");
    // BUY can be tapped again without reopening the offer, as the dialog outlives a refusal and a
    // broken reply.
    stage.tapTag(BUY);
    stage.replyCutShort(goodsBought(MONEY_GOLD, 0));
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 0);
    stage.tapTag(BUY);
    stage.forgetSent();
    stage.reply(goodsBought(MONEY_GOLD, 0));
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 5);
    EXPECT_EQ(user->gold, 0);
    stage.wait(1.5f);
    stage.tap("确定");

    // The same offer can still be looked at, but it now says that it is sold out and has no button
    // to buy.
    stage.tapTag(7);
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows(lang("shouqing")));
    EXPECT_FALSE(stage.find(BUY));
}

TEST_F(Shops, WhoLacksMoneyLearnsWhatToDo)
{
    openWith({{.id = 101, .item = SWEET, .money = MONEY_GOLD, .price = 9},
              {.id = 102, .item = SWEET, .money = MONEY_DIAMOND, .price = 9},
              {.id = 103, .item = SWEET, .money = MONEY_TRIAL, .price = 9}});
    buy(103);
    EXPECT_TRUE(stage.shows(lang("xtts152")));
    EXPECT_TRUE(stage.find(BUY)) << "the dialog stays";
    stage.tapTag(7);
    buy(102);
    EXPECT_TRUE(stage.shows(lang("xtqr001")));
    stage.tap("取消");
    stage.tapTag(7);
    buy(101);
    EXPECT_EQ(stage.sent(), "106: 01") << "gold is offered";
    EXPECT_FALSE(stage.find(BUY)) << "in place of the dialog";
}

TEST_F(Shops, NewGoodsCostMoreEachTime)
{
    // After two refreshes the third costs 125 diamonds: with 124 the player is turned away without
    // a question, with 125 the question comes up.
    openWith({{.id = 1, .item = SWEET}}, 2);
    user->diamond = 124;
    stage.tapTag(REFRESH);
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    stage.tap("竞技商店");
    stage.refuse("xtts001");
    stage.forgetSent();
    user->diamond = 125;
    stage.tapTag(REFRESH);
    stage.tap("确定");
    // The arena shop was refused, so the refresh must name shop 1, whose goods are still on the
    // screen, and not the tab tapped last.
    EXPECT_EQ(stage.sent(), "176: 01") << "for the shop that is shown";
    stage.replyCutShort(shopRefreshed(0, 3, {{.id = 2, .item = ORE}}));
    EXPECT_EQ(user->diamond, 125);
    EXPECT_TRUE(stage.find<GoodsCell>());
    stage.tapTag(REFRESH);
    stage.tap("确定");
    stage.reply(shopRefreshed(0, 3, {{.id = 2, .item = ORE}}));
    EXPECT_EQ(user->diamond, 0);
    EXPECT_EQ(stage.find<GoodsCell>()->tag(), 2);
    EXPECT_FALSE(stage.shows(lang("d_rongyubi"))) << "that shop could not be entered";
}

TEST_F(Shops, TheNextGoodsAreAnnounced)
{
    // Pairs of the current hour and the hour announced. At 9 sharp the next goods are those of 12,
    // so an hour that has just struck counts as past; from 21 on the announcement is midnight,
    // written as 0.
    for (const auto& [hour, next] : {std::pair{0, 9}, {8, 9}, {9, 12}, {17, 18}, {20, 21}, {21, 0}, {23, 0}})
    {
        // The stage's date stands at six in the morning, so the hour is counted from there: 0 goes
        // back six hours and 9 goes forward three.
        Clock::drive(SceneStage::DATE + (hour - 6) * 3'600'000LL);
        openWith({{.id = 1, .item = SWEET}});
        EXPECT_TRUE(stage.showsWhole(formatText(lang("sdjm005"), next))) << hour << stage.texts();
    }
}

// --- Star-up boxes

TEST_F(Shops, ABoxTellsItsPriceAndWhenARareThingIsSure)
{
    // Up to level 30 each fifth box is sure in these cases, and at level 31 each tenth. With 12
    // made, the 15th is two openings away from being next, and the 20th is seven away; with 4 or 9
    // made, the next one is it. State 1 is free even for a player with keys. Otherwise a key is
    // asked for if there is one, shown as owned/needed, and without keys the price is 50 in state
    // 2 and 100 in the others.
    const struct
    {
        int level, made, state, keys;
        const char* sure;
        const char* price;
    } cases[] = {
        {30, 12, 1, 3, "2次开启后必得", "免费"}, {31, 12, 3, 3, "7次开启后必得", "3/1"},
        {30, 4, 2, 0, "此次开启后必得", "50"},   {31, 9, 3, 0, "此次开启后必得", "100"},
        {30, 9, 9, 0, "此次开启后必得", "100"},
    };
    for (const auto& c : cases)
    {
        user->level = c.level;
        user->setItemNumber(KEY, c.keys);
        open(SHOP_STAR_UP);
        EXPECT_EQ(stage.sent(), "206");
        stage.reply(boxState(c.state, true, c.made));
        EXPECT_TRUE(stage.shows(c.sure)) << stage.texts();
        EXPECT_TRUE(stage.showsWhole(c.price)) << stage.texts();
        EXPECT_TRUE(stage.showsWhole("450"));
    }
}

TEST_F(Shops, TheChestRattlesWhenItIsTouched)
{
    Files::setSearchPaths({stage.folder()});
    // The skeleton has to be in the search path before the shop opens, as the shop loads it while
    // it is being built.
    writeSkeleton(stage.folder(), "baoxiang", {.parts = {{"chest", 0, 0, 220, 200, 0, 100}}});
    open(SHOP_STAR_UP);
    stage.forgetSent();
    stage.reply(boxState(1, false, 0));
    const Skeleton* chest = stage.find<SpineFile>()->skeleton();
    EXPECT_EQ(chest->playing(), "load");
    stage.tap(chest->toWorld({0, 195}));
    EXPECT_EQ(chest->playing(), "attack");
}

TEST_F(Shops, AnOpenedBoxIsShownAndTheNextOneCostsMore)
{
    GlobalSchedule::start();
    open(SHOP_STAR_UP);
    stage.forgetSent();
    stage.reply(boxState(1, false, 0));
    stage.tapTag(OPEN_ONE);
    // The last four bytes are the number of boxes, here one.
    EXPECT_EQ(stage.sent(), "207: 00 00 00 04 00 00 00 01");
    stage.replyCutShort(drawResult({.currency = MONEY_DIAMOND, .items = {{ORE, 3}}}));
    EXPECT_TRUE(stage.showsWhole("免费"));
    stage.tapTag(OPEN_ONE);
    stage.forgetSent();
    stage.reply(drawResult({.currency = MONEY_DIAMOND, .balance = 70, .items = {{ORE, 3}}}));
    EXPECT_EQ(user->getItemNumberInBag(ORE), 3);
    EXPECT_EQ(user->diamond, 70);
    stage.wait(8);
    stage.tap("确定");
    // The free opening is spent, so the price moves on to 50 without the state being asked for
    // again.
    EXPECT_TRUE(stage.showsWhole("50")) << stage.texts();

    stage.tap("商店");
    stage.reply(shopGoods(0, {}));
    EXPECT_FALSE(stage.find(OPEN_ONE));
    stage.forgetSent();
    stage.tap("升星宝箱");
    EXPECT_EQ(stage.sent(), "") << "the boxes are known already";
    EXPECT_TRUE(stage.find(OPEN_ONE));
}
