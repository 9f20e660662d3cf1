#pragma once

#include <functional>
#include <source_location>
#include <stdexcept>
#include <string>

// A visitor walks through the game, touches what the screen shows and takes pictures:
//
//     tap("知道了");
//     see("点击选服");
//     shoot("login");
//
// Each step waits for what it names, and time runs as fast as the server answers. A step that can't be done throws a
// Stuck: which step it was, what the screen showed and what the log said last. So does a picture of one colour, a text
// that isn't in the tables, and anything that the game misses according to its log.
using Line = std::source_location;

struct Stuck : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

void startVisit(const std::string& folderForPictures, const std::string& route); // before the game's first request

// --- Looking: for a text, or for a picture by its name
void see(const std::string& what, Line line = Line::current());

// For what takes as long as a battle, or can't be seen: waitUntil([&] { return battle->waveIndex == 2; }).
void waitUntil(const std::function<bool()>& isSo, Line line = Line::current());

// --- Taking pictures: once all that opens is open and all that was asked is answered, or at once
enum Announcements
{
    HIDDEN,
    SHOWN
};
void shoot(const std::string& name, Announcements announcements = HIDDEN, Line line = Line::current());
void snap(const std::string& name, Announcements announcements = HIDDEN, Line line = Line::current());

// For what soon goes again, such as a message: see("..."), wait(0.5f), snap("...").
void wait(float seconds);

// --- Touching
void tap(const std::string& what, Line line = Line::current());
void tap(int tag, Line line = Line::current());                  // a button without a text
void tapIn(int group, int tag, Line line = Line::current());     // somewhere in the node that has the group's tag
void leave(Line line = Line::current());                         // by the screen's own way out
void hold(const std::string& what, Line line = Line::current()); // the finger stays until letGo()
void letGo();
void type(const std::string& text); // into the field that was tapped

// --- The outside world
void spoilNextReply(const std::string& kind, int command); // see the local server's faults
void pullThePlug(bool pulled);                             // no request reaches the server any more
