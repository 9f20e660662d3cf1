/*
 * Ties a node's touch handlers to Input: a listener enrols itself there when it is made and
 * withdraws when it is destroyed. Its event methods hand a touch on only while the owner still
 * exists. The node keeps its listeners among its extras until removeTouch() takes one out.
 */
#include "engine/scene/Touch.h"

#include "engine/scene/Extras.h"
#include "engine/scene/Input.h"

TouchListener::TouchListener(Node* node, TouchHandlers handlers) : owner(node), handlers(std::move(handlers))
{
    Input::add(this);
}

TouchListener::~TouchListener()
{
    Input::remove(this);
}

Node* TouchListener::node() const
{
    return owner;
}

bool TouchListener::began(const Touch& touch)
{
    // The handler may remove this listener or its node; both references hold them until it has
    // returned.
    const Ref<TouchListener> self = this;
    const Ref<Node> alive = owner.get();
    return alive && handlers.began && handlers.began(touch);
}

void TouchListener::moved(const Touch& touch)
{
    const Ref<TouchListener> self = this;
    const Ref<Node> alive = owner.get();
    if (alive && handlers.moved)
        handlers.moved(touch);
}

void TouchListener::ended(const Touch& touch)
{
    const Ref<TouchListener> self = this;
    const Ref<Node> alive = owner.get();
    if (alive && handlers.ended)
        handlers.ended(touch);
}

void TouchListener::cancelled(const Touch& touch)
{
    // With both places at NOWHERE, delta() is zero while travelled() is huge.
    if (!handlers.cancelled)
        return ended({.at = NOWHERE, .start = touch.start, .previous = NOWHERE});
    const Ref<TouchListener> self = this;
    const Ref<Node> alive = owner.get();
    if (alive)
        handlers.cancelled(touch);
}

TouchListener* Node::onTouch(TouchHandlers handlers)
{
    return extras().listeners.emplace_back(new TouchListener(this, std::move(handlers)));
}

void Node::removeTouch(TouchListener* listener)
{
    if (!listener || listener->owner != this)
        return;
    // Others may still hold the listener: without an owner it calls no handler any more.
    listener->owner = nullptr;
    std::erase(more->listeners, listener);
}
