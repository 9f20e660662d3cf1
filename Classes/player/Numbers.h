#pragma once

#include "engine/base/Value.h"

#include <algorithm>
#include <climits>
#include <cstdint>
#include <string>

// Numbers, texts and times, for rules and screens alike.

std::string IntToStr(int number);
int StrToInt(const std::string& text);
int StrToInt(const char* text);
int64_t StrToLong(const std::string& text);
std::string LongToStr(uint64_t number);
std::string convertSecToHMS(int seconds);  // a count-down in words
std::string trim(const std::string& text); // its right end
std::string cutEmoji(const std::string& text);
uint64_t TimeNow();                           // the server's, in seconds
int getRandIndex(int min, int max);           // min to max - 1
float percentOf(int64_t part, int64_t total); // 0 to 100; 0 where there is no total

// Numbers from the network may be anything: what is counted from them stays at the ends of its range.
constexpr int clampToInt(int64_t sum)
{
    return int(std::clamp<int64_t>(sum, INT_MIN, INT_MAX));
}

ValueVector sortMapKeysBy(const ValueMap& records, const std::string& field); // the largest first

namespace Utils
{
uint64_t TimeNow();
uint64_t TimeNowMill();
}

// --- Kept for code that knows them by these names. The game itself uses those above

bool isEmptyChar(const char* text);
ValueVector sortMapKeys(const ValueMap& map); // the largest first
bool IsKeyInValueMap(const ValueMap& map, const std::string& key);
bool findkeyInMap(const ValueMap& map, const std::string& key);
