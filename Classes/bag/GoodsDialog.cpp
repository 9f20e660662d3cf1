/*
 * Shows one offer in detail and carries out its purchase. The dialog doesn't know which kind of
 * shop it serves: buy() checks the price and calls the caller's ask, and answered() passes the
 * reply to the caller's read, which also takes the price. Only a purchase that was read
 * successfully closes the dialog and shows the rewards on the screen beneath it.
 */
#include "bag/GoodsDialog.h"

#include "items/ItemLabels.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    CLOSE = 7,
    BUY = 8
};
constexpr Size PANEL{340, 450};
constexpr Rect FIELD{16, 120, 308, 200};
constexpr Vec2 ICON{69, 383};
constexpr float TEXT_X = 132;
// From x = 132 a name can reach 322, which leaves 18 of the panel's 340 free.
constexpr float TEXT_WIDTH = 190;
constexpr float OFFER_Y = 96;
constexpr Vec2 BUTTON{PANEL.width / 2, 16};

constexpr Color VALUE{254, 200, 103};
const TextStyle DESCRIPTION{.size = 22, .color = Colors::MESSAGE, .box = {286, 190}};
const TextStyle OFFER{.color = Colors::MESSAGE}, AMOUNT{.color = VALUE};
const TextStyle PRICE{.color = VALUE, .outline = {BLACK, 1}};
}

bool GoodsDialog::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .closeTag = CLOSE, .shade = 102, .growth = 0.4f});
    addItem(panel);
    panel->add(createLine({{Label::create(lang("sdjm006"), OFFER)},
                           {Label::create(IntToStr(goods.count), AMOUNT), 2},
                           {Label::create(lang("sdjm009"), OFFER), 2}}),
               {.at = {55, OFFER_Y}, .anchor = MIDDLE_LEFT});
    panel->add(createPrice(goods, PRICE), {.at = {186, OFFER_Y}, .anchor = MIDDLE_LEFT});
    addButton(panel);
    return true;
}

void GoodsDialog::addItem(Node* panel)
{
    const std::string key = IntToStr(goods.itemID);
    const Value item = user->getBaseItemMap()[key];
    const Node* icon = panel->add(user->getItemSpirte(key, false), {.at = ICON});
    // Lines the name up with the icon's upper edge: an icon 100 high reaches 383 + 50 = 433, and
    // the name then starts at 424.
    const float top = ICON.y + icon->height() / 2;
    shrinkToWidth(panel->add(createItemName(goods.itemID, 22), {.at = {TEXT_X, top - 9}, .anchor = TOP_LEFT}),
                  TEXT_WIDTH);
    panel->add(createOwned(goods.itemID, 22), {.at = {TEXT_X, 364}, .anchor = MIDDLE_LEFT});

    addField(panel, FIELD);
    panel->add(Label::create(lang(item["des"].asString()), DESCRIPTION), {.at = {27, 310}, .anchor = TOP_LEFT});
    const int kind = item["item_type"].asInt();
    if (kind == PET_FRAGMENT || kind == CURRENCY_PACK)
        panel->add(Label::create(lang("suipian"), {.size = 22, .color = VALUE}),
                   {.at = {323, 318}, .anchor = BOTTOM_RIGHT});
}

void GoodsDialog::addButton(TitledPanel* panel)
{
    // Sold-out goods get a plain picture outside the menu, with no callback, so buy() can't be
    // started from it.
    if (goods.soldOut)
        return grayOut(
            panel->add(createMenuSprite("shouqing", ORANGE_BUTTON), {.at = BUTTON, .anchor = BOTTOM_CENTER}));
    panel->menu()->add(createTextButton("sdjm006", ORANGE_BUTTON, button(this, &GoodsDialog::buy)),
                       {.at = BUTTON, .anchor = BOTTOM_CENTER, .tag = BUY});
}

// Who lacks gold is offered some in place of this dialog.
void GoodsDialog::buy()
{
    BaseLayer* screen = this;
    if (goods.money == MONEY_GOLD && !user->isMoneyEnough(MONEY_GOLD, goods.price()))
    {
        // Must be fetched before close(), while the dialog still has its place on that screen.
        // From here on canPay() works on the screen and not on the closed dialog.
        screen = screenOf(this);
        close();
    }
    // Lacking any currency other than gold leaves the dialog open, and canPay() is given the
    // dialog itself.
    if (canPay(screen, {goods.money, goods.price()}))
        ask(purchase.ask);
}

void GoodsDialog::answered(Package& reply)
{
    const auto bought = purchase.read(reply);
    // Without a result the dialog stays as it is, and no rewards are given.
    if (!bought)
        return;
    BaseLayer* screen = screenOf(this);
    // Closed first, so that the rewards appear on the screen and not on a dialog that is going
    // away.
    close();
    receiveRewards(screen, *bought, Packs::KEPT);
}
