#pragma once

#include <string>

// The text of a language key; the key itself where no table has it.
std::string lang(const std::string& key);
