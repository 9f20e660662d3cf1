#pragma once

#include <string>
#include <vector>

// One line to the log (standard error; the last lines are kept). The format is checked by the compiler.
void logLine(const char* format, ...) __attribute__((format(printf, 1, 2)));

namespace Log
{
const std::vector<std::string>& lines(); // since the last clear(), for tests
bool has(const std::string& part);
void clear();
void setQuiet(bool quiet); // keep the lines, print nothing
}
