#include "engine/scene/Timers.h"

#include "engine/scene/Extras.h"
#include "engine/scene/Stagehand.h"

#include <algorithm>
#include <cmath>

struct Timer
{
    Node* node;
    std::string name;
    Node::Tick tick;
    double period = 0; // 0: every frame
    bool once = false;

    double waited = 0;    // since it was due
    double sinceCall = 0; // what its function is told
    bool over = false;
};

namespace
{
constexpr double ROUNDING = 1e-6; // a timer that lies between two ticks fires on the first, always

// Never destroyed: nodes may outlive every other static.
auto& inOrder = *new std::vector<std::unique_ptr<Timer>>;
bool someAreOver = false;

// It is destroyed at the end of the step: it may be the one that is running.
void end(Timer* timer)
{
    timer->over = someAreOver = true;
}

void step(Timer& timer, float seconds)
{
    if (timer.over || !Stagehand::awake(*timer.node))
        return;
    timer.waited += seconds;
    timer.sinceCall += seconds;
    // The next tick would be further from its time than this one.
    if (timer.period - timer.waited > seconds / 2 + ROUNDING)
        return;

    const Ref<Node> alive = timer.node;
    const float passed = float(std::exchange(timer.sinceCall, 0));
    if (timer.once)
        timer.node->stopTimer(timer.name); // so that it may set itself again
    else if (timer.period > 0)
        timer.waited -= timer.period * std::max(1.0, std::round(timer.waited / timer.period));
    timer.tick(passed);
}

// What they hold may start and stop others when it goes, so they leave the list first.
void sweep()
{
    if (!std::exchange(someAreOver, false))
        return;
    const auto over = std::stable_partition(inOrder.begin(), inOrder.end(), [](const auto& t) { return !t->over; });
    const std::vector<std::unique_ptr<Timer>> gone(std::make_move_iterator(over),
                                                   std::make_move_iterator(inOrder.end()));
    inOrder.erase(over, inOrder.end());
}
}

void Timers::step(float seconds)
{
    // What is started on the way has its first tick next time.
    const size_t count = inOrder.size();
    for (size_t i = 0; i < count; ++i)
        ::step(*inOrder[i], seconds);
    sweep();
}

void Timers::reset()
{
    for (const auto& timer : inOrder)
        if (!timer->over)
            timer->node->stopTimers();
    while (someAreOver)
        sweep();
}

void Node::startTimer(std::string name, Tick tick, double period, bool once)
{
    stopTimer(name);
    inOrder.emplace_back(
        new Timer{.node = this, .name = std::move(name), .tick = std::move(tick), .period = period, .once = once});
    extras().timers.push_back(inOrder.back().get());
}

void Node::everyFrame(std::string name, Tick tick)
{
    startTimer(std::move(name), std::move(tick), 0, false);
}

void Node::every(float seconds, std::string name, Tick tick)
{
    startTimer(std::move(name), std::move(tick), seconds, false);
}

void Node::once(float seconds, std::string name, Tick tick)
{
    startTimer(std::move(name), std::move(tick), seconds, true);
}

void Node::stopTimer(std::string_view name)
{
    if (!more)
        return;
    const auto found = std::ranges::find(more->timers, name, &Timer::name);
    if (found == more->timers.end())
        return;
    end(*found);
    more->timers.erase(found);
}

void Node::stopTimers()
{
    if (more)
        std::ranges::for_each(std::exchange(more->timers, {}), end);
}
