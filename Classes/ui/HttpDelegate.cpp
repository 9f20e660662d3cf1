/*
 * Locks a screen while a request is out and frees it again whether a reply, a refusal or a failure
 * comes. beginRequest registers the screen as receiver before the request is sent.
 */
#include "ui/HttpDelegate.h"

#include "net/HttpConn.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

namespace
{
uint64_t serverHour()
{
    constexpr uint64_t HOUR = 3'600'000;
    return GlobalSchedule::getServerTime() / HOUR;
}
}

void HttpDelegate::requestFinished(Package* reply, std::string errorKey)
{
    // Comes before answered, which may turn the buttons off again for something that it plays.
    unlock(reply->command);
    if (!errorKey.empty())
        return showTips(lang(errorKey));
    answered(*reply);
    if (reply->complete())
        return;
    logLine("%d is cut short", reply->command);
    requestFailed(reply->command);
}

void HttpDelegate::requestFailed(HttpOrder command)
{
    unlock(command);
}

void HttpDelegate::unlock(HttpOrder command)
{
    if (!HttpConn::locksScreen(command))
        return;
    waits = false;
    stopLoadingAnim();
    setEnableAllButtons(true);
}

bool HttpDelegate::checkTutorial()
{
    return !waits && BaseLayer::checkTutorial();
}

void HttpDelegate::beginRequest()
{
    waits = true;
    setEnableAllButtons(false);
    playLoadingAnim();
    HttpConn::setAnlysisClass(this);
}

void HttpDelegate::eachHour(std::function<void()> act)
{
    every(1, "hour", [this, act = std::move(act), last = serverHour()](float) mutable {
        // While the buttons are off, last stays as it is, so an hour that struck meanwhile is made
        // up for once they are on; several missed hours give one call.
        if (!buttonsEnabled || last == serverHour())
            return;
        last = serverHour();
        act();
    });
}
