/*
 * Formats lines, prints them to standard error and keeps the latest in memory. One mutex, in a
 * state made at its first use, guards the kept lines and the quiet switch, so several threads may
 * log at once.
 */
#include "engine/base/Log.h"

#include <algorithm>
#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace
{
constexpr size_t MOST_LINES = 10000;

struct State
{
    std::mutex mutex;
    std::vector<std::string> lines;
    std::vector<std::string> shown; // what lines() handed out last; only its caller's thread touches it
    bool quiet = false;
};

State& state()
{
    static State& state = *new State; // never destroyed: other threads log until the very end
    return state;
}

std::string format(const char* format, va_list arguments)
{
    // The first vsnprintf uses up its argument list, so measuring works on a copy and the writing
    // below gets the original.
    va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, again);
    va_end(again);
    if (length < 0)
        return format;
    std::string line(length, '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, arguments);
    return line;
}
}

void logLine(const char* pattern, ...)
{
    va_list arguments;
    va_start(arguments, pattern);
    std::string line = format(pattern, arguments);
    va_end(arguments);
    if (line.ends_with('\n'))
        line.pop_back();

    State& log = state();
    const std::lock_guard lock(log.mutex);
    if (!log.quiet)
        std::fputs((line + '\n').c_str(), stderr);
    // Dropping the older 5000 at once spares moving all the lines for each new one.
    if (log.lines.size() == MOST_LINES)
        log.lines.erase(log.lines.begin(), log.lines.begin() + MOST_LINES / 2);
    log.lines.push_back(std::move(line));
}

const std::vector<std::string>& Log::lines()
{
    const std::lock_guard lock(state().mutex);
    // A copy, since other threads may change the kept lines once the lock is gone; the next call
    // overwrites it.
    return state().shown = state().lines;
}

bool Log::has(const std::string& part)
{
    const std::lock_guard lock(state().mutex);
    return std::ranges::any_of(state().lines, [&](const std::string& line) { return line.find(part) != line.npos; });
}

void Log::clear()
{
    const std::lock_guard lock(state().mutex);
    state().lines.clear();
}

void Log::setQuiet(bool quiet)
{
    const std::lock_guard lock(state().mutex);
    state().quiet = quiet;
}
