#pragma once

#include <cstdint>
#include <ctime>
#include <string>

// Date and time of day. Runs by itself until a test drives it.
namespace Clock
{
int64_t now();                                         // ms since 1970
std::tm local(int64_t seconds);                        // in the device's time zone
std::string text(int64_t seconds, const char* format); // strftime's formats, in the device's time zone

void drive(int64_t ms); // from now on it stands at ms and moves only by advance()
void advance(int64_t ms);
bool driven();
void setZone(int minutesEastOfUtc);
void release(); // the machine's own clock and zone again
}
