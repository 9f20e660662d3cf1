#pragma once

#include <cstdint>
#include <functional>
#include <string>

// All that has happened to the game server, so that it still knows its players when it starts again: it then goes
// through everything once more, each event at its own time and with the same luck.
//
//     journal.open(file, [this](const std::string& event) { answer(event); });
//     journal.note(event); // right before it happens; false: there is no room, so it must not
class Journal
{
public:
    using Happen = std::function<void(const std::string& event)>;
    bool open(const std::string& path, const Happen& happen); // leaves the clock where the last event was
    bool note(const std::string& event);                      // nothing until it has been opened

private:
    int file = -1; // no other program can open it until this one ends
};
