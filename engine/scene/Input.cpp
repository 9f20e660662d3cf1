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
auto& typing = *new Weak<TextField>;

// What a finger came down on: a button, a row of a list, or a node that listens for itself.
struct Target
{
    Weak<Node> node = {};
    Weak<Node> pane = {}; // what it lies in
    int tag = NO_TAG;
    Rect area = {}; // on the stage
};
auto& lastTarget = *new std::optional<Target>; // none: the finger came to pull at a list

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

// --- Double clicks

Target targetOf(const Finger& finger)
{
    Node* node = finger.claims.empty() ? nullptr : finger.claims.front()->node();
    if (!node)
        return {};
    Node* pane = node->parent();
    const auto* menu = dynamic_cast<Menu*>(node);
    const auto* list = dynamic_cast<ScrollView*>(node);
    if (Node* part = menu ? menu->pressedItem() : list ? list->rowAt(finger.touch) : nullptr)
        node = part;
    const int tag = list ? NO_TAG : node->tag(); // rows may be numbered: another one comes up under the same tag
    const Vec2 corner = node->toWorld({}), extent = node->toWorld({node->width(), node->height()}) - corner;
    return {node, pane, tag, {corner.x, corner.y, extent.x, extent.y}};
}

// Whether a second finger at that place has found what the first one was meant for: the same button, one that its pane
// has made anew since, or one that lies beside it.
bool isMeant(const Target& first, const Target& second, Vec2 at)
{
    if (!second.node || second.node == first.node)
        return true;
    const bool isMadeAnew = second.tag == first.tag && first.tag != NO_TAG;
    const bool isBeside = first.area.width > 0 && !first.area.contains(at); // without a size it takes every touch
    return second.pane == first.pane && (isMadeAnew || isBeside);
}
}

void Input::touchDown(Vec2 at, int id, bool again)
{
    if (finger.down)
        return;
    finger = {.down = true, .id = id, .touch = {at, at, at}};
    claim(at);
    const auto before = std::exchange(lastTarget, targetOf(finger));
    if (again && before && !isMeant(*before, *lastTarget, at))
        touchCancel();
}

void Input::claim(Vec2 at)
{
    const Node* swallower = nullptr;
    for (const Ref<TouchListener>& listener : listenersAt(at))
    {
        if (!reaches(*listener, at)) // no longer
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
    lastTarget.reset();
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
    lastTarget.reset();
    for (Ref<TouchListener>& claim : finger.claims)
    {
        const Menu* menu = claim ? dynamic_cast<Menu*>(claim->node()) : nullptr;
        if (menu && isUnder(*menu, *under))
            std::exchange(claim, nullptr)->cancelled(finger.touch);
    }
}

TextField* Stagehand::field()
{
    return typing;
}

void Stagehand::setField(TextField* field)
{
    typing = field;
}
