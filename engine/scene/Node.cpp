/*
 * Keeps a tree of nodes in which a parent owns its children and a child only points back up.
 * addChild() settles a child's values, sorts it in and tells the Stagehand if the parent is on
 * stage; detach() and removeChildren() undo this. The child list stays sorted by z, then arrival,
 * and insert() and takeOut() both rely on that. Setters only mark the local transform stale;
 * toParent() rebuilds it when asked, and toStage() chains it up to the root.
 */
#include "engine/scene/Node.h"

#include "engine/base/Log.h"
#include "engine/scene/ActionRunner.h"
#include "engine/scene/Extras.h"
#include "engine/scene/Input.h"
#include "engine/scene/Stagehand.h"

#include <algorithm>
#include <cmath>
#include <numbers>

Node* Node::create(Size size)
{
    Node* node = create();
    node->setSize(size);
    return node;
}

Node::Node() = default;

Node::~Node()
{
    // Others may hold references to the children, so they can outlive this node and mustn't point
    // to it.
    for (const Ref<Node>& child : nodes)
        child->up = nullptr;
    ActionRunner::forget(this);
    if (!more)
        return;
    stopTimers();
    Input::forget(this);
}

Node::Extras& Node::extras()
{
    if (!more)
        more = std::make_unique<Extras>();
    return *more;
}

// --- Children

void Node::addChild(Node* child, const Place& place)
{
    if (!child)
        return;
    // A ring would keep isUnder() and toStage() climbing forever.
    if (isUnder(child))
        return logLine("A node can't be added to itself or below itself (tag %d)", child->tagNumber);

    const Ref<Node> alive = child;
    if (child->up)
    {
        logLine("A node that has a parent is moved to another (tag %d)", child->tagNumber);
        child->detach();
    }
    // Must come before insert(), which sorts by the z set here. As there is no parent at this
    // point, the order can be written directly.
    child->apply(place);
    static unsigned arrivals = 0;
    child->arrival = ++arrivals;
    child->up = this;
    insert(child);
    if (staged)
        Stagehand::enter(*child);
}

void Node::apply(const Place& settled)
{
    order = settled.z.value_or(order);
    tagNumber = settled.tag.value_or(tagNumber);
    shown = settled.visible.value_or(shown);
    if (settled.at)
        setPosition(*settled.at);
    if (settled.anchor)
        setAnchor(*settled.anchor);
    if (settled.scale)
        setScale(*settled.scale);
    if (!settled.name.empty())
        setName(settled.name);
}

// No two siblings share an arrival number, so none tie and takeOut() finds exactly the one it
// wants.
bool Node::before(const Node& sibling) const
{
    return order != sibling.order ? order < sibling.order : arrival < sibling.arrival;
}

void Node::insert(Ref<Node> child)
{
    const bool last = nodes.empty() || nodes.back()->before(*child);
    const auto at = last ? nodes.end() : std::ranges::upper_bound(nodes, *child, &Node::before, &Ref<Node>::operator*);
    nodes.insert(at, std::move(child));
}

Ref<Node> Node::takeOut(const Node* child)
{
    // The child must be in the list and still have the z and arrival it was sorted in by.
    const auto at = std::ranges::lower_bound(nodes, *child, &Node::before, &Ref<Node>::operator*);
    Ref<Node> taken = std::move(*at);
    nodes.erase(at);
    return taken;
}

bool Node::isUnder(const Node* node) const
{
    const Node* at = this;
    while (at && at != node)
        at = at->up;
    return at;
}

Node* Node::child(int tag) const
{
    for (const Ref<Node>& node : nodes)
        if (node->tagNumber == tag)
            return node;
    return nullptr;
}

Node* Node::child(std::string_view name) const
{
    for (const Ref<Node>& node : nodes)
        if (node->name() == name)
            return node;
    return nullptr;
}

std::vector<Ref<Node>> Node::children() const
{
    return nodes;
}

void Node::remove(int tag)
{
    if (Node* node = child(tag))
        node->removeFromParent();
}

void Node::removeChildren()
{
    // The list is emptied first, so children that a left() adds here are kept and don't disturb
    // the walk.
    const std::vector<Ref<Node>> gone = std::exchange(nodes, {});
    // All are cleared before the first callback, so a parent seen below can only be a new one.
    for (const Ref<Node>& child : gone)
        child->up = nullptr;
    for (const Ref<Node>& child : gone)
    {
        if (child->up) // added again by another one's left()
            continue;
        keepForThisFrame(child);
        Stagehand::leave(*child);
        child->endAll();
    }
}

void Node::removeFromParent()
{
    if (!up)
        return;
    detach();
    endAll();
}

void Node::detach()
{
    if (!up)
        return;
    keepForThisFrame(this); // one of its callbacks may be running
    std::exchange(up, nullptr)->takeOut(this);
    Stagehand::leave(*this);
}

void Node::endAll()
{
    stopActions();
    stopTimers();
    for (const Ref<Node>& child : nodes)
        child->endAll();
}

// --- Place and looks

const std::string& Node::name() const
{
    static const std::string none;
    return more ? more->name : none;
}

void Node::setName(const std::string& name)
{
    if (name != this->name())
        extras().name = name;
}

void Node::setZ(int z)
{
    if (z == order)
        return;
    if (!up)
    {
        order = z;
        return;
    }
    // The list is sorted by z, so the node comes out before z changes. Its arrival stays: the
    // first of three equals, sent to z 1 and back to 0, is first again.
    Ref<Node> self = up->takeOut(this);
    order = z;
    up->insert(std::move(self));
}

void Node::setPosition(Vec2 position)
{
    place = position;
    transformStale = true;
}

void Node::setAnchor(Vec2 anchor)
{
    anchorPoint = anchor;
    transformStale = true;
}

void Node::setSize(Size size)
{
    contentSize = size;
    transformStale = true;
}

void Node::setScale(float x, float y)
{
    scaling = {x, y};
    transformStale = true;
}

void Node::setRotation(float degrees)
{
    this->degrees = degrees;
    transformStale = true;
}

void Node::setOpacity(int opacity)
{
    // Clamped before narrowing: 300 gives 255, where the bare cast would give 44.
    opaque = uint8_t(std::clamp(opacity, 0, 255));
}

// --- Spaces

const Transform& Node::toParent() const
{
    if (!transformStale)
        return local;
    transformStale = false;

    const Vec2 fraction = cornerPlaced ? CENTER : anchorPoint;
    const Vec2 pivot{fraction.x * contentSize.width, fraction.y * contentSize.height};
    const Vec2 at = cornerPlaced ? place + pivot : place;
    float cosine = 1, sine = 0;
    if (degrees != 0)
    {
        // Degrees count clockwise, sine and cosine counterclockwise.
        const float angle = -degrees * std::numbers::pi_v<float> / 180;
        cosine = std::cos(angle);
        sine = std::sin(angle);
    }
    local = {cosine * scaling.x, sine * scaling.x, -sine * scaling.y, cosine * scaling.y, at.x, at.y};
    // So far the origin lands on `at`; this shift puts the pivot there instead. Size 10 by 10,
    // anchor 0.5, scale 2, position 100: the corner goes to 90, the pivot to 90 + 2 * 5 = 100.
    const Vec2 shifted = local(pivot * -1);
    local.tx = shifted.x;
    local.ty = shifted.y;
    return local;
}

Transform Node::toStage() const
{
    Transform whole = toParent();
    for (const Node* node = up; node; node = node->up)
        whole = node->toParent() * whole;
    return whole;
}

Rect Node::box() const
{
    const Transform& transform = toParent();
    // All four corners count because of rotation: 100 by 40 turned by 90 degrees gives a box of 40
    // by 100.
    const Vec2 start = transform({0, 0});
    const Vec2 end = transform({contentSize.width, contentSize.height});
    const Vec2 left = transform({0, contentSize.height});
    const Vec2 right = transform({contentSize.width, 0});
    const auto [x, farX] = std::minmax({start.x, end.x, left.x, right.x});
    const auto [y, farY] = std::minmax({start.y, end.y, left.y, right.y});
    return {x, y, farX - x, farY - y};
}

Vec2 Node::toWorld(Vec2 point) const
{
    return toStage()(point);
}

Rect Node::worldBox(const Rect& part) const
{
    const Vec2 a = toWorld(part.origin()), b = toWorld(part.origin() + Vec2{part.width, part.height});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

Vec2 Node::toLocal(Vec2 worldPoint) const
{
    const Transform whole = toStage();
    // A scale of 0 here or further up leaves nothing to invert.
    return whole.invertible() ? whole.inverse()(worldPoint) : NOWHERE;
}

bool Node::contains(const Touch& touch) const
{
    return Rect{0, 0, contentSize.width, contentSize.height}.contains(toLocal(touch.at));
}

bool isTouchInNode(const Touch& touch, const Node* node)
{
    return node && node->contains(touch);
}

float scaleToWidth(const Node* node, float width)
{
    // Measured against the unscaled width, so the result replaces the node's scale: 50 to 200
    // gives 4. The node mustn't be null.
    return node->width() > 0 ? width / node->width() : 1;
}
