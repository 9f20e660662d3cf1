#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

#include <functional>

class Node;

// Lies in no node.
constexpr Vec2 NOWHERE{-1e6f, -1e6f};

// One finger. Places are on the stage; Node::toLocal() brings them into a node's own space.
struct Touch
{
    Vec2 at = {};       // now
    Vec2 start = {};    // where the finger came down
    Vec2 previous = {}; // at the last event

    Vec2 delta() const { return at - previous; }
    float travelled() const { return start.distance(at); }
};

// What a node does with touches. `began` claims the touch (and with it all that follows) by returning true.
// Without a `cancelled`, a cancelled touch ends outside the window.
struct TouchHandlers
{
    std::function<bool(const Touch&)> began = {};
    std::function<void(const Touch&)> moved = {};
    std::function<void(const Touch&)> ended = {};
    std::function<void(const Touch&)> cancelled = {};
    bool swallow = true; // nothing behind the node gets a touch that it claims
};

// Listens as long as its node lives and is on stage. The front-most drawn node is asked first; a button comes
// before the screen that it lies on. The handlers may be called by other code.
class TouchListener : public Object
{
public:
    TouchListener(Node* node, TouchHandlers handlers);
    ~TouchListener() override;
    bool init() { return true; }

    Node* node() const; // null when it is gone
    void setEnabled(bool on) { enabled = on; }
    bool isEnabled() const { return enabled; }
    bool swallows() const { return handlers.swallow; }

    bool began(const Touch& touch);
    void moved(const Touch& touch);
    void ended(const Touch& touch);
    void cancelled(const Touch& touch);

private:
    friend class Input;
    friend class Node;
    friend class Stagehand;

    Weak<Node> owner;
    TouchHandlers handlers;
    bool enabled = true;
    bool overhears = false; // gets what something under its node swallows
};
