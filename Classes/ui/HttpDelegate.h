#pragma once

#include "net/HttpOrder.h"
#include "net/Message.h"
#include "net/Package.h"
#include "ui/BaseLayer.h"

// A screen that talks to the server.
//
//     ask([] { message->sendRankList(1); });    // buttons off, spinner due, this screen gets the reply
//
//     void RankingList::answered(Package& reply) // the spinner has gone, the buttons are on again
//     {
//         const std::vector<RankRecord> ranks = readRanks(reply);
//         if (!reply.complete())                 // cut short: nothing may change
//             return;
//         initList(ranks);
//     }
class HttpDelegate : public BaseLayer
{
public:
    // errorKey is empty, or the language key of the server's refusal, which the player is told. Only a screen that does
    // more about a refusal overrides this. Spinner and buttons stay as they are if the request was made in passing (see
    // HttpConn::locksScreen): the one that they wait for may still be out.
    virtual void requestFinished(Package* reply, std::string errorKey);
    // No usable reply came. The screen must be usable again: by default spinner off, buttons on.
    virtual void requestFailed(HttpOrder command);
    bool checkTutorial() override; // not before an answer that is due

    template <class Builder> void ask(Builder send)
    {
        beginRequest();
        send();
    }

    // For what the screen shows, where others ask in init(): it asks again each hour.
    template <class Builder> void keepCurrent(Builder send)
    {
        ask(send);
        eachHour([this, send] { ask(send); });
    }

protected:
    // The reply stands at its first field. What plays or waits for something first turns the buttons off until it ends.
    virtual void answered(Package& /*reply*/) {}

    // When the server's clock has struck an hour and the screen's buttons are on, so never under a popup or in the
    // middle of something. With an hour may come a new day, other goods, free tries.
    void eachHour(std::function<void()> act);

private:
    void beginRequest();
    void unlock(HttpOrder command);

    bool waits = false;
};
