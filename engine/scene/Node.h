#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/draw/Transform.h"
#include "engine/scene/Action.h"
#include "engine/scene/Touch.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

class Canvas;
class Timeline;

constexpr int NO_TAG = -1;

// A point that may be left out.
struct MaybePoint : std::optional<Vec2>
{
    using std::optional<Vec2>::optional;
    MaybePoint(float x, float y) : optional(Vec2{x, y}) {}
};

// Everything about a child that is settled when it is added, by name: add(sprite, {.at = {10, 20}, .tag = HEAD}).
// What is left out stays as the child has it.
struct Place
{
    MaybePoint at = {};
    MaybePoint anchor = {};
    std::optional<int> tag = {};
    std::optional<int> z = {};
    std::optional<float> scale = {};
    std::optional<bool> visible = {};
    std::string name = {};
};

// One thing on the stage: a place, a size, children, and what it does by itself. It draws nothing.
//
// A node may remove itself, its parent or its whole scene inside any of its own callbacks and go on running;
// after that callback nothing more happens to what was removed. Timers and actions wait while a node is not on
// stage, and end with it.
class Node : public Object
{
public:
    static Node* create() { return make<Node>(); }
    static Node* create(Size size);
    Node();
    ~Node() override;
    virtual bool init() { return true; }

    // --- Children: ordered by z, then by arrival
    template <class T> T* add(T* child, const Place& place = {})
    {
        addChild(child, place);
        return child;
    }
    Node* child(int tag) const; // the first in order, or null
    Node* child(std::string_view name) const;
    template <class T> T* child(int tag) const { return dynamic_cast<T*>(child(tag)); }
    template <class T> T* child(std::string_view name) const { return dynamic_cast<T*>(child(name)); }
    std::vector<Ref<Node>> children() const; // a copy: safe to walk whatever happens
    int childCount() const { return int(nodes.size()); }
    Node* parent() const { return up; }
    void remove(int tag);
    void removeChildren();
    void removeFromParent();
    void detach(); // the same, but its actions and timers go on when it is added again
    bool onStage() const { return staged; }

    // --- Place and looks
    int tag() const { return tagNumber; }
    void setTag(int tag) { tagNumber = tag; }
    const std::string& name() const;
    void setName(const std::string& name);
    int z() const { return order; }
    void setZ(int z);
    // Above all with less, with everything under the node; 0: as the tree says.
    float globalZ() const { return globalOrder; }
    void setGlobalZ(float z) { globalOrder = z; }

    Vec2 position() const { return place; }
    void setPosition(Vec2 position);
    float x() const { return place.x; }
    float y() const { return place.y; }
    void setX(float x) { setPosition({x, place.y}); }
    void setY(float y) { setPosition({place.x, y}); }
    Vec2 anchor() const { return anchorPoint; }
    void setAnchor(Vec2 anchor);
    Size size() const { return contentSize; }
    virtual void setSize(Size size);
    float width() const { return contentSize.width; }
    float height() const { return contentSize.height; }
    float scaleX() const { return scaling.x; }
    float scaleY() const { return scaling.y; }
    float scale() const { return scaling.x; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);           // negative mirrors about the anchor
    float rotation() const { return degrees; } // clockwise
    void setRotation(float degrees);
    bool visible() const { return shown && !covered; }
    void setVisible(bool visible) { shown = visible; }
    void setCovered(bool covered) { this->covered = covered; } // hidden, whatever setVisible says meanwhile
    int opacity() const { return opaque; }                     // 0 to 255
    void setOpacity(int opacity);
    void setPassesOpacity(bool passes) { passesOpacity = passes; } // to its children; off at first
    bool gray() const { return grayed; }
    void setGray(bool gray) { grayed = gray; } // the node alone, not its children

    // --- Spaces
    Rect box() const; // in the parent's space, scale and rotation included
    Vec2 toWorld(Vec2 point) const;
    Rect worldBox(const Rect& part) const; // upright, though the node may be mirrored
    Vec2 toLocal(Vec2 worldPoint) const;
    bool contains(const Touch& touch) const; // within the node's size

    // --- Over time
    void run(Action action, int tag = NO_TAG); // several at once; in the order they were started
    void run(std::initializer_list<Action> steps, int tag = NO_TAG) { run(Action(steps), tag); }
    void stopActions();
    void stopAction(int tag);
    int actionCount() const;
    void setTimeline(Timeline* timeline); // its actions follow that clock instead of the common one

    // Timers fire on the tick nearest their time, also while the node is hidden. Setting one again under the
    // same name replaces it. The function gets the seconds since its last call.
    using Tick = std::function<void(float)>;
    void everyFrame(std::string name, Tick tick);
    void every(float seconds, std::string name, Tick tick);
    void once(float seconds, std::string name, Tick tick);
    void stopTimer(std::string_view name);
    void stopTimers();

    // --- Input
    TouchListener* onTouch(TouchHandlers handlers);
    void removeTouch(TouchListener* listener);
    void onKeyReleased(std::function<void(int key)> handler); // only the front-most node that has one gets the key

protected:
    virtual void entered() {}              // now on stage, its children too
    virtual void left() {}                 // no longer
    virtual void draw(Canvas&) {}          // its own picture, in its own space; children follow by themselves
    virtual void drawTree(Canvas& canvas); // in its own space; for nodes that change how their children are drawn
    // Whether a touch there reaches what lies under this node: not outside a scroll view's window.
    virtual bool letsTouchThrough(Vec2 /*worldPoint*/) const { return true; }
    void placeByCorner() { cornerPlaced = true; } // its lower left corner stands at its position, whatever its anchor

private:
    friend class Canvas;
    friend class Director;
    friend class Stagehand; // the engine's own side of a node: timers, actions, input, drawing order
    void addChild(Node* child, const Place& place);
    void apply(const Place& settled);
    void insert(Ref<Node> child);
    Ref<Node> takeOut(const Node* child);
    bool before(const Node& sibling) const;
    bool isUnder(const Node* node) const; // or is that node
    void endAll();                        // timers and actions, with everything under it
    const Transform& toParent() const;    // cached until the node moves
    Transform toStage() const;
    void startTimer(std::string name, Tick tick, double period, bool once);
    struct Extras; // what few nodes have: a name, timers, listeners
    Extras& extras();

    std::vector<Ref<Node>> nodes;
    Node* up = nullptr;
    std::unique_ptr<Extras> more;
    int tagNumber = NO_TAG;
    int order = 0;
    unsigned arrival = 0;
    float globalOrder = 0;
    Vec2 place;
    Vec2 anchorPoint;
    Vec2 scaling{1, 1};
    Size contentSize;
    float degrees = 0;
    uint8_t opaque = 255;
    bool shown = true;
    bool covered = false;
    bool passesOpacity = false;
    bool grayed = false;
    bool staged = false;
    bool cornerPlaced = false;
    mutable bool transformStale = true;
    mutable Transform local;
};

// Whether the touch lies within the node's size, edges included. False for no node.
bool isTouchInNode(const Touch& touch, const Node* node);

float scaleToWidth(const Node* node, float width); // for something of that width; 1 for a picture that is missing
