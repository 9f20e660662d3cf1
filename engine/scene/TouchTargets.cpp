/*
 * Lists what a finger could have hit, front-most first, and tells whether two such lists agree at
 * a point. Menus add their buttons, scroll views their rows, and other nodes one target that
 * covers the whole stage. The walk ends at the first listener other than a menu that both swallows
 * and claimed the touch.
 */
#include "engine/scene/TouchTargets.h"

#include <algorithm>

namespace
{
// From -1e6 to +1e6 both ways: the size is twice the distance to zero.
constexpr Rect EVERYWHERE{NOWHERE.x, NOWHERE.y, -2 * NOWHERE.x, -2 * NOWHERE.y};

Rect areaOf(const Node& node)
{
    return node.onStage({0, 0, node.width(), node.height()});
}

// Contains nothing if they have nothing in common.
Rect common(const Rect& a, const Rect& b)
{
    // Spans 0 to 100 and 150 to 200 give a width of 100 - 150 = -50.
    const Vec2 corner{std::max(a.x, b.x), std::max(a.y, b.y)};
    return {corner.x, corner.y, std::min(a.x + a.width, b.x + b.width) - corner.x,
            std::min(a.y + a.height, b.y + b.height) - corner.y};
}
}

TouchTargets::TouchTargets(Vec2 at, const std::vector<Ref<TouchListener>>& asked,
                           const std::vector<Ref<TouchListener>>& claims)
{
    for (const Ref<TouchListener>& listener : asked)
    {
        Node* node = listener->node();
        if (const auto* menu = dynamic_cast<Menu*>(node))
        {
            addButtons(*menu); // beside them may lie those of other menus
            continue;
        }
        // A swallowing node that was not hit is kept as missed; one that was hit but declined
        // leaves no target.
        const bool takes = listener->swallows() && std::ranges::find(claims, listener) != claims.end();
        if (const auto* list = dynamic_cast<ScrollView*>(node))
            addRows(*list);
        else if (node && listener->swallows() && (takes || !node->contains({.at = at})))
            targets.push_back({node, node->parent(), node->tag(), EVERYWHERE, !takes});
        if (takes)
            return;
    }
}

void TouchTargets::addButtons(const Menu& menu)
{
    const std::vector<Ref<Node>> items = menu.children();
    // Later children lie in front, so they come first in the list.
    for (auto item = items.rbegin(); item != items.rend(); ++item)
    {
        const Rect area = areaOf(**item);
        if (menu.takes(dynamic_cast<MenuItem*>(item->get()), area.origin() + area.size().center()))
            targets.push_back({*item, menu.parent(), (*item)->tag(), area});
    }
}

// Without their tags: they may be numbered, and the next one comes up under the same.
void TouchTargets::addRows(const ScrollView& list)
{
    for (const Ref<Node>& row : list.container()->children())
        targets.push_back({.node = row, .area = common(areaOf(*row), areaOf(list))});
}

bool TouchTargets::Target::isSame(const Target& other) const
{
    return node == other.node || (tag != NO_TAG && tag == other.tag && pane == other.pane);
}

bool TouchTargets::sameAt(Vec2 at, const TouchTargets& before) const
{
    const auto now = std::ranges::find_if(
        targets, [at](const Target& target) { return !target.missed && target.area.contains(at); });
    // Nothing is there now that could take the tap by mistake.
    if (now == targets.end())
        return true;
    // A target missed then counts only if it is the one found now; otherwise the search goes on
    // behind it.
    const auto then = std::ranges::find_if(before.targets, [&](const Target& target) {
        return target.area.contains(at) && (!target.missed || now->isSame(target));
    });
    return then != before.targets.end() && now->isSame(*then);
}
