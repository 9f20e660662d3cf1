/*
 * Turns server time into clock readings and countdown texts. setLocalTime hands the serverTime of
 * the last reply to GlobalSchedule, and the other readings take the running time back from there,
 * so it has to be called after serverTime changes. Times passed in as uint64_t are moments in
 * milliseconds; int arguments are lengths in seconds.
 */
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "player/GlobalSchedule.h"

#include <algorithm>

namespace
{
constexpr uint64_t SECOND = 1000; // ms
constexpr uint64_t DAY = 86400 * SECOND;

std::tm timeOfDay(uint64_t ms)
{
    return Clock::local(int64_t(ms / SECOND));
}

// Of a time that has passed, how long ago it was.
uint64_t distance(uint64_t ms)
{
    // Subtracting the smaller from the larger keeps the unsigned result from wrapping. The
    // direction is lost: a moment 5 seconds ahead and one 5 seconds ago both give 5000.
    const uint64_t now = GlobalSchedule::getServerTime();
    return ms >= now ? ms - now : now - ms;
}

std::string hoursMinutesSeconds(int seconds)
{
    seconds = std::max(0, seconds);
    return formatText("%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string minutesSeconds(int seconds)
{
    // Minutes run on past the hour: 3725 seconds give 62:05.
    seconds = std::max(0, seconds);
    return formatText("%02d:%02d", seconds / 60, seconds % 60);
}
}

void GameUser::setLocalTime()
{
    GlobalSchedule::setServerTime(serverTime);
}

uint64_t GameUser::getLocalTime() const
{
    return GlobalSchedule::getServerTime();
}

uint64_t GameUser::getLocalTimeSecond() const
{
    return getLocalTime() / SECOND;
}

int GameUser::getHourTime() const
{
    return getHourTime(getLocalTime());
}

int GameUser::getHourTime(uint64_t ms) const
{
    return timeOfDay(ms).tm_hour;
}

int GameUser::getMinuteTime() const
{
    return getMinuteTime(getLocalTime());
}

int GameUser::getMinuteTime(uint64_t ms) const
{
    return timeOfDay(ms).tm_min;
}

int GameUser::getSecondTime() const
{
    return timeOfDay(getLocalTime()).tm_sec;
}

std::string GameUser::getHMTIMEStr() const
{
    return formatText("%02d:%02d", getHourTime(), getMinuteTime());
}

int GameUser::getCountDownDay(uint64_t ms) const
{
    return int(distance(ms) / DAY);
}

int GameUser::getCountDownSecond(uint64_t ms) const
{
    // Capped before the cast, so that a moment very far off can't overflow int.
    return int(std::min<uint64_t>(distance(ms) / SECOND, INT32_MAX));
}

std::string GameUser::getCountDownHMSStr(uint64_t ms) const
{
    return hoursMinutesSeconds(int(distance(ms) % DAY / SECOND));
}

std::string GameUser::getCountDownMSStr(uint64_t ms) const
{
    return minutesSeconds(getCountDownSecond(ms));
}

std::string GameUser::getCountDownHMSStr(int seconds) const
{
    // Whole days are dropped: 90000 seconds give 01:00:00 here, but 25:00:00 from
    // getCountDownDayToHMSStr.
    return hoursMinutesSeconds(seconds % int(DAY / SECOND));
}

std::string GameUser::getCountDownDayToHMSStr(int seconds) const
{
    return hoursMinutesSeconds(seconds);
}

std::string GameUser::getCountDownSecondStr(int seconds) const
{
    return minutesSeconds(seconds);
}
