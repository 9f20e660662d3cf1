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
constexpr float PAUSE = 1; // seconds

Weak<PayingScreen> payer;
}

PayingScreen* PayingScreen::current()
{
    return payer && payer->state == PAYING ? payer.get() : nullptr;
}

void PayingScreen::buy(const Value& row)
{
    wanted = row;
    ask([&] { message->sendRechargeOrder(row["id"].asInt()); });
}

bool PayingScreen::isUnderWay(Package& reply, const std::string& errorKey)
{
    if (reply.command == RECHARGE_ORDER)
    {
        if (accepted(errorKey))
            startPayment(reply);
        return true;
    }
    if (state != WAITING)
        return false;
    if (errorKey == NOT_THERE_YET)
        askSoon();
    else if (!accepted(errorKey))
        state = IDLE;
    else if (goodsArrived(reply))
        state = IDLE;
    else
        askSoon();
    return true;
}

void PayingScreen::startPayment(Package& reply)
{
    order = reply.getUTF8();
    if (!reply.complete() || order.empty())
        return notPaid(FAILED);
    state = PAYING;
    payer = this;
    QuickSDK::pay({.goodsID = std::to_string(wanted["id"].asInt()),
                   .goodsName = "钻石",
                   .cpOrderID = order,
                   .extrasParams = "nothing",
                   .amount = wanted["rmb"].asDouble(),
                   .count = wanted["base_money"].asInt()},
                  playersRole());
}

void PayingScreen::notPaid(const std::string& tip)
{
    state = IDLE;
    setEnableAllButtons(true);
    showTips(tip);
}

// --- The goods

void PayingScreen::paid()
{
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
