#include "engine/scene/Input.h"

#include "engine/scene/Extras.h"
#include "engine/scene/Menu.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/Stagehand.h"
#include "engine/scene/TextInput.h"

#include <algorithm>
#include <optional>

namespace
{
// Never destroyed: nodes may outlive every other static.
auto& listeners = *new std::vector<TouchListener*>; // in the order in which they began to listen
auto& keyNodes = *new std::vector<Node*>;

struct Finger
{
    bool down = false;
    int id = 0;
    Touch touch;
    std::vector<Ref<TouchListener>> claims = {}; // who gets the rest; null once it is taken away
};
auto& finger = *new Finger;

struct Target
{
    Weak<Node> node;
    int tag = NO_TAG;
    Weak<Node> pane = {}; // what it lies in

    // Or the same made anew.
    bool operator==(const Target& other) const
    {
        return node == other.node || (tag != NO_TAG && tag == other.tag && pane == other.pane);
    }
};
struct Down
{
    Vec2 at; // where the finger came down
    std::vector<Target> targets;
    std::vector<Target> all; // that could be tapped anywhere
};
auto& lastDown = *new std::optional<Down>; // none: no double click has begun
auto& typing = *new Weak<TextField>;

bool listens(const TouchListener& listener)
{
    return listener.node() && listener.isEnabled() && Stagehand::awake(*listener.node());
}

bool reaches(const TouchListener& listener, Vec2 at)
{
    return listens(listener) && Stagehand::reachable(*listener.node(), at);
}

// The front-most first; on one node, the first to have listened.
std::vector<Ref<TouchListener>> listenersAt(Vec2 at)
{
    std::vector<Ref<TouchListener>> found;
    std::ranges::copy_if(listeners, std::back_inserter(found), [at](auto* listener) { return reaches(*listener, at); });
    std::ranges::stable_sort(found,
                             [](const auto& a, const auto& b) { return Stagehand::inFront(*a->node(), *b->node()); });
    return found;
}

Target targetFor(Node* node)
{
    Node* pane = node->parent();
    return {node, node->tag(), dynamic_cast<Menu*>(pane) ? pane->parent() : pane};
}

// What could be tapped there: the front-most first, down to a button.
std::vector<Target> targetsAt(Vec2 at)
{
    std::vector<Target> found;
    for (const Ref<TouchListener>& listener : listenersAt(at))
    {
        Node* node = listener->node();
        const auto* button = dynamic_cast<MenuItem*>(node);
        if (button && !button->takes(at))
            continue;
        const auto* list = dynamic_cast<ScrollView*>(node);
        if (Node* row = list ? list->rowAt({.at = at}) : nullptr)
            found.push_back({row}); // without its tag: the next row may come up under the same
        if (listener->swallows())
            found.push_back(targetFor(node));
        if (button)
            break;
    }
    return found;
}

std::vector<Target> allTargets()
{
    std::vector<Target> found;
    for (const TouchListener* listener : listeners)
    {
        if (!listens(*listener))
            continue;
        found.push_back(targetFor(listener->node()));
        if (const auto* list = dynamic_cast<ScrollView*>(listener->node()))
            for (const Ref<Node>& row : list->container()->children())
                found.push_back({row.get()});
    }
    return found;
}

// Since the first half of a double click: what lay at its place, or what the second half has come down on.
bool hasChanged(const Down& first, const Down& second)
{
    const auto isNew = [&](const Target& target) { return !std::ranges::count(first.all, target); };
    return targetsAt(first.at) != first.targets || std::ranges::any_of(second.targets, isNew);
}

void moveTo(Vec2 at)
{
    finger.touch.previous = std::exchange(finger.touch.at, at);
}

void tellClaims(void (TouchListener::*event)(const Touch&))
{
    const Touch touch = finger.touch;
    for (size_t i = 0; i < finger.claims.size(); ++i)
    {
        const Ref<TouchListener> listener = finger.claims[i];
        if (listener && listens(*listener))
            (listener->*event)(touch);
    }
}

void lift(void (TouchListener::*event)(const Touch&))
{
    tellClaims(event);
    finger.claims.clear();
    finger.down = false;
}

// Those that fit hear no more of it.
void takeAway(const std::function<bool(const TouchListener&)>& fits)
{
    for (Ref<TouchListener>& claim : finger.claims)
        if (claim && fits(*claim))
            std::exchange(claim, nullptr)->cancelled(finger.touch);
}
}

void Input::touchDown(Vec2 at, int id, bool again)
{
    if (finger.down)
        return lastDown.reset(); // two fingers make no double click
    finger = {.down = true, .id = id, .touch = {at, at, at}};
    const auto before = std::exchange(lastDown, Down{at, targetsAt(at), allTargets()});
    const bool meantOther = again && before && hasChanged(*before, *lastDown);
    claim();
    if (meantOther)
        takeAway([](const TouchListener& claim) { return !claim.overhears; }); // a list may still be pulled
}

void Input::claim()
{
    const Node* swallower = nullptr;
    for (const Ref<TouchListener>& listener : listenersAt(finger.touch.at))
    {
        if (!reaches(*listener, finger.touch.at)) // no longer
            continue;
        const Ref<Node> node = listener->node();
        if (swallower && !(listener->overhears && Stagehand::isUnder(*swallower, *node)))
            continue;
        if (!listener->began(finger.touch))
            continue;
        finger.claims.push_back(listener);
        if (listener->swallows() && !swallower)
            swallower = node;
    }
}

void Input::touchMove(Vec2 at, int id)
{
    if (!finger.down || finger.id != id)
        return;
    moveTo(at);
    tellClaims(&TouchListener::moved);
}

void Input::touchUp(Vec2 at, int id)
{
    if (!finger.down || finger.id != id)
        return;
    moveTo(at);
    lift(&TouchListener::ended);
}

void Input::touchCancel()
{
    if (finger.down)
        lift(&TouchListener::cancelled);
}

void Input::keyReleased(int key)
{
    Node* front = nullptr;
    for (Node* node : keyNodes)
        if (Stagehand::keyHandler(*node) && Stagehand::awake(*node) && (!front || Stagehand::inFront(*node, *front)))
            front = node;
    if (!front)
        return;
    const Ref<Node> alive = front;
    const auto running = Stagehand::keyHandler(*front); // it may replace itself
    running(key);
}

void Input::reset()
{
    finger = {};
    lastDown.reset();
    typing = nullptr;
}

void Input::add(TouchListener* listener)
{
    listeners.push_back(listener);
}

void Input::remove(TouchListener* listener)
{
    std::erase(listeners, listener);
}

void Input::addKeys(Node* node)
{
    if (std::ranges::find(keyNodes, node) == keyNodes.end())
        keyNodes.push_back(node);
}

void Input::forget(const Node* node)
{
    std::erase(keyNodes, node);
}

// --- What the rest of the engine asks for

void Stagehand::overhear(TouchListener* listener)
{
    listener->overhears = true;
}

void Stagehand::cancelPress(const Node* under)
{
    lastDown.reset();
    takeAway([under](const TouchListener& claim) {
        const auto* button = dynamic_cast<MenuItem*>(claim.node());
        return button && isUnder(*button, *under);
    });
}

TextField* Stagehand::field()
{
    return typing;
}

void Stagehand::setField(TextField* field)
{
    typing = field;
}
