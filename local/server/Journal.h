#pragma once

#include <cstdint>
#include <functional>
#include <string>

// All that has succeeded on the game server, so that it still knows its players when it starts again: it then goes
// through everything once more, each event at its own time and with the same luck.
//
//     journal.open(file, prepare, [this](const std::string& event) { answer(event); });
//     journal.begin();     // right before something happens
//     journal.note(event); // once it has succeeded; false: there is no room, so it must be undone
class Journal
{
public:
    using Happen = std::function<void(const std::string& event)>;
    // Leaves the clock where the last event was. All events are first seen by whoever prepares for them.
    bool open(const std::string& path, const Happen& prepare, const Happen& happen);
    void begin();
    bool note(const std::string& event); // nothing until it has been opened

private:
    int file = -1; // no other program can open it until this one ends
    int64_t time = 0;
    uint32_t luck = 0;
};
