/*
 * Keeps the server's time between replies: setServerTime sets the value, and a timer run every
 * frame adds the elapsed time to it. The value is static, so it outlives the node that counts.
 */
#include "player/GlobalSchedule.h"

#include "engine/base/Log.h"
#include "engine/system/Director.h"

namespace
{
constexpr const char* CLOCK = "globalUpdate";
}

GlobalSchedule* GlobalSchedule::m_pSchedule = nullptr;
uint64_t GlobalSchedule::serverTimeMill = 0;

void GlobalSchedule::start()
{
    if (m_pSchedule)
    {
        logLine("已定义，不能重复定义");
        stop(); // two would count twice
    }
    Director::tickOutsideScenes(make<GlobalSchedule>());
}

bool GlobalSchedule::init()
{
    m_pSchedule = this;
    everyFrame(CLOCK, [this](float seconds) { globalUpdate(seconds); });
    return true;
}

GlobalSchedule::~GlobalSchedule()
{
    // After a restart the pointer may already name a newer node, which must stay.
    if (m_pSchedule == this)
        m_pSchedule = nullptr;
}

void GlobalSchedule::stop()
{
    if (!m_pSchedule)
        return logLine("未定义");
    m_pSchedule->stopTimer(CLOCK);
}

void GlobalSchedule::globalUpdate(float elapsedSeconds)
{
    // 0 means not known yet, so counting waits for setServerTime.
    if (serverTimeMill)
        serverTimeMill += uint64_t(elapsedSeconds * 1000);
}

uint64_t GlobalSchedule::getServerTime()
{
    return serverTimeMill;
}

void GlobalSchedule::setServerTime(uint64_t ms)
{
    serverTimeMill = ms;
}
