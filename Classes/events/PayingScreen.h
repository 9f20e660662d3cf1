#pragma once

#include "ui/HttpDelegate.h"

#include <map>
#include <string>

// A screen on which real money is spent. The game server makes an order, the channel service takes the payment, and
// then the server is asked until it has heard of that and delivers.
//
//     buy(row);
//
//     void Recharge::answered(Package& reply)
//     {
//         if (isUnderWay(reply))
//             return;
//         ...
class PayingScreen : public HttpDelegate
{
public:
    // How the payment of an order ended, as the channel service says. Only the screen that ordered listens.
    static void reportPaid(const std::string& order);
    static void reportNotPaid(const std::string& order, const std::string& tip);
    static void playerIsBack(); // at the game, from the payment: the report may fail to come

    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

protected:
    using Question = void (Message::*)(const std::string& order);
    explicit PayingScreen(Question forGoods) : askForGoods(forGoods) {}

    void buy(const Value& row); // of the table Recharge
    const Value& goods() const { return orders.at(order); }

    bool isUnderWay(Package& reply);               // true: the reply was about the purchase
    virtual void goodsArrived(Package& reply) = 0; // as answered()

private:
    void startPayment(Package& reply);
    void awaitPlayer();
    void notPaid(const std::string& tip);
    void paid(const std::string& number);
    void askSoon();
    void askAgain();

    const Question askForGoods;
    Value wanted;
    std::map<std::string, Value> orders; // rows by the game server's number, until the goods are here
    std::string order;                   // the latest that was paid or asked for
    enum
    {
        IDLE,
        PAYING,
        WAITING // for the goods
    } state = IDLE;
    int questions = 0;
};
