/*
 * Reckons days and the limits of activities in the servers' time zone, whatever the clock of the
 * device is set to.
 */
#include "player/ActivityTimes.h"

#include "player/Numbers.h"

#include <algorithm>

namespace
{
constexpr uint64_t MINUTE = 60'000; // ms
constexpr uint64_t HOUR = 60 * MINUTE;
constexpr uint64_t DAY = 24 * HOUR;

// The servers' day begins at 05:00 at UTC+8, wherever the player is.
constexpr uint64_t DAY_BEGINS = 5 * HOUR;
constexpr uint64_t SERVER_ZONE = 8 * HOUR;

uint64_t endOfServerDay(uint64_t ms)
{
    const uint64_t sinceItBegan = (ms + SERVER_ZONE - DAY_BEGINS) % DAY;
    // Only whole minutes are taken off, so seconds stay in the result: 06:00:30 gives 05:00:30 on
    // the next day.
    return ms + DAY - sinceItBegan / MINUTE * MINUTE;
}
}

// The server's first day began at midnight.
int openDay(uint64_t opened, uint64_t now)
{
    // A server opened at 02:00 and asked at 03:00 would be on day 0, as the day that began at
    // 05:00 is still yesterday's; max makes it 1.
    return std::max(1, int((now + SERVER_ZONE - DAY_BEGINS) / DAY) - int((opened + SERVER_ZONE) / DAY) + 1);
}

uint64_t activityEnd(const Value& activity, uint64_t serverOpened)
{
    const int64_t firstDay = activity["start_time"].asInt();
    if (firstDay <= 0)
        return StrToLong(activity["end_time"].asString());
    const int64_t lastDay = firstDay + activity["duration_days"].asInt() - 1;
    // With a first day of 1 and 3 days, the last day is 3, two days after the end of the opening
    // day.
    return endOfServerDay(serverOpened) + (lastDay - 1) * DAY;
}

uint64_t activityStart(const Value& activity, uint64_t end)
{
    return end - int64_t(activity["duration_days"].asInt()) * DAY;
}
