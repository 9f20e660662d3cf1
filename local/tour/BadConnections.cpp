/*
 * Opens the tasks under ever worse connections: an empty reply leaves the player where they are,
 * three faults end in returnToHub(), and at last no server answers at all. Each part ends in the
 * hub, where the next begins.
 */
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "net/HttpOrder.h"
#include "ui/Screens.h"

namespace
{
// What the server does to a request, and what the player is told.
constexpr struct
{
    const char* fault;
    const char* text;
    const char* picture;
} FAULTS[] = {
    {"cut", "与服务器断开连接", "dropped connection"},
    {"hang", "服务器连接超时", "server hangs"},
    {"nonsense", "无法连接服务器", "server answers nonsense"},
};

void loseSession()
{
    for (const auto& [fault, text, picture] : FAULTS)
    {
        // Must come before the tap, for opening the tasks sends the request that is spoilt.
        spoilNextReply(fault, MISSION_REFRESH);
        tapIn(HubMenu::TAG, HubButton::TASKS);
        see(text);
        shoot(picture);
        tap("确定");
        Routes::returnToHub();
    }
}

void waitForServer()
{
    pullThePlug(true);
    tapIn(HubMenu::TAG, HubButton::TASKS);
    see("无法连接服务器");
    tap("确定");
    see("获取服务器信息失败");
    shoot("no server");
    // The plug is still out for this first retry, so the same message must come again.
    tap("重试");
    see("获取服务器信息失败");
    pullThePlug(false);
    tap("重试");
    Routes::returnToHub();
}

// The screen itself stays usable.
void goOnAfterEmptyReply()
{
    spoilNextReply("empty", MISSION_REFRESH);
    tapIn(HubMenu::TAG, HubButton::TASKS);
    leave();
    // The fault held for one reply, so the second visit shows the list.
    tapIn(HubMenu::TAG, HubButton::TASKS);
    see("日常任务");
    leave();
}
}

void Routes::badConnections()
{
    goOnAfterEmptyReply();
    loseSession();
    waitForServer();
}
