#pragma once

#include "engine/scene/Menu.h"

#include <utility>
#include <vector>

// What a finger came down on: a button, a row of a list, or a node that listens for itself. The second half of a double
// click is meant for what took the first one, not for what has come there since.
class TouchTarget
{
public:
    // Those that listened there were asked, the front-most first, until one took the touch; null: none did.
    TouchTarget(const Touch& touch, const std::vector<Ref<TouchListener>>& asked, const TouchListener* taker);

    // Whether the next finger came for this, too, though it may have been made anew, or for what lay beside it.
    bool isMeantBy(const TouchTarget& next) const;

private:
    void addButtons(const Menu& menu);

    Vec2 at;
    Weak<Node> node;
    Weak<Node> pane; // what it lies in
    int tag = NO_TAG;
    std::vector<std::pair<Weak<Node>, Rect>> beside; // the buttons in front of it, and where they lay
};
