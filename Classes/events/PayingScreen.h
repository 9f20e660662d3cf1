#pragma once

#include "net/HttpDelegate.h"

#include <string>

// A screen on which real money is spent. The game server makes an order, the channel service takes the payment, and
// then the server is asked until it has heard of that and delivers.
//
//     buy(goodsID, row);
//
//     void Recharge::requestFinished(Package* reply, std::string errorKey)
//     {
//         if (isUnderWay(*reply, errorKey))
//             return;
//         ...
class PayingScreen : public HttpDelegate
{
public:
    // How the payment ended, as the channel service says. The screen is null where nobody waits for that.
    static PayingScreen* current();
    void paid();
    void notPaid(const std::string& tip);

    void requestFailed(HttpOrder command) override;

protected:
    using Question = void (Message::*)(const std::string& order);
    explicit PayingScreen(Question forGoods) : askForGoods(forGoods) {}

    void buy(const Value& row); // of the table Recharge
    const Value& goods() const { return wanted; }

    bool isUnderWay(Package& reply, const std::string& errorKey); // true: the reply was about the purchase
    virtual bool goodsArrived(Package& reply) = 0;                // false: it was cut short, nothing has changed

private:
    void startPayment(Package& reply);
    void askSoon();
    void askAgain();

    const Question askForGoods;
    Value wanted;
    std::string order; // the game server's number
    enum
    {
        IDLE,
        PAYING,
        WAITING // for the goods
    } state = IDLE;
    int questions = 0;
};
