/*
 * Decides who learns of a request's outcome. A reply goes to the waiting screen or, for the sync
 * command, into the player's record; a failure ends in a dialog, a call of requestFailed or
 * silence. A sync reply and a failed background request can both be the one that completes a
 * return to the game, which endsReturn grants once per return.
 */
#include "city/MainCity.h"
#include "login/LoadScene.h"
#include "net/HttpConn.h"
#include "net/Package.h"
#include "player/ActivityTimes.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Session.h"

#include <cinttypes>
#include <set>
#include <utility>

// Who hears of an answer, or of one that never came.
namespace
{
constexpr const char* LOG_IN_AGAIN = "xtts039";
constexpr uint64_t LONG_ABSENCE = 30 * 60 * 1000; // ms

const char* explain(HttpError error)
{
    // The device's own connection is asked first, whatever the error: without a network the other
    // texts would blame the server.
    if (!Device::current().reachable())
        return "请重新连接";
    if (error == HttpError::TIMEOUT)
        return "服务器连接超时";
    if (error == HttpError::INTERRUPTED)
        return "与服务器断开连接";
    return "无法连接服务器";
}
}

void HttpConn::route(Package& reply, const std::string& errorKey)
{
    // This comes before the commands whose errors are dropped below, so that a lost login is
    // reported for those as well.
    if (errorKey == LOG_IN_AGAIN)
        return showNetworkError("请重新登陆");
    if (command == SAVE_TUTORIAL || command == EMBATTLE_SYNC)
        return;
    const bool isRefused = !errorKey.empty();
    if (isRefused && (command == SYNC_DATA || command == MARQUEE))
        return;
    if (command == SYNC_DATA)
        return synchronise(reply);
    HttpDelegate* screen = command == MARQUEE ? MainCity::getInstance() : receiver.get();
    if (!screen)
        return;
    screen->requestFinished(&reply, errorKey);
    if (locksScreen(command))
        screen->checkTutorialSoon(); // a guided step has waited for the answer, too
}

void HttpConn::answeredNothing()
{
    logLine("%d response is null", command);
    if (!receiver || !locksScreen(command))
        return;
    receiver->requestFailed(command);
    receiver->checkTutorialSoon();
}

void HttpConn::transferFailed(HttpError error, const std::string& reason)
{
    if (isBackground(command))
    {
        if (endsReturn())
            Session::drop();
        return;
    }
    logLine("Http response failed, error=%s", reason.c_str());
    LoadScene* loading = LoadScene::getInstance();
    if (loading || receiver)
        chatMayPoll = false;
    if (loading)
        return loading->requestFailed(command);
    showNetworkError(explain(error));
}

// One screen at a time shows the dialog. Another one that fails meanwhile stays usable: it may hide the dialog.
void HttpConn::showNetworkError(const std::string& text)
{
    static Weak<HttpDelegate> shownBy;
    if (!receiver)
        return;
    if (!user->netErrorShown || shownBy == receiver)
    {
        shownBy = receiver;
        receiver->showNetworkErrorDialog(text);
    }
    else if (locksScreen(command))
        receiver->requestFailed(command);
}

// --- The sync reply

bool HttpConn::endsReturn() const
{
    // The order of the tests matters, because the exchange clears the flag. If sentAfter is 2
    // while departures is 3, the flag stays set for a later request.
    return sentAfter == departures && std::exchange(user->wasInBackground, false);
}

void HttpConn::synchronise(Package& reply)
{
    const uint64_t serverTime = reply.getLong();
    std::set<int> redTips;
    reply.getList([&] { redTips.insert(reply.getInt()); });
    // Everything is read before anything is stored, so a reply that is cut short leaves the times
    // and red tips as they were.
    if (!reply.complete())
        return transferFailed(HttpError::OTHER, "The sync reply is cut short");

    logLine("sync time %" PRIu64, serverTime);
    user->serverTime = serverTime;
    user->setLocalTime();
    user->openServerDay = openDay(user->serverOpenTime, serverTime);
    for (const int type : redTips)
        logLine("redTips ID %d", type);
    // Goes through all types and not just those in the reply, so that a hint the server no longer
    // names is switched off.
    for (int type = Report::MAIL; type < Report::END; ++type)
        user->setSyncRedTipsMap(type, redTips.contains(type));

    if (!endsReturn())
        return;
    // A backgroundTime of 0 counts as no absence. Otherwise a difference of 1,800,000 ms already
    // ends the session, while 1,799,999 ms only renews the hub's menu.
    const uint64_t absence = user->backgroundTime ? serverTime - user->backgroundTime : 0;
    if (absence >= LONG_ABSENCE)
        return Session::drop();
    if (MainCity* city = MainCity::getInstance())
        city->initMenuUI();
}
