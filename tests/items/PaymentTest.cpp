/*
 * Checks prices, which are lists of id and amount in turn, where an id is a currency or an item.
 * canPay compares a price with what the user owns and, if something is missing, tells the player
 * by a text or a dialog; pay then takes it away. The other tests look at what is built around
 * this: price tags, a dialog for an amount and icons for what is needed.
 */
#include "items/Payment.h"
#include "Stage.h"
#include "items/AmountChooser.h"
#include "items/AmountDialog.h"
#include "items/DialogBuyRes.h"
#include "items/MoneyTag.h"
#include "items/NeedIcon.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int PET_FOOD = 1112002;
constexpr Color RED{230, 0, 0};
}

TEST(Payment, WhoCantPayLearnsWhatToDo)
{
    const struct
    {
        // The user owns 100 of each currency and two PET_FOOD, so 101 is one too many. Eleven
        // diamonds ten times are 110; the arena money is short there as well, but the diamonds
        // come first and give the answer.
        ValueVector price;
        const char* answer; // a text; "": a dialog that sells it
        int times = 1;
        // Takes the place of the usual answer, even of the dialog for gold.
        const char* tip = nullptr;
    } cases[] = {
        {{MONEY_GOLD, 101}, ""},
        {{MONEY_STAMINA, 101}, ""},
        {{MONEY_GOLD, 101}, "xtts073", 1, "xtts073"},
        {{MONEY_DIAMOND, 11, MONEY_ARENA, 101}, "xtqr001", 10},
        {{MONEY_GOLD, 1, MONEY_ARENA, 101}, "xtts153"},
        {{MONEY_TRIAL, 101}, "xtts152"},
        {{MONEY_GUILD, 101}, "xtts230"},
        {{MONEY_TALENT, 101}, "xtts128"},
        {{PET_FOOD, 3}, "xtts083"},
        {{MONEY_ARENA, 1 << 30}, "xtts153", 4}, // four times that is more than an int holds
    };
    // In the last case 4 * 2^30 is 2^32. Cut to 32 bits that is 0, which anybody could pay.
    for (const auto& c : cases)
    {
        Stage stage;
        for (int type = MONEY_GOLD; type < MONEY_END; ++type)
            user->setMoneyValueByType(MoneyType(type), 100);
        user->stamina = 100;
        stage.giveItem(PET_FOOD, 2);
        BaseLayer* screen = stage.show(make<BaseLayer>());
        EXPECT_FALSE(canPay(screen, c.price, c.tip, c.times));
        if (*c.answer)
            EXPECT_TRUE(stage.shows(lang(c.answer))) << c.answer << stage.texts();
        else
            EXPECT_TRUE(screen->child(DialogBuyRes::TAG)) << c.price[0].asString();
    }
}

TEST(Payment, TakesWhatWasAgreed)
{
    Stage stage;
    user->gold = 100;
    user->stamina = 50;
    stage.giveItem(PET_FOOD, 6);
    // The pair of zeros costs nothing and doesn't end the list: the stamina behind it is taken,
    // too.
    const ValueVector price{MONEY_GOLD, 30, PET_FOOD, 2, 0, 0, MONEY_STAMINA, 5};
    EXPECT_TRUE(canPay(stage.show(make<BaseLayer>()), price, nullptr, 3));
    pay(price, 3);
    // 100 - 3 * 30. canPay has only looked; had it taken the price as well, less would be left.
    EXPECT_EQ(user->gold, 10);
    EXPECT_EQ(user->stamina, 35);
    EXPECT_EQ(user->getItemNumberInBag(PET_FOOD), 0);
}

TEST(Payment, PricesLookAgainWhenMoneyHasChanged)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    Node* pane = screen->add(Node::create());
    // The last digit of the id makes the three prices differ, so that each tag can be found by its
    // text: 51, 50 and 52.
    for (const int id : {int(MONEY_GOLD), int(MONEY_STAMINA), PET_FOOD})
        pane->add(MoneyTag::create(id, 50 + id % 10, {.tooMuch = RED}));
    const auto isRed = [&](const char* price) { return stage.find(price)->style().color == RED; };
    EXPECT_TRUE(isRed("51") && isRed("50") && isRed("52"));

    user->gold = user->stamina = 51;
    stage.giveItem(PET_FOOD, 51);
    // The tags compare anew on this call. 51 is enough for 51 and 50 but not for 52.
    screen->updataUserInfo();
    EXPECT_FALSE(isRed("51") || isRed("50"));
    EXPECT_TRUE(isRed("52"));
}

TEST(Payment, AnAmountIsDecidedOnceItCanBePaid)
{
    Stage stage;
    user->diamond = 100;
    int decided = 0;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    screen->openPopup(
        AmountDialog::create({.question = "How many?", .most = 5, .price = {MONEY_DIAMOND, 40}, .total = Vec2{300, 40}},
                             {screen, [&](int amount) { decided = amount; }}));
    stage.tick();
    stage.tap(lang("zuida"));
    // The amount is at its most already, so this tap changes nothing.
    stage.tapTag(AmountChooser::PLUS);
    EXPECT_TRUE(stage.shows("5/5"));
    EXPECT_TRUE(stage.shows("200"));
    // 5 * 40 = 200 is more than 100 diamonds, so the dialog stays and nobody hears of a decision.
    // Three less make 2 * 40 = 80.
    stage.tap(lang("queding"));
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    EXPECT_EQ(decided, 0);

    for (int i = 0; i < 3; ++i)
        stage.tapTag(AmountChooser::MINUS);
    stage.tap(lang("queding"));
    EXPECT_EQ(decided, 2);
    EXPECT_FALSE(stage.shows("How many?"));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST(Payment, WhatIsNeededLeadsToItsSources)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    stage.giveItem(PET_FOOD, 4);
    Node* need = screen->add(createNeedIcon(PET_FOOD, 5), {.at = {300, 300}});
    EXPECT_TRUE(stage.shows("/5"));
    // Four of five are too few, which the colour of the own number tells.
    EXPECT_NE(stage.find("4")->style().color, WHITE);
    stage.tap(need);
    EXPECT_TRUE(stage.shows(lang("wp_jingyan2")));

    screen->removeChildren();
    screen->add(createNeedIcon(0, 0), {.at = {300, 300}});
    EXPECT_FALSE(stage.shows("/")) << "of nothing";
}
