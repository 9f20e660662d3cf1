/*
 * Carries out the steps of a tour: finds a thing on the screen, touches it, and takes pictures,
 * while it drives the game's clock frame by frame. The game's requests go through post, which
 * counts those still open; tick holds time while they are answered, and settle waits until none is
 * open and the screen has been quiet. Tapping and taking pictures also read the game's log, and
 * whatever goes wrong ends in fail, which throws Stuck. All of this shares the one visit, which
 * startVisit has to set up before the first request.
 */
#include "local/tour/Visitor.h"

#include "city/Marquee.h"
#include "engine/Engine.h"
#include "engine/draw/Image.h"
#include "engine/scene/Stagehand.h"
#include "local/tour/Sight.h"
#include "net/Configuration.h"
#include "net/HttpConn.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

using std::chrono::milliseconds;
using std::chrono::steady_clock;

namespace
{
constexpr float PATIENCE = 15;     // seconds that a step may take
constexpr float HURRY = 5;         // of them pass quickly
constexpr float OPENING = 1.4f;    // then all that opens is open
constexpr int SERVER_PATIENCE = 1; // seconds
constexpr milliseconds USUAL_ANSWER{500};
constexpr size_t LAST_LINES = 12;

constexpr const char* WAYS_OUT[] = {"ui_button_guanbi.png", "ui_public_fanhui_01.png", "dl_ui_public_fanhui_01.png"};

// How the game tells in its log that something isn't there.
constexpr const char* COMPLAINTS[] = {"No picture",        "No sheet",         "is missing",
                                      "JSON文件没找到",    "can't be read",    "is broken",
                                      "outside its sheet", "has no animation", "解析JSON错误"};

struct Visit
{
    std::string place; // where the pictures go, and how their names begin
    int pictures = 0;
    std::vector<std::string> log;
    // Raised by post and lowered by the answer. While it isn't 0, settle doesn't return.
    int openRequests = 0;
    steady_clock::time_point lastRequest;
    bool plugPulled = false;
    float quiet = 0; // seconds since the last touch or answer
};
Visit visit;

// --- Complaints

// Returns the place of the first new line.
size_t readLog()
{
    // The old size is the index of the first line added below. Clearing the log afterwards keeps a
    // line from being copied twice.
    const size_t known = visit.log.size();
    const std::vector<std::string>& lines = Log::lines();
    visit.log.insert(visit.log.end(), lines.begin(), lines.end());
    Log::clear();
    return known;
}

// Takes the picture before anything else, then fetches the newest log lines so that the report
// ends with them. The std::min keeps the subtraction from going below 0: with 5 lines the loop
// starts at 0, with 40 at 28.
[[noreturn]] void fail(Line line, const std::string& reason)
{
    Director::capture().savePng(visit.place + "stuck.png");
    std::string report = std::filesystem::path(line.file_name()).filename().string() + ":" +
                         std::to_string(line.line()) + ": " + reason +
                         "\nThe screen (stuck.png) shows:" + Sight::texts() + "\nThe log's last lines:";
    readLog();
    for (size_t i = visit.log.size() - std::min(visit.log.size(), LAST_LINES); i < visit.log.size(); ++i)
        report += "\n  " + visit.log[i];
    throw Stuck(report);
}

// Looks at new lines only, so a complaint is reported at the first check after it was logged,
// close to the step that caused it.
void checkLog(Line line)
{
    for (size_t i = readLog(); i < visit.log.size(); ++i)
        for (const char* complaint : COMPLAINTS)
            if (visit.log[i].find(complaint) != std::string::npos)
                fail(line, "The game misses something. " + visit.log[i]);
}

// "xtts002" instead of its text, or "%d" instead of a number.
bool isRaw(const Node& node)
{
    const auto* label = dynamic_cast<const Label*>(&node);
    if (!label)
        return false;
    const std::string& text = label->text();
    const auto isOfKeys = [](char c) { return std::islower(c) || std::isdigit(c) || c == '_'; };
    // A key starts with a small letter, has more than three characters and consists of small
    // letters, digits and underscores. "xtts002" fits; "Lv10" and "abc" don't.
    const bool isKey = text.size() > 3 && std::islower(text[0]) && std::ranges::all_of(text, isOfKeys);
    return isKey || text.find("%d") != text.npos || text.find("%s") != text.npos || text.find("%i") != text.npos;
}

// --- Time

// While the server thinks, time stands still: so every tour is the same. A server that hangs is seen to do so.
// Returns how much has passed.
float tick()
{
    const bool waiting = visit.openRequests > 0;
    // Counted in real time from the latest request, so each new request gives the server another
    // 500 ms before the game's time moves on.
    const bool hanging = waiting && steady_clock::now() - visit.lastRequest > USUAL_ANSWER;
    const float frame = Director::frameInterval();
    // A hanging server lets time pass at its real pace, a frame per frame. Otherwise the sleep is
    // just short enough to notice the answer soon.
    if (waiting)
        std::this_thread::sleep_for(hanging ? milliseconds(int(frame * 1000)) : milliseconds(1));
    const float passing = waiting && !hanging ? 0 : frame;
    visit.quiet += passing;

    // The Ref keeps the scene alive if the tick replaces it, and makes sure that the scene shown
    // again is the one that was hidden.
    const Ref<Scene> scene = Director::scene();
    scene->setVisible(false); // drawing takes most of the time, and nobody looks between the pictures
    Director::tick(passing);
    scene->setVisible(true);
    return passing;
}

// What takes long may not depend on the game's time alone, such as a download.
template <class Condition> bool waitFor(Condition condition)
{
    const std::chrono::duration<float> frame(Director::frameInterval());
    // Patience runs out only while no request is open. The first 5 seconds pass as fast as frames
    // can be computed; after that each turn also sleeps for a frame, so downloads get real time.
    for (float waited = 0; waited < PATIENCE; waited += visit.openRequests ? 0 : frame.count())
    {
        if (condition())
            return true;
        if (waited > HURRY)
            std::this_thread::sleep_for(frame);
        tick();
    }
    // The last tick may have fulfilled it.
    return condition();
}

// Touches and answers set quiet back to 0, so this returns only after 1.4 seconds of game time
// without either.
void settle()
{
    while (visit.quiet < OPENING || visit.openRequests)
        tick();
}

// --- Pictures

// Announcements pass over every screen, and would over every picture.
Image picture(Announcements announcements)
{
    Node* marquee = Sight::find([](const Node& node) { return dynamic_cast<const Marquee*>(&node) != nullptr; });
    if (!marquee || announcements == SHOWN)
        return Director::capture();
    // Hidden just for the capture; the marquee is visible again before the game's next tick.
    marquee->setVisible(false);
    Image picture = Director::capture();
    marquee->setVisible(true);
    return picture;
}

// --- The road to the server

void post(const std::string& url, const std::string& body, const Ref<HttpConn>& connection)
{
    ++visit.openRequests;
    visit.lastRequest = steady_clock::now();
    // The lambda holds the connection, so it lives until the answer. The count goes down before
    // the reply is handed on, because the handler may send the next request at once and raise it
    // again.
    const auto answered = [connection](const HttpReply& reply) {
        --visit.openRequests;
        visit.quiet = 0;
        connection->onHttpRequestCompleted(reply);
    };
    Http::post({.url = visit.plugPulled ? "http://127.0.0.1:1/" : url,
                .body = body,
                .connectSeconds = SERVER_PATIENCE,
                .readSeconds = SERVER_PATIENCE},
               {connection.get(), answered});
}

// --- Touching

// Waits until it is there and within reach, and tells its middle.
Vec2 reach(const std::function<Node*()>& find, const std::string& complaint, Line line)
{
    const Node* node = nullptr;
    // Searches anew on every try, since a tick can remove or replace nodes. After success no tick
    // has passed, so the node is still good for the line that reads its middle.
    const auto isThere = [&] {
        node = find();
        return node && Sight::reachable(*node);
    };
    if (!waitFor(isThere))
        fail(line, complaint);
    return node->toWorld(node->size().center());
}

// Settles first, so that the touch doesn't fall into a screen that is still opening, and checks
// the log before the step adds to it. Each try scrolls the node into view, because one outside its
// list's visible part can't be reached.
void tapOn(const std::string& what, const std::function<Node*()>& find, Line line)
{
    settle();
    checkLog(line);
    const auto scrollTo = [&] {
        Node* node = find();
        if (node)
            ScrollView::pullIntoView(node);
        return node;
    };
    const Vec2 at = reach(scrollTo, what + " can't be touched", line);
    // Makes the next settle wait for whatever this touch opens.
    visit.quiet = 0;
    Director::touchDown(at);
    Director::touchUp(at);
}

const std::string& pictureOf(const Node& node)
{
    static const std::string none;
    const auto* sprite = dynamic_cast<const Sprite*>(&node);
    return sprite ? sprite->picture().name : none;
}

Node* find(const std::string& what)
{
    if (what.ends_with(".png"))
        return Sight::find([&](const Node& node) { return pictureOf(node) == what; });
    return Sight::find(what);
}

Vec2 reach(const std::string& what, Line line)
{
    return reach([&] { return find(what); }, "\"" + what + "\" isn't to be seen", line);
}
}

void startVisit(const std::string& folder, const std::string& route)
{
    // Assigning a whole new Visit also resets the counters and the log. Folder and route become
    // the start of each picture's name, such as "shots/shops 01 stamina.png".
    visit = {.place = folder + "/" + route + " "};
    HttpConn::setTransport(post);
}

// Neither settles nor scrolls: it returns as soon as the thing is within reach, even while
// something is still moving.
void see(const std::string& what, Line line)
{
    reach(what, line);
}

void waitUntil(const std::function<bool()>& isSo, Line line)
{
    constexpr float LONGEST_BATTLE = 300, STEP = 0.1f;
    // The condition is asked before the limit is checked. The seconds are those of the game, so a
    // long battle takes less real time.
    for (float waited = 0; !isSo(); waited += STEP)
    {
        if (waited > LONGEST_BATTLE)
            fail(line, "It has waited in vain");
        wait(STEP);
    }
}

void snap(const std::string& name, Announcements announcements, Line line)
{
    // Captured before the checks, so that they can't change what is shown. The number goes up only
    // once they are passed, so a failed snap leaves no gap.
    const Image shot = picture(announcements);
    if (shot.oneColor())
        fail(line, "The picture has one colour");
    // The cast below can't give null, because isRaw accepts labels only.
    if (const Node* raw = Sight::find(isRaw))
        fail(line, "A text isn't in the tables: " + dynamic_cast<const Label*>(raw)->text());
    checkLog(line);
    const std::string path = visit.place + formatText("%02d %s.png", ++visit.pictures, name);
    if (!shot.savePng(path))
        fail(line, "The picture can't be written");
    std::puts(path.c_str());
    // Whoever reads the output through a pipe gets each line at once.
    std::fflush(stdout);
}

void shoot(const std::string& name, Announcements announcements, Line line)
{
    settle();
    snap(name, announcements, line);
}

void wait(float seconds)
{
    // A tick returns 0 while the server is thinking, so this lasts for the given game time,
    // however long the answers take.
    for (float passed = 0; passed < seconds;)
        passed += tick();
}

void tap(const std::string& what, Line line)
{
    tapOn(
        "\"" + what + "\"", [&] { return find(what); }, line);
}

void tap(int tag, Line line)
{
    const auto find = [tag] { return Sight::find(tag); };
    tapOn("The button " + std::to_string(tag), find, line);
}

void tapIn(int group, int tag, Line line)
{
    // A tag may occur in several places, so the search is limited to what lies under the group.
    // The group is looked up on each try too, as it may not be there yet.
    const auto find = [=]() -> Node* {
        const Node* top = Sight::find(group);
        return top ? Sight::find([=](const Node& node) { return node.tag() == tag && Stagehand::isUnder(node, *top); })
                   : nullptr;
    };
    tapOn("The button " + std::to_string(tag), find, line);
}

void hold(const std::string& what, Line line)
{
    // Unlike tapOn, this doesn't scroll, so the thing has to be within reach already.
    settle();
    Director::touchDown(reach(what, line));
}

void letGo()
{
    Director::touchUp(NOWHERE);
}

void leave(Line line)
{
    // The front-most way out is taken, so with several screens open each call closes the top one.
    const auto leadsOut = [](const Node& node) { return std::ranges::count(WAYS_OUT, pictureOf(node)) > 0; };
    tapOn(
        "A way out", [&] { return Sight::find(leadsOut); }, line);
}

void type(const std::string& text)
{
    Director::typed(text);
}

void spoilNextReply(const std::string& kind, int command)
{
    post(Configuration::gateway() + "/fault", formatText("kind=%s&command=%d", kind, command),
         make<HttpConn>()); // nobody waits for the answer
    // The fault has to be answered before the game sends anything else, or the wrong reply could
    // be met.
    settle();
}

void pullThePlug(bool pulled)
{
    // Read when a request is sent, so those already on their way aren't affected.
    visit.plugPulled = pulled;
}
