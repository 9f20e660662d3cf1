#pragma once

#include "engine/scene/Menu.h"
#include "engine/scene/ScrollView.h"

#include <vector>

// What a finger could have tapped when it came down: buttons, rows of lists, nodes that listen for themselves. The
// second half of a double click is meant for what lay there before the first one, not for what has come there since.
class TouchTargets
{
public:
    // Who listened there, the front-most first, and who of them took the touch.
    TouchTargets(Vec2 at, const std::vector<Ref<TouchListener>>& asked, const std::vector<Ref<TouchListener>>& claims);

    // Whether the same lay there before, though it may have been made anew.
    bool sameAt(Vec2 at, const TouchTargets& before) const;

private:
    struct Target
    {
        Weak<Node> node;
        Weak<Node> pane; // what it lies in
        int tag = NO_TAG;
        Rect area;           // on the stage
        bool missed = false; // lies somewhere beside the finger

        bool isSame(const Target& other) const;
    };
    void addButtons(const Menu& menu);
    void addRows(const ScrollView& list);

    std::vector<Target> targets; // the front-most first
};
