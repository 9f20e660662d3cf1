#pragma once

#include <string>

// The text of a language key; the key itself where no table has it.
std::string lang(const std::string& key);

// The keys that many screens use.
namespace Texts
{
constexpr const char* NO_DIAMONDS = "xtts002";
constexpr const char* NO_GOLD = "xtts001";
constexpr const char* FREE = "tsxt002";
constexpr const char* EVENT_OVER = "tsxt020";
constexpr const char* NOT_OPEN_YET = "xtts070";
constexpr const char* EARLIER_LEVELS_FIRST = "xtts103";
}
