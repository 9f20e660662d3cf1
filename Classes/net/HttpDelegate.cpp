/*
 * Gives screens their default handling of a request: beginRequest locks the buttons and makes the
 * screen the current receiver, then requestFinished or requestFailed unlocks them. The receiver
 * must be set before the request is built, as ask() does.
 */
#include "net/HttpDelegate.h"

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
    stopLoadingAnim();
    setEnableAllButtons(true);
    if (!errorKey.empty())
        return showTips(lang(errorKey));
    answered(*reply);
    // Known only after answered() has read its fields; a reply that is cut short then ends like a
    // failed transfer.
    if (!reply->complete())
        requestFailed(reply->command);
}

void HttpDelegate::requestFailed(HttpOrder)
{
    stopLoadingAnim();
    setEnableAllButtons(true);
}

void HttpDelegate::beginRequest()
{
    setEnableAllButtons(false);
    playLoadingAnim();
    HttpConn::setAnlysisClass(this);
}

void HttpDelegate::eachHour(std::function<void()> act)
{
    every(1, "hour", [this, act = std::move(act), last = serverHour()](float) mutable {
        // While the buttons are off, last stays as it was, so the new hour is acted on at a later
        // tick. Several hours missed in this way lead to one call.
        if (!buttonsEnabled || last == serverHour())
            return;
        last = serverHour();
        act();
    });
}
