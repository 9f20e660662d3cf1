/*
 * Tells the time and turns seconds into dates and text, by the machine or by a moment and a zone
 * that were set. Two optional values, shared by all calls, decide this separately, so a fixed zone
 * also works while the clock runs by itself.
 */
#include "engine/base/Clock.h"

#include <chrono>
#include <optional>

namespace
{
std::optional<int64_t> standsAt;
std::optional<int> minutesEast; // none: the machine's own zone
}

int64_t Clock::now()
{
    if (standsAt)
        return *standsAt;
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(sinceEpoch).count();
}

std::tm Clock::local(int64_t seconds)
{
    std::tm result{};
    // The zone is added before the time is read as UTC: 120 minutes east, second 0 becomes 7200
    // and shows 02:00. The offset is then entered by hand.
    const std::time_t time = minutesEast ? seconds + *minutesEast * 60 : seconds;
    if (!minutesEast)
    {
        localtime_r(&time, &result);
        return result;
    }
    gmtime_r(&time, &result);
    result.tm_gmtoff = *minutesEast * 60;
    return result;
}

std::string Clock::text(int64_t seconds, const char* format)
{
    const std::tm time = local(seconds);
    const std::string marked = std::string(format) + '.'; // so that 0 only ever means "too small"
    std::string result(64, '\0');
    size_t length = 0;
    while ((length = std::strftime(result.data(), result.size(), marked.c_str(), &time)) == 0)
        result.resize(result.size() * 2);
    result.resize(length - 1);
    return result;
}

void Clock::drive(int64_t ms)
{
    standsAt = ms;
    if (!minutesEast)
        minutesEast = 0; // a driven clock shows the same on every machine
}

void Clock::advance(int64_t ms)
{
    // Stops a clock that was still running, at its present time plus ms.
    drive(now() + ms);
}

bool Clock::driven()
{
    return standsAt.has_value();
}

void Clock::setZone(int minutesEastOfUtc)
{
    minutesEast = minutesEastOfUtc;
}

void Clock::release()
{
    standsAt.reset();
    minutesEast.reset();
}
