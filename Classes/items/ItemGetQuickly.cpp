/*
 * Runs a small purchase dialog for one item. init reads currency and unit price from the item's
 * table row and builds the panel; the chooser then calls showPrice whenever its amount changes.
 * buy checks the wish and sends it, and answered books the result. The amount isn't stored:
 * answered reads it from the chooser again, so the chooser has to keep its value until the reply
 * is in.
 */
#include "items/ItemGetQuickly.h"

#include "items/AmountChooser.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int BUY = 16; // the button's tag

constexpr Size PANEL{425, 225};
constexpr float LINE_WIDTH = 270;
constexpr int MOST = 100; // in one purchase

constexpr int FIRST_PET_FOOD = 1112001; // six items in a row, each with a text of its own
constexpr int PET_FOODS = 6;

const TextStyle TEXT{.color = {252, 247, 219}};

std::string effectOf(int itemID)
{
    // Numbers the six foods from 1: 1112001 gives 1 and the text "d_jinglingjingyan01", 1112006
    // gives 6. Other items get an empty text.
    const int food = itemID - FIRST_PET_FOOD + 1;
    return food >= 1 && food <= PET_FOODS ? lang(formatText("d_jinglingjingyan%02d", food)) : "";
}

int mostAffordable(MoneyType type, int price)
{
    // With 950 gold and a price of 200 this is 4. A player who can't pay for one still gets 1, and
    // canPay turns them down later. A price of 0 or less also gives 1 and is never divided by.
    return price > 0 ? std::clamp(user->getMoneyValueByType(type) / price, 1, MOST) : 1;
}
}

bool ItemGetQuickly::init()
{
    const std::string key = IntToStr(itemID);
    const Value row = user->getBaseItemMap()[key];
    moneyType = MoneyType(row["quick_buy_type"].asInt());
    unitPrice = row["quick_buy_num"].asInt();

    TitledPanel* panel = addPanel(this, {.size = PANEL, .corner = {14, 14}, .shade = 0, .growth = 0});
    panel->add(user->getItemSpirte(key, false), {.at = {84, 142}});
    panel->add(Label::create(user->getItemNameByID(key), TEXT), {.at = {140, 180}, .anchor = MIDDLE_LEFT});
    addPrice(panel);
    panel->menu()->add(createTextButton("goumai", ORANGE_BUTTON, button(this, &ItemGetQuickly::buy)),
                       {.at = {PANEL.width / 2, 38}, .tag = BUY});
    return true;
}

void ItemGetQuickly::addPrice(Node* panel)
{
    const int most = mostAffordable(moneyType, unitPrice);
    // Created with the highest total, so that the line is measured at its widest and needn't be
    // scaled again as the amount changes. Once it is shrunk, the tag goes back to the price of
    // one.
    price =
        MoneyTag::create(moneyType, most * unitPrice, {.text = TEXT, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.6f});
    Node* line = panel->add(
        createLine({{Label::create(effectOf(itemID), TEXT)}, {Label::create(lang("bbjm010"), TEXT), 10}, {price}}),
        {.at = {140, 150}, .anchor = MIDDLE_LEFT});
    shrinkToWidth(line, LINE_WIDTH); // with the longest price
    price->setAmount(unitPrice);
    chooser = panel->add(AmountChooser::create({.most = most,
                                                .leastHeld = 0,
                                                .field = "ui_fgoumaizuidaanniou_wenbenk.png",
                                                .plus = "ui_public_ziyuan_anniou.png",
                                                .text = TEXT},
                                               {this, &ItemGetQuickly::showPrice}),
                         {.at = {224, 110}});
}

void ItemGetQuickly::showPrice()
{
    price->setAmount(chooser->amount() * unitPrice);
}

void ItemGetQuickly::buy()
{
    const int amount = chooser->amount();
    // Choosing none counts as changing one's mind: the dialog closes without a word.
    if (amount == 0)
        return close();
    // The level comes before the money, so a player below the limit hears of that first.
    if (user->level < levelLimit())
        return showTips(formatText(lang("xtts090"), levelLimit()));
    if (unitPrice <= 0) // not for sale
        return;
    // The tip passed here keeps canPay from opening an offer of its own on top of this dialog. The
    // price is that of one item; canPay multiplies it by the amount.
    if (!canPay(this, {moneyType, unitPrice}, moneyType == MONEY_GOLD ? Texts::NO_GOLD : Texts::NO_DIAMONDS, amount))
        return;
    ask([=, this] { message->sendItemBuyQuickly(itemID, amount); });
}

int ItemGetQuickly::levelLimit() const
{
    // Items outside this list have no limit, which is expressed as level 0.
    const ValueVector limited = user->getBaseSystemMap()["pet_uplv_items"].asVector();
    const bool isLimited = std::ranges::any_of(limited, [this](const Value& item) { return item.asInt() == itemID; });
    return isLimited ? user->getBaseItemMap()[IntToStr(itemID)]["quick_buy_lv_limit"].asInt() : 0;
}

void ItemGetQuickly::answered(Package& reply)
{
    // Has to be read before complete() can judge the reply. Nothing is booked until that check has
    // passed.
    const Balance left = readBalance(reply);
    if (!reply.complete())
        return;

    logLine("购买后钱数:[%i]%i", left.type, left.amount);
    // The reply holds the new balance, not the cost, so it replaces the old value instead of being
    // subtracted from it.
    if (left.type == MONEY_GOLD || left.type == MONEY_DIAMOND)
        user->setMoneyValueByType(left.type, left.amount);
    user->setItemNumberChange(itemID, chooser->amount());

    // Looked up while the dialog is still part of the screen; after close() it is too late to ask.
    BaseLayer* screen = screenOf(this);
    close();
    if (!screen)
        return;
    screen->updataUserInfo();
    screen->buyItemCallBack();
}
