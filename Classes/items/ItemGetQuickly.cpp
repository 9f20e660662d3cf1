#include "items/ItemGetQuickly.h"

#include "items/AmountChooser.h"
#include "items/MoneyTag.h"
#include "pets/PetLvup.h"
#include "player/GameUser.h"
#include "shell/Line.h"
#include "shell/TitledPanel.h"
#include "shell/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    BUY = 16,
    CLOSE = 18
};

constexpr Size PANEL{425, 225};
constexpr float LINE_WIDTH = 270;
constexpr int MOST = 100; // in one purchase

constexpr int FIRST_PET_FOOD = 1112001; // six items in a row, each with a text of its own
constexpr int PET_FOODS = 6;

constexpr Color RED{230, 0, 0};
const TextStyle TEXT{.color = {252, 247, 219}};

std::string effectOf(int itemID)
{
    const int food = itemID - FIRST_PET_FOOD + 1;
    return food >= 1 && food <= PET_FOODS ? lang(formatText("d_jinglingjingyan%02d", food)) : "";
}

int mostAffordable(MoneyType type, int price)
{
    return price > 0 ? std::clamp(user->getMoneyValueByType(type) / price, 1, MOST) : 1;
}
}

void ItemGetQuickly::initUI(int item, int openedBy)
{
    itemID = item;
    source = openedBy;
    const std::string key = IntToStr(itemID);
    const Value row = user->getBaseItemMap()[key];
    moneyType = MoneyType(row["quick_buy_type"].asInt());
    unitPrice = row["quick_buy_num"].asInt();
    takeTouches({});

    TitledPanel* panel =
        add(TitledPanel::create(
                {.size = PANEL, .close = {this, &ItemGetQuickly::clickButton}, .closeInset = 14, .closeTag = CLOSE}),
            {.at = size().center()});
    panel->add(user->getItemSpirte(key, false), {.at = {84, 142}});
    panel->add(Label::create(user->getItemNameByID(key), TEXT), {.at = {140, 180}, .anchor = MIDDLE_LEFT});

    const int most = mostAffordable(moneyType, unitPrice);
    price = MoneyTag::create(moneyType, most * unitPrice, {.text = TEXT, .tooMuch = RED, .iconScale = 0.6f});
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
    panel->menu()->add(MenuItem::create(createMenuSprite("goumai", 1), {this, &ItemGetQuickly::clickButton}),
                       {.at = {PANEL.width / 2, 38}, .tag = BUY});
}

void ItemGetQuickly::showPrice()
{
    price->setAmount(chooser->amount() * unitPrice);
}

void ItemGetQuickly::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == BUY)
        buy();
    else if (sender->tag() == CLOSE)
        close();
}

void ItemGetQuickly::buy()
{
    const int amount = chooser->amount();
    if (amount == 0)
        return close();
    if (user->level < levelLimit())
        return showTips(formatText(lang("xtts090"), levelLimit()));
    if (unitPrice <= 0) // not for sale
        return;
    if (!user->isMoneyEnough(moneyType, amount * unitPrice))
        return showTips(lang(moneyType == MONEY_GOLD ? "xtts001" : "xtts002"));
    ask([=, this] { message->sendItemBuyQuickly(itemID, amount); });
}

int ItemGetQuickly::levelLimit() const
{
    const ValueVector limited = user->getBaseSystemMap()["pet_uplv_items"].asVector();
    const bool isLimited = std::ranges::any_of(limited, [this](const Value& item) { return item.asInt() == itemID; });
    return isLimited ? user->getBaseItemMap()[IntToStr(itemID)]["quick_buy_lv_limit"].asInt() : 0;
}

void ItemGetQuickly::requestFinished(Package* reply, std::string errorKey)
{
    if (!accepted(errorKey))
        return;
    setEnableAllButtons(true);
    if (reply->command != ITEM_BUY_QUICKLY)
        return;

    const int currency = reply->getByte();
    const int balance = reply->getInt();
    if (!reply->complete())
        return requestFailed(reply->command);
    logLine("购买后钱数:[%i]%i", currency, balance);
    if (currency == MONEY_GOLD || currency == MONEY_DIAMOND)
        user->setMoneyValueByType(MoneyType(currency), balance);
    user->setItemNumberChange(itemID, chooser->amount());

    BaseLayer* screen = screenOf(this);
    if (screen)
        screen->updataUserInfo();
    if (auto* growth = dynamic_cast<PetLvup*>(screen); growth && source == PET_GROWTH)
        growth->updataLvupItem(itemID);
    user->updatePetTipsForItem();
    user->updateAllPetRedTips();
    close();
}

void ItemGetQuickly::close()
{
    leave();
}
