/*
 * Helpers for numbers, text, time and the order of map keys. Time is taken from GlobalSchedule,
 * not from the device, and stays 0 until the server's time is known. The sorting functions share
 * largestFirst, which ranks each entry by a number and returns the keys without their values.
 */
#include "player/Numbers.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "player/GlobalSchedule.h"

#include <functional>
#include <vector>

namespace
{
constexpr int MINUTE = 60; // seconds
constexpr int HOUR = 60 * MINUTE;
constexpr int DAY = 24 * HOUR;

constexpr const char* BLANKS = " \r\n";

// The four-byte characters among which the emoji are.
bool isEmoji(std::string_view character)
{
    // Applied to the second byte, this lets 0x9F and 0xBF through. U+1F600 is F0 9F 98 80 and
    // counts as an emoji; U+20000 is F0 A0 80 80 and is kept as text.
    constexpr uint8_t BLOCKS = 0x9F;
    return character.size() == 4 && (uint8_t(character[1]) & BLOCKS) == BLOCKS;
}

// Equal ones stay in the order of the map.
template <class Rank> ValueVector largestFirst(const ValueMap& map, Rank rank)
{
    std::vector<std::pair<int, std::string>> keys;
    for (const auto& [key, value] : map)
        keys.emplace_back(rank(key, value), key);
    std::ranges::stable_sort(keys, std::greater(), [](const auto& entry) { return entry.first; });

    ValueVector sorted;
    for (const auto& [number, key] : keys)
        sorted.push_back(key);
    return sorted;
}
}

std::string IntToStr(int number)
{
    return std::to_string(number);
}

int StrToInt(const std::string& text)
{
    return StrToInt(text.c_str());
}

int StrToInt(const char* text)
{
    // Reading stops at the first character that doesn't fit: "12abc" gives 12, "abc" gives 0.
    return text ? int(std::strtol(text, nullptr, 10)) : 0;
}

int64_t StrToLong(const std::string& text)
{
    return std::strtoll(text.c_str(), nullptr, 10);
}

// The server writes its ids with a sign.
std::string LongToStr(uint64_t number)
{
    // The largest unsigned value thus becomes "-1".
    return std::to_string(int64_t(number));
}

// Hours and days only where there are some; from a day on the seconds don't matter.
std::string convertSecToHMS(int seconds)
{
    if (seconds < 1)
        return "00:00:00";
    const int days = seconds / DAY;
    const int hours = seconds % DAY / HOUR;
    // 90061 seconds give 01天01时01分, and 3600 give 01时00分00秒: minutes are written even when they
    // are 0.
    std::string text = days ? formatText("%02d天", days) : "";
    if (hours)
        text += formatText("%02d时", hours);
    text += formatText("%02d分", seconds % HOUR / MINUTE);
    return days ? text : text + formatText("%02d秒", seconds % MINUTE);
}

std::string trim(const std::string& text)
{
    // Only the end is trimmed. If nothing but blanks is found, npos + 1 wraps to 0 and the result
    // is empty.
    return text.substr(0, text.find_last_not_of(BLANKS) + 1);
}

std::string cutEmoji(const std::string& text)
{
    std::string kept;
    for (std::string_view rest = text; !rest.empty();)
    {
        // The loop ends only if first() takes at least one byte from a text that isn't empty.
        const std::string_view character = utf8::first(rest);
        rest.remove_prefix(character.size());
        if (!isEmoji(character))
            kept += character;
    }
    return kept;
}

bool isEmptyChar(const char* text)
{
    return !text || !*text;
}

uint64_t TimeNow()
{
    return Utils::TimeNow();
}

uint64_t Utils::TimeNow()
{
    return TimeNowMill() / 1000;
}

uint64_t Utils::TimeNowMill()
{
    return GlobalSchedule::getServerTime();
}

int getRandIndex(int min, int max)
{
    // Equal bounds would make the modulo below divide by zero. Otherwise max itself is never
    // drawn: 2 and 5 give 2, 3 or 4. min must not be above max.
    if (min == max)
        return max;
    const int value = int(min + Random::next() % (unsigned(max) - unsigned(min)));
    logLine("value %d max %d min %d", value, max, min);
    return value;
}

float percentOf(int64_t part, int64_t total)
{
    // Computed in double, so that 3 of 4 gives 75 and not 0. 5 of 4 stays at 100, and a total of 0
    // or less gives 0.
    return total > 0 ? float(std::clamp(100.0 * double(part) / double(total), 0.0, 100.0)) : 0;
}

ValueVector sortMapKeys(const ValueMap& map)
{
    // Keys rank as numbers, so "10" comes before "9"; as text it would be the other way round.
    return largestFirst(map, [](const std::string& key, const Value&) { return StrToInt(key); });
}

ValueVector sortMapKeysBy(const ValueMap& records, const std::string& field)
{
    return largestFirst(records, [&](const std::string&, const Value& record) { return record[field].asInt(); });
}

bool IsKeyInValueMap(const ValueMap& map, const std::string& key)
{
    return map.has(key);
}

bool findkeyInMap(const ValueMap& map, const std::string& key)
{
    return map.has(key);
}
