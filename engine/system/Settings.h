#pragma once

#include <string>

// Stored settings of the player's device. On disk after each set, never half written.
namespace Settings
{
std::string text(const std::string& key, const std::string& missing = "");
bool flag(const std::string& key, bool missing = false);
int number(const std::string& key, int missing = 0);
void set(const std::string& key, const std::string& value);
void set(const std::string& key, const char* value);
void set(const std::string& key, bool value);
void set(const std::string& key, int value);

void reload(); // from the disk, at the next question; Files::reset() does it
}
