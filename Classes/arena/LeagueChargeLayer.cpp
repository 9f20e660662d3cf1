/*
 * Lists the exchange offers with their cost, goods and a button, and shows how many medals the
 * player has. A tap on a button checks the payment, remembers the price and asks the server. The
 * price is taken and the goods are handed over only once a complete answer is there. The tag of a
 * row leads back to its offer, which works because the offers stay fixed as long as the layer
 * lives.
 */
#include "arena/LeagueChargeLayer.h"

#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr int EXCHANGE = 4; // on a row

constexpr Size PANEL{686, 450};
constexpr float FIELD_BOTTOM = 45, FIELD_HEIGHT = 350;
constexpr Rect LIST{23, 50, 640, 340};
constexpr Vec2 MEDAL{45, 24}, COUNT{75, 24};

constexpr Size ROW{640, 80};
constexpr float MIDDLE = ROW.height / 2, GAP = 10;
constexpr float PRICE = 70, ARROW = 210, GOODS = 330, NAME = 375;
constexpr float NAME_ROOM = 120;

const TextStyle COUNT_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle NAME_TEXT{.size = 20, .outline = {BLACK, 1}, .maxWidth = NAME_ROOM};

Node* createRow(const ExchangeOffer& offer)
{
    Node* row = createListRow(ROW);
    row->add(user->getItemSpirte(IntToStr(offer.costID), offer.cost), {.at = {PRICE, MIDDLE}, .scale = 0.7f});
    row->add(Sprite::create("ui_zhuangbeiqhuatu.png"), {.at = {ARROW, MIDDLE}});
    row->add(user->getItemSpirte(IntToStr(offer.itemID), offer.count), {.at = {GOODS, MIDDLE}, .scale = 0.7f});
    row->add(Label::create(user->getItemNameByID(IntToStr(offer.itemID)), NAME_TEXT),
             {.at = {NAME, MIDDLE}, .anchor = MIDDLE_LEFT});
    // It gets no callback here: touched() recognizes the button by this tag.
    row->add(createMenuSprite("xtts259", ORANGE_BUTTON), {.at = {ROW.width - 70, MIDDLE}, .tag = EXCHANGE});
    return row;
}
}

bool LeagueChargeLayer::init()
{
    TitledPanel* panel =
        addPanel(this, {.size = PANEL, .title = "ui_biaotizi_jiangliduihuan.png", .growth = 0, .shift = {0, -10}});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    panel->add(Sprite::createFromFile("liansaijiangzhang.png"), {.at = MEDAL, .scale = 0.55f});
    medals = panel->add(Label::create("", COUNT_TEXT), {.at = COUNT, .anchor = MIDDLE_LEFT});
    takeTouches({this, &LeagueChargeLayer::touched});
    fillList();
    updataUserInfo();
    return true;
}

void LeagueChargeLayer::fillList()
{
    std::vector<Node*> rows;
    for (const ExchangeOffer& offer : offers)
    {
        rows.push_back(createRow(offer));
        // The row is already in the vector, so the size less one is its index: the first row gets
        // 0.
        rows.back()->setTag(int(rows.size()) - 1);
    }
    list->stack(rows, GAP, 0);
}

void LeagueChargeLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    // The medal is whatever item the first offer costs. Without offers there is no id to look up,
    // so 0 is shown.
    medals->setText(IntToStr(offers.empty() ? 0 : user->getItemNumberInBag(offers.front().costID)));
}

void LeagueChargeLayer::touched(const Touch& touch)
{
    const auto [row, part] = list->tapped(touch);
    if (part != EXCHANGE)
        return;
    const ExchangeOffer& offer = offers[row->tag()];
    if (!canPay(this, offer.price(), "xtts083"))
        return;
    // answered() isn't told which offer was meant, so the price waits here for it.
    askedPrice = offer.price();
    ask([id = offer.id] { message->sendExchangeItem(id, false); });
}

void LeagueChargeLayer::answered(Package& reply)
{
    // The goods are read before the check, because only then can it tell whether the reply was cut
    // short.
    const ValueVector made = readExchanged(reply);
    if (!reply.complete())
        return;
    pay(askedPrice);
    receiveRewards(this, made, Packs::KEPT);
}
