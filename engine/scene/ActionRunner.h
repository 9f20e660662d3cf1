#pragma once

#include "engine/scene/Action.h"

class Node;

// Runs the actions of all nodes, in the order in which they were started. What a node does with them (run,
// stopActions, setTimeline ...) is written here too.
//
// Whoever removes a node for good calls its stopActions(). A node that is only detached keeps them; they wait until it
// is on stage again, without being told.
class ActionRunner
{
public:
    static void step(float seconds);      // once in every tick, after the timers
    static void forget(const Node* node); // the node is being destroyed
    static void reset();                  // everything away, as if nothing had been started
};

// Lives no longer than the action that started it.
class Action::Run
{
public:
    virtual ~Run() = default;
    virtual float step(float seconds) = 0;

protected:
    static constexpr float GOES_ON = -1;

    // False once a callback has stopped the action, removed the node or asked for another scene: whatever is left of
    // this tick is not for it any more.
    static bool mayGoOn();
};
