#pragma once

#include <source_location>
#include <stdexcept>
#include <string>

// A visitor walks through the game, touches what the screen shows and takes pictures:
//
//     tap("进入游戏");
//     see("加载完成");
//     shoot("loading");
//
// Each step waits for what it names. Time runs as fast as the server answers. A step that can't be done ends the tour:
// it throws a Stuck, which tells where the visitor was, what the screen showed and what the log said last.
using Line = std::source_location;

struct Stuck : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

void startVisit(const std::string& folderForPictures); // before the game's first request

// --- Looking
void see(const std::string& text, Line line = Line::current());
void seeGone(const std::string& text, Line line = Line::current());
enum Announcements
{
    HIDDEN,
    SHOWN
};
// Once all that opens is open, and all that was asked is answered.
void shoot(const std::string& name, Announcements announcements = HIDDEN, Line line = Line::current());
void snap(const std::string& name, Announcements announcements = HIDDEN, Line line = Line::current()); // at once

// --- Touching
void tap(const std::string& text, Line line = Line::current()); // a text, or a picture by its name
void tap(int tag, Line line = Line::current());                 // a button without a text
void tapIn(int group, int tag, Line line = Line::current());    // somewhere in the node that has the group's tag
void leave(Line line = Line::current());                        // by the screen's own way out
void hold(const std::string& text, Line line = Line::current()); // the finger stays until letGo()
void letGo();
void type(const std::string& text); // into the field that was tapped

// --- The outside world
void spoilNextReply(const std::string& kind, int command); // see the local server's faults
void pullThePlug(bool pulled);                             // no request reaches the server any more
