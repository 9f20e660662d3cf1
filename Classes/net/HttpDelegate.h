#pragma once

#include "net/HttpOrder.h"
#include "net/Message.h"
#include "net/Package.h"
#include "ui/BaseLayer.h"

// A screen that talks to the server.
//
//     ask([] { message->sendRankList(1); });            // buttons off, spinner due, this screen gets the reply
//
//     void RankingList::requestFinished(Package* reply, std::string errorKey)
//     {
//         if (!accepted(errorKey))                       // an error has been shown, the buttons are on again
//             return;
//         ...read all, then apply; a reply that is cut short: return requestFailed(reply->command);
//         setEnableAllButtons(true);
//     }
class HttpDelegate : public BaseLayer
{
public:
    // The reply stands at its first field. errorKey is empty, or the language key of the server's refusal.
    virtual void requestFinished(Package* reply, std::string errorKey);
    // No usable reply came. The screen must be usable again: by default spinner off, buttons on.
    virtual void requestFailed(HttpOrder command);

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
    bool accepted(const std::string& errorKey);

    // When the server's clock has struck an hour and the screen's buttons are on, so never under a popup or in the
    // middle of something. With an hour may come a new day, other goods, free tries.
    void eachHour(std::function<void()> act);

private:
    void beginRequest();
};
