/*
 * Lists the goods of the group buying and sells them for diamonds. init asks for the offers,
 * readOffers stores them and starts the clock, and a purchase runs from choose through the amount
 * dialog to buy and back to readPurchase. Rows, callbacks and askedPlace all refer to goods by
 * their index in offers, so its order must not change between a request and its reply.
 */
#include "events/TuanGouLayer.h"

#include "events/DaysLeft.h"
#include "items/AmountDialog.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/CountDown.h"
#include "ui/DayClock.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

namespace
{
constexpr float GAP = 5;

// On the panel.
constexpr Rect LIST{40, 28, 700, 410};
constexpr Vec2 CLOCK{600, 468};
}

bool TuanGouLayer::init()
{
    TitledPanel* panel = addPanel(this, {.picture = "ui_tuang_dadi.png", .corner = {15, 40}, .growth = 0});
    clock = addEventClock(panel, CLOCK);
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    ask([] { message->sendTuanGou(); });
    setEnableAllButtons(true); // so far there is only the way out
    return true;
}

void TuanGouLayer::fillList()
{
    std::vector<Node*> rows;
    for (const GroupGoods& goods : offers)
    {
        // The callback keeps an index and not a reference, as readOffers replaces the whole
        // vector.
        const int place = int(rows.size());
        rows.push_back(createGoodsRow(goods, button(this, [this, place] { choose(place); })));
        rows.back()->setTag(place);
    }
    list->stack(rows, GAP, 0);
}

// --- What the player does

void TuanGouLayer::choose(int place)
{
    const GroupGoods& goods = offers[place];
    const ValueVector price{MONEY_DIAMOND, goods.price()};
    // The checks go from the event to the goods to the player's diamonds, and the first that fails
    // gives the only message.
    if (clock->isOver())
        return showTips(lang(Texts::EVENT_OVER));
    if (goods.left() <= 0)
        return showTips(lang("xtts101"));
    if (canPay(this, price, Texts::NO_DIAMONDS))
        openPopup(AmountDialog::create({.question = lang("xuanzegoumai"), .most = goods.left(), .price = price},
                                       {this, [this, place](int amount) { buy(place, amount); }}));
}

void TuanGouLayer::buy(int place, int amount)
{
    // readPurchase relies on these two to know which offer was bought and how many were asked for.
    askedPlace = place;
    askedAmount = amount;
    ask([&] { message->sendTuanGouBuy(offers[place].id(), amount); });
}

// --- What the server answers

void TuanGouLayer::answered(Package& reply)
{
    if (reply.command == GROUP_BUYING)
        readOffers(reply);
    else if (reply.command == GROUP_BUYING_BUY)
        readPurchase(reply);
}

// What is not in the table can't be offered.
void TuanGouLayer::readOffers(Package& reply)
{
    const ValueMap table = JSONTools::getInstance()->readJsonFromFile("GroupBuying.json");
    const int seconds = reply.getInt();
    std::vector<GroupGoods> all;
    reply.getList([&] {
        const Value row = table[IntToStr(reply.getInt())];
        // Both counts are read even when the table lacks the goods; skipping them would shift
        // everything read after.
        const int sold = reply.getInt(), bought = reply.getInt();
        if (!row.isNone())
            all.push_back({row, sold, bought});
    });
    if (!reply.complete())
        return;
    // The old offers stay in place until the new ones are complete.
    offers = std::move(all);
    clock->start(momentIn(seconds));
    fillList();
}

void TuanGouLayer::readPurchase(Package& reply)
{
    const int diamonds = reply.getInt();
    const int sold = reply.getInt();
    const int item = reply.getInt();
    const int count = reply.getInt();
    if (!reply.complete())
        return;
    user->setMoneyValueByType(MONEY_DIAMOND, diamonds);
    GroupGoods& goods = offers[askedPlace];
    // The number sold is taken from the server, since other players buy too, while the player's
    // own count grows by what was asked.
    goods.sold = sold;
    goods.bought += askedAmount;
    // The price and what is left depend on these counts, so the rows are built again.
    list->refill([this] { fillList(); });
    receiveRewards(this, {item, count});
}
