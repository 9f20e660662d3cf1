#pragma once

#include <cstdint>
#include <functional>
#include <string>

// All that has happened to the game server, so that it still knows its players when it starts again: it then goes
// through everything once more, each event at its own time and with the same luck.
//
//     journal.open(file, [this](const std::string& event) { answer(event); });
//     journal.note(event); // right before it happens
class Journal
{
public:
    using Happen = std::function<void(const std::string& event)>;
    void open(const std::string& path, const Happen& happen); // leaves the clock where the last event was
    void note(const std::string& event);                      // nothing until it has been opened

private:
    std::string file;
};
