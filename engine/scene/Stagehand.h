#pragma once

#include "engine/scene/Node.h"

class TextField;

// What the parts of the engine need of the stage beyond what a screen may do. The game has no use for it.
class Stagehand
{
public:
    // Whether something may happen to the node now: it is on stage, and no scene that was asked for is about to take
    // its place. To be asked before each step of a timer, an action or a skeleton.
    static bool awake(const Node& node) { return node.staged && (!sceneIsChanging || isOutsideScenes(node)); }

    // One thing that happens: a touch, a key, a reply, a tick. A scene that was asked for in it takes over at its end.
    struct Event
    {
        Event();
        ~Event();
    };

    // --- For scroll views
    // The listener also gets the touches that something under its node claims and swallows (a button in a list).
    static void overhear(TouchListener* listener);
    // It scrolls, so it was no tap: the button that is pressed under the node lets go without its callback.
    static void cancelPress(const Node* under);

    // --- For text fields: the one that has the keyboard, or null
    static TextField* field();
    static void setField(TextField* field);

    // --- For nodes that keep others beside their children (masks): to be called from entered() and left()
    static void enter(Node& node);
    static void leave(Node& node);

    // --- For whoever goes by the order on the stage
    static bool inFront(const Node& a, const Node& b);                                    // a is drawn after b
    static bool isUnder(const Node& node, const Node& top) { return node.isUnder(&top); } // or is that node
    // Visible with all that it lies in, and each of them lets a touch there through.
    static bool reachable(const Node& node, Vec2 worldPoint);

private:
    friend class Director;
    friend class Input;
    static bool isOutsideScenes(const Node& node);
    static const std::function<void(int key)>& keyHandler(const Node& node);

    static inline bool sceneIsChanging = false;
};
