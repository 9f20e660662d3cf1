#include "events/PayingScreen.h"

#include "net/QuickSDK.h"
#include "player/GameUser.h"
#include "player/RoleReport.h"

#include <functional>

namespace
{
constexpr const char* NOT_THERE_YET = "xtts273"; // the payment
constexpr const char* FAILED = "充值失败";
constexpr int MOST_QUESTIONS = 15;
constexpr float PAUSE = 1, PATIENCE = 5; // seconds
constexpr float DOUBLE_CLICK = 0.5f;     // lasts no longer
constexpr int IN_FRONT = 1000;           // of all that the screen shows

Weak<PayingScreen> payer;
}

void PayingScreen::buy(const Value& row)
{
    wanted = row;
    ask([&] { message->sendRechargeOrder(row["id"].asInt()); });
}

void PayingScreen::requestFinished(Package* reply, std::string errorKey)
{
    if (state == WAITING && errorKey == NOT_THERE_YET)
        return askSoon();
    if (!errorKey.empty())
        state = IDLE;
    HttpDelegate::requestFinished(reply, errorKey);
}

bool PayingScreen::isUnderWay(Package& reply)
{
    if (reply.command == RECHARGE_ORDER)
    {
        startPayment(reply);
        return true;
    }
    if (state != WAITING)
        return false;
    goodsArrived(reply);
    if (reply.complete())
    {
        state = IDLE;
        orders.erase(order);
    }
    return true;
}

// --- The payment

void PayingScreen::startPayment(Package& reply)
{
    order = reply.getUTF8();
    if (!reply.complete())
        return;
    if (order.empty())
        return notPaid(FAILED);
    orders[order] = wanted;
    state = PAYING;
    setEnableAllButtons(false); // until the goods are here
    payer = this;
    awaitPlayer();
    QuickSDK::pay({.goodsID = std::to_string(wanted["id"].asInt()),
                   .goodsName = "钻石",
                   .cpOrderID = order,
                   .extrasParams = "nothing",
                   .amount = wanted["rmb"].asDouble(),
                   .count = wanted["base_money"].asInt()},
                  playersRole());
}

// Whoever can touch the game is back: the payment's window may have left it in view all the time.
void PayingScreen::awaitPlayer()
{
    Node* front = add(Node::create(), {.z = IN_FRONT});
    front->onTouch({.began = [front](const Touch&) {
        front->removeFromParent();
        playerIsBack();
        return false;
    }});
    // But not by the second half of a double click, which would order again if the payment was over by then.
    Node* lid = add(Node::create(), {.z = IN_FRONT});
    lid->onTouch({.began = [](const Touch&) { return true; }});
    lid->run({delay(DOUBLE_CLICK), removeSelf()});
}

void PayingScreen::playerIsBack()
{
    if (!payer || payer->state != PAYING)
        return;
    payer->once(PATIENCE, "report", [screen = payer.get(), order = payer->order](float) {
        if (screen->state == PAYING && screen->order == order)
            screen->paid(order);
    });
}

void PayingScreen::reportPaid(const std::string& order)
{
    if (payer)
        payer->paid(order);
}

void PayingScreen::reportNotPaid(const std::string& order, const std::string& tip)
{
    if (payer && payer->state == PAYING && payer->order == order)
        payer->notPaid(tip);
}

void PayingScreen::notPaid(const std::string& tip)
{
    state = IDLE;
    setEnableAllButtons(true);
    showTips(tip);
}

// --- The goods

// A late report waits until the player is done with what they do meanwhile.
void PayingScreen::paid(const std::string& number)
{
    if (!orders.contains(number))
        return;
    const bool isExpected = state == PAYING && number == order;
    if (!isExpected && !buttonsEnabled)
        return once(PAUSE, number, [=, this](float) { paid(number); });
    order = number;
    state = WAITING;
    questions = 0;
    askAgain();
}

void PayingScreen::askAgain()
{
    if (questions++ < MOST_QUESTIONS)
        return ask([this] { std::invoke(askForGoods, *message, order); });
    state = IDLE;
    stopLoadingAnim();
    setEnableAllButtons(true);
}

void PayingScreen::askSoon()
{
    setEnableAllButtons(false); // a reply that was cut short has turned them on
    once(PAUSE, "goods", [this](float) { askAgain(); });
}

// What has been paid for is asked for again: the server may have delivered already.
void PayingScreen::requestFailed(HttpOrder command)
{
    if (state == WAITING)
        return askSoon();
    HttpDelegate::requestFailed(command);
    if (command == RECHARGE_ORDER)
        notPaid(FAILED);
}
