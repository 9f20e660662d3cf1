/*
 * Drives the game: runLoop() launches the application, then alternates window events, tick() and
 * sleep until quit() is called. The state of the run lies in `show`, while functions from other
 * threads queue in `results` until a tick takes them. Launch, results, ticks and input each run
 * inside a Stagehand::Event, and the outermost Event carries out pending scene changes when it
 * begins and when it ends. start() calls stop() first, so each run begins with a fresh `show`.
 */
#include "engine/system/Director.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/draw/Font.h"
#include "engine/draw/Image.h"
#include "engine/draw/Window.h"
#include "engine/scene/ActionRunner.h"
#include "engine/scene/Input.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stagehand.h"
#include "engine/scene/TextInput.h"
#include "engine/scene/Timers.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Sound.h"
#include "engine/system/Updater.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <deque>
#include <malloc.h>
#include <mutex>
#include <thread>
#include <unistd.h>

namespace
{
struct Show
{
    Size frame = Director::Options().frame;
    Size design; // none yet: the frame's
    Director::Fit fit = Director::Fit::WIDTH;
    float interval = 1 / 30.f;

    Ref<Scene> scene;
    Ref<Scene> next;
    std::vector<Ref<Node>> outside; // tick whatever scene runs

    bool paused = false;
    bool resumed = false; // the next tick is the first after a pause
    bool quitting = false;
    int drawCalls = 0;
    double clockRest = 0; // of a ms, that the driven clock has not been given yet
};
auto& show = *new Show; // never destroyed: main() may leave without stop()
// Counts the Events and changeScene() runs that are nested in each other at the moment.
int eventDepth = 0;

// What other threads have for the game's.
class Results
{
public:
    void add(std::function<void()> result)
    {
        const std::lock_guard guard(lock);
        waiting.push_back(std::move(result));
    }
    size_t count()
    {
        const std::lock_guard guard(lock);
        return waiting.size();
    }
    // The function is moved out under the lock but called after its release, so it may itself add
    // another without a deadlock.
    std::function<void()> take()
    {
        const std::lock_guard guard(lock);
        if (waiting.empty()) // the one before it ended the show
            return [] {};
        std::function<void()> first = std::move(waiting.front());
        waiting.pop_front();
        return first;
    }
    void drop()
    {
        // Each one is destroyed outside the lock, as what it holds may call later() on its way
        // out; the loop also catches those.
        while (count() > 0)
            take();
    }

private:
    std::mutex lock;
    std::deque<std::function<void()>> waiting;
};
auto& results = *new Results;

// Where the home can't be written the game still runs.
std::string userFolder(const std::string& title)
{
    char* path = SDL_GetPrefPath(nullptr, title.c_str());
    std::string folder = path ? path : "";
    SDL_free(path);
    // An empty path fails this test too, so a missing preference folder also leads to the
    // temporary one.
    if (access(folder.c_str(), W_OK) == 0)
        return folder;
    folder = Files::makeTemporaryFolder(title);
    logLine("The home can't be written: settings go to %s", folder.c_str());
    return folder;
}

// What is left over is given with the next tick.
void advanceClock(float seconds)
{
    if (!Clock::driven())
        return;
    show.clockRest += double(seconds) * 1000;
    // Keeps rounding from adding up: three ticks of 16.667 ms advance the clock by 17, 16 and 17,
    // which is 50 together.
    const double whole = std::round(show.clockRest);
    show.clockRest -= whole;
    Clock::advance(int64_t(whole));
}

// Those that arrive meanwhile have the next tick.
void deliverResults()
{
    // The count is taken once, but the pause is checked in each round: a result may pause the
    // game, and the rest then wait. Each has its own Event, so a scene that one asks for is on
    // stage before the next one runs.
    for (size_t left = results.count(); left > 0 && !show.paused; --left)
    {
        const Stagehand::Event event;
        results.take()();
    }
}
}

void Director::start(const Options& options)
{
    stop();
    mallopt(M_ARENA_MAX, 1); // threads that unpack pictures use the same memory again
    Files::reset(options.writablePath.empty() ? userFolder(options.title) : options.writablePath);
    show.frame = options.frame;
    if (options.screen == Options::BLIND)
        return;
    // The window may come out in another size than was asked for, so its own frame counts from
    // here on.
    if (Window::open(options.title, options.frame, options.screen == Options::OFFSCREEN))
        show.frame = Window::frame();
}

void Director::stop()
{
    Updater::stop();
    Http::stop();
    Input::reset();
    if (show.scene)
        Stagehand::leave(*show.scene);
    for (const Ref<Node>& node : show.outside)
        Stagehand::leave(*node);
    // `show` holds its defaults again before the old contents are destroyed, so a destructor that
    // asks for scene() gets null.
    std::exchange(show, {}); // what goes with it may still ask
    // This flag lies outside `show` and needs its own reset.
    Stagehand::sceneIsChanging = false;
    results.drop();
    ActionRunner::reset();
    Timers::reset();
    endFrame();

    Sound::reset();
    Font::reset();
    Texture::reset();
    Window::close();
    Files::reset("");
}

int Director::runLoop(Application& application)
{
    using std::chrono::steady_clock;
    {
        const Stagehand::Event event;
        application.launched();
    }
    for (auto last = steady_clock::now(); !show.quitting && Window::handleEvents(application);)
    {
        const auto now = steady_clock::now();
        tick(std::chrono::duration<float>(now - std::exchange(last, now)).count());
        const auto interval = std::chrono::duration<double>(show.interval);
        // Counted from the start of the tick: with an interval of 33 ms, a tick of 10 ms is
        // followed by 23 ms of sleep, and one of 40 ms by none.
        std::this_thread::sleep_until(now + std::chrono::duration_cast<steady_clock::duration>(interval));
    }
    return 0;
}

void Director::quit()
{
    show.quitting = true;
}

// --- Sizes

void Director::setDesignSize(Size size, Fit fit)
{
    show.design = size;
    show.fit = fit;
}

Size Director::windowSize()
{
    if (show.design == Size{})
        return show.frame;
    // A frame of 1136 x 640 with a design of 480 x 320 gives 480 x 270.4 points for WIDTH (1136 /
    // 480 = 2.367) and 568 x 320 for HEIGHT (640 / 320 = 2).
    const float pixelsPerPoint =
        show.fit == Fit::WIDTH ? show.frame.width / show.design.width : show.frame.height / show.design.height;
    return show.frame * (1 / pixelsPerPoint);
}

Size Director::visibleSize()
{
    return windowSize();
}

Vec2 Director::visibleOrigin()
{
    return {0, 0};
}

Size Director::frameSize()
{
    return show.frame;
}

void Director::setFrameInterval(float seconds)
{
    show.interval = seconds;
}

float Director::frameInterval()
{
    return show.interval;
}

// --- Scenes

Scene* Director::scene()
{
    return show.scene;
}

void Director::replaceScene(Scene* scene)
{
    if (!scene)
        return;
    show.next = scene;
    Stagehand::sceneIsChanging = true;
    // With no old scene to finish with, the first one enters within this very call.
    if (!show.scene)
        changeScene();
}

// The old scene goes before the new one is told that it is on stage. Either may ask for yet another.
void Director::changeScene()
{
    // Keeps Events that open inside leave() or enter() from starting a change of their own; the
    // loop picks up their requests.
    ++eventDepth;
    while (show.next)
    {
        Stagehand::sceneIsChanging = false;
        const Ref<Scene> next = std::exchange(show.next, nullptr);
        // scene() already gives the new scene while the old one leaves. The reference holds the
        // old one through endAll() and lets go before the new one enters.
        if (Ref<Scene> old = std::exchange(show.scene, next))
        {
            Stagehand::leave(*old);
            old->endAll();
        }
        Stagehand::enter(*next);
    }
    --eventDepth;
}

void Director::tickOutsideScenes(Node* node)
{
    if (!node || node->onStage())
        return;
    show.outside.push_back(node);
    Stagehand::enter(*node);
}

bool Stagehand::isOutsideScenes(const Node& node)
{
    return std::ranges::any_of(show.outside, [&](const Ref<Node>& top) { return node.isUnder(top); });
}

Stagehand::Event::Event()
{
    // A scene asked for outside the events takes over before the work of this one, so a touch goes
    // to the new scene.
    if (eventDepth++ == 0)
        Director::changeScene(); // asked for between the events
}

Stagehand::Event::~Event()
{
    if (--eventDepth == 0)
        Director::changeScene();
}

// --- Time

void Director::pause()
{
    show.paused = true;
}

void Director::resume()
{
    // A second resume() before the next tick must not lose the mark, and one without a pause sets
    // none.
    show.resumed = show.resumed || show.paused;
    show.paused = false;
}

void Director::later(std::function<void()> result)
{
    results.add(std::move(result));
}

void Director::tick(float seconds)
{
    // The clock runs on during a pause, and by the real time that passed, unlike timers and
    // actions.
    advanceClock(seconds);
    deliverResults();
    if (!show.paused)
    {
        const Stagehand::Event event;
        const float passed = std::exchange(show.resumed, false) ? show.interval : seconds;
        Timers::step(passed);
        ActionRunner::step(passed);
    }
    // Asked again, since a timer or action may have paused the game. The Event has ended by now,
    // so a scene change asked for in it shows in this frame.
    if (!show.paused)
        show.drawCalls = Window::draw(show.scene);
    endFrame();
}

// --- Input

void Director::touchDown(Vec2 at, int finger, bool again)
{
    const Stagehand::Event event;
    Input::touchDown(at, finger, again);
}

void Director::touchMove(Vec2 at, int finger)
{
    const Stagehand::Event event;
    Input::touchMove(at, finger);
}

void Director::touchUp(Vec2 at, int finger)
{
    const Stagehand::Event event;
    Input::touchUp(at, finger);
}

void Director::touchCancel()
{
    const Stagehand::Event event;
    Input::touchCancel();
}

void Director::keyReleased(int key)
{
    const Stagehand::Event event;
    Input::keyReleased(key);
}

void Director::typed(const std::string& text)
{
    const Stagehand::Event event;
    // Held because typing may run code that removes the field.
    const Ref<TextField> field = Stagehand::field();
    if (!field)
        return;
    // Only a text that is exactly one of these two is a key; "a\n" goes to type() as a whole.
    if (text == "\b")
        field->eraseLast();
    else if (text == "\n")
        field->pressReturn();
    else
        field->type(text);
}

// --- Pictures

Image Director::capture()
{
    return Window::capture(show.scene);
}

int Director::drawCalls()
{
    return show.drawCalls;
}
