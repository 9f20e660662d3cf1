/*
 * Appends events to a file and replays them when it is opened. An entry is a Head followed by the
 * event's bytes, and goThrough sets the clock and the random numbers from the Head before it hands
 * the event on. In normal running, begin fixes time and luck and note writes them, so begin must
 * come before each note.
 */
#include "local/server/Journal.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <tuple>
#include <unistd.h>

namespace
{
// Stands before each event.
struct Head
{
    // Written as it lies in memory, 16 bytes, so changing a field makes existing journals
    // unreadable. An event of 10 bytes takes 26.
    int64_t time; // ms
    uint32_t luck;
    uint32_t size;
};

// False: nothing is left, or an event that was cut short.
bool isWhole(const std::string& events, size_t at, Head& head)
{
    // This can't wrap: goThrough only steps over whole entries, so at never passes the end.
    const size_t left = events.size() - at;
    if (left < sizeof head)
        return false;
    std::memcpy(&head, &events[at], sizeof head);
    return left - sizeof head >= head.size;
}

// Its last event was cut short, or something has spoilt it. What can't be read may still be saved by hand.
bool keepBroken(const std::string& path)
{
    std::string copy = path + ".broken";
    while (std::filesystem::exists(copy))
        copy += "+";
    std::error_code error;
    if (std::filesystem::copy_file(path, copy, error))
        return logLine("A part of %s can't be read. As it was, the file stays in %s", path.c_str(), copy.c_str()), true;
    std::filesystem::remove(copy, error);
    return logLine("A part of %s can't be read, and there is no room to keep it as it was", path.c_str()), false;
}

// Returns where the last whole one ends.
size_t goThrough(const std::string& events, const Journal::Happen& happen)
{
    size_t end = 0;
    for (Head head; isWhole(events, end, head); end += sizeof head + head.size)
    {
        Clock::drive(head.time);
        Random::seed(head.luck);
        happen(events.substr(end + sizeof head, head.size));
    }
    return end;
}
}

bool Journal::open(const std::string& path, const Happen& prepare, const Happen& happen)
{
    const int opened = ::open(path.c_str(), O_RDWR | O_CREAT | O_APPEND | O_CLOEXEC, 0644);
    if (opened < 0)
        return logLine("Can't open %s", path.c_str()), false;
    if (flock(opened, LOCK_EX | LOCK_NB) != 0)
        return logLine("The game is open already"), false;
    std::string events(lseek(opened, 0, SEEK_END), '\0');
    if (pread(opened, events.data(), events.size(), 0) != ssize_t(events.size()))
        return logLine("Can't read %s", path.c_str()), false;

    goThrough(events, prepare);
    const size_t end = goThrough(events, happen);
    // Set only after the replay: until then note writes nothing, so replayed events aren't noted a
    // second time.
    file = opened;
    // The broken end is cut off only once a copy is kept. If it stayed, new entries would follow
    // it and never be reached.
    return end == events.size() || (keepBroken(path) && ftruncate(file, off_t(end)) == 0);
}

void Journal::begin()
{
    if (file < 0)
        return;
    time = Clock::now();
    luck = Random::next();
    // The replay seeds with the same number, so the event draws the same luck again.
    Random::seed(luck);
}

bool Journal::note(const std::string& event)
{
    if (file < 0)
        return true;
    const Head head{time, luck, uint32_t(event.size())};
    const std::string entry = std::string(reinterpret_cast<const char*>(&head), sizeof head) + event;
    const off_t end = lseek(file, 0, SEEK_END);
    if (write(file, entry.data(), entry.size()) == ssize_t(entry.size()))
        return true;
    logLine("There is no room for the journal");
    // Removes a half-written entry, which would stop goThrough from reaching whatever came after
    // it.
    std::ignore = ftruncate(file, end);
    return false;
}
