/*
 * Records what one finger came down on, so that a later touch can be compared with it. The
 * constructor walks the asked listeners from the front, notes the menu buttons it passes, then
 * narrows the taker down to a list row or a pressed button.
 */
#include "engine/scene/TouchTarget.h"

#include "engine/scene/ScrollView.h"

#include <algorithm>

TouchTarget::TouchTarget(const Touch& touch, const std::vector<Ref<TouchListener>>& asked, const TouchListener* taker)
    : at(touch.at)
{
    for (const Ref<TouchListener>& listener : asked)
    {
        if (const auto* menu = dynamic_cast<Menu*>(listener->node()))
            addButtons(*menu);
        // Tested after the buttons are added, so a menu that took the touch has its own noted too.
        if (listener == taker)
            break;
    }

    node = taker ? taker->node() : nullptr;
    if (!node)
        return;
    pane = node->parent();
    if (const auto* list = dynamic_cast<ScrollView*>(node.get()))
    {
        node = list->rowAt(touch);
        return; // without its tag: rows may be numbered, and the next one comes up under the same
    }
    if (const auto* menu = dynamic_cast<Menu*>(node.get()); menu && menu->pressedItem())
        node = menu->pressedItem();
    // The pane is still the menu's parent, not the menu, so a button in a rebuilt menu can match.
    tag = node->tag();
}

void TouchTarget::addButtons(const Menu& menu)
{
    for (const Ref<Node>& child : menu.children())
    {
        const Vec2 corner = child->toWorld({}), end = child->toWorld({child->width(), child->height()});
        if (menu.takes(dynamic_cast<MenuItem*>(child.get()), (corner + end) * 0.5f))
            beside.emplace_back(child, Rect{corner.x, corner.y, end.x - corner.x, end.y - corner.y});
    }
}

bool TouchTarget::isMeantBy(const TouchTarget& next) const
{
    const bool isMadeAnew = next.pane == pane && next.tag == tag && tag != NO_TAG;
    return next.node == node || isMadeAnew || std::ranges::any_of(beside, [&](const auto& button) {
               return button.first == next.node && button.second.contains(next.at);
           });
}
