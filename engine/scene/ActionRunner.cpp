/*
 * Steps the running actions of all nodes and carries out what nodes ask of them. inOrder owns each
 * Started; an Actor only points to those of its node. Stopping one marks it over and takes it off
 * its actor at once, but sweep() destroys it later, because a callback may stop the very action it
 * is called from.
 */
#include "engine/scene/ActionRunner.h"

#include "engine/scene/Stagehand.h"
#include "engine/scene/Timeline.h"

#include <algorithm>
#include <unordered_map>

namespace
{
struct Actor;

struct Started
{
    Node* node;
    Actor* actor;
    // Declared before `run`, so it is destroyed after it: the run may refer into it.
    Action action;
    int tag;
    std::unique_ptr<Action::Run> run = nullptr; // from its first tick on stage
    bool over = false;
};

struct Actor
{
    std::vector<Started*> actions;
    Weak<Timeline> timeline;
    bool ownTime = false;

    // It was given a timeline that is gone, which differs from setTimeline(nullptr). Asked before
    // speed(), which needs the timeline.
    bool stands() const { return ownTime && !timeline; }
    float speed() const { return ownTime ? timeline->speed() : 1; }
};

// Never destroyed: nodes may outlive every other static.
auto& actors = *new std::unordered_map<const Node*, Actor>;
auto& inOrder = *new std::vector<std::unique_ptr<Started>>;
Started* running = nullptr;
bool someAreOver = false;

Actor* actorOf(const Node* node)
{
    const auto found = actors.find(node);
    return found == actors.end() ? nullptr : &found->second;
}

// It is destroyed at the end of the step: it may be the one that is running.
void end(Started* started)
{
    started->over = someAreOver = true;
}

template <class Which> void endThose(const Node* node, Which which)
{
    if (Actor* actor = actorOf(node))
        std::erase_if(actor->actions, [&](Started* started) {
            if (which(*started))
                end(started);
            return started->over;
        });
}

void stepOne(Started& started, float seconds)
{
    // `over` comes first: after forget() or reset(), node and actor may no longer exist.
    if (started.over || !Stagehand::awake(*started.node))
        return;
    if (started.actor->stands())
        return started.node->stopActions();
    const float speed = started.actor->speed();
    if (speed <= 0)
        return;

    // A callback may drop the last other reference to the node.
    const Ref<Node> alive = started.node;
    running = &started;
    if (!started.run)
        started.run = started.action.start(started.node);
    const bool done = started.run->step(seconds * speed) >= 0;
    running = nullptr;
    // One stopped during its own step has already left its actor, which may be gone.
    if (done && !started.over)
        endThose(started.node, [&](const Started& other) { return &other == &started; });
}

// What they hold may start and stop others when it goes, so they leave the list first.
void sweep()
{
    if (!std::exchange(someAreOver, false))
        return;
    const auto over = std::stable_partition(inOrder.begin(), inOrder.end(), [](const auto& s) { return !s->over; });
    // Destroyed on return, when inOrder is whole again.
    const std::vector<std::unique_ptr<Started>> gone(std::make_move_iterator(over),
                                                     std::make_move_iterator(inOrder.end()));
    inOrder.erase(over, inOrder.end());
}
}

void ActionRunner::step(float seconds)
{
    // What is started on the way has its first tick next time.
    const size_t count = inOrder.size();
    // By index, as callbacks may append and so move the list's pointers.
    for (size_t i = 0; i < count; ++i)
        stepOne(*inOrder[i], seconds);
    sweep();
}

void ActionRunner::forget(const Node* node)
{
    endThose(node, [](const Started&) { return true; });
    actors.erase(node);
}

void ActionRunner::reset()
{
    for (const auto& started : inOrder)
        end(started.get());
    actors.clear();
    // While an action runs, sweeping could destroy it in the middle of its step; step() sweeps
    // afterwards.
    if (!running)
        sweep();
}

bool Action::Run::mayGoOn()
{
    // With nothing running, a run is being stepped outside the runner and may always go on.
    return !running || (!running->over && Stagehand::awake(*running->node) && !running->actor->stands());
}

void Node::run(Action action, int tag)
{
    // Its address stays good: an unordered_map doesn't move its elements when it grows.
    Actor& actor = actors[this];
    actor.actions.push_back(
        inOrder.emplace_back(new Started{.node = this, .actor = &actor, .action = std::move(action), .tag = tag})
            .get());
}

void Node::stopActions()
{
    endThose(this, [](const Started&) { return true; });
}

void Node::stopAction(int tag)
{
    endThose(this, [tag](const Started& started) { return started.tag == tag; });
}

int Node::actionCount() const
{
    const Actor* actor = actorOf(this);
    return actor ? int(actor->actions.size()) : 0;
}

void Node::setTimeline(Timeline* timeline)
{
    Actor& actor = actors[this];
    actor.timeline = timeline;
    // Null goes back to plain speed; a timeline that dies leaves this true, and the next tick on
    // stage stops the actions.
    actor.ownTime = timeline != nullptr;
}
