/*
 * A button holds up to three nodes as children, and show makes one of them visible, chosen from
 * flags that touches, setEnabled and setSelected change. A touch goes through hold while it lasts
 * and ends in press if it is lifted on the button. Menu adds only a common size here.
 */
#include "engine/scene/Menu.h"

#include "engine/scene/Stagehand.h"
#include "engine/system/Director.h"

MenuItem* MenuItem::create(Node* normal, Pressed pressed)
{
    return create(normal, nullptr, nullptr, std::move(pressed));
}

MenuItem* MenuItem::create(Node* normal, Node* selected, Pressed pressed)
{
    return create(normal, selected, nullptr, std::move(pressed));
}

MenuItem* MenuItem::create(Node* normal, Node* selected, Node* disabled, Pressed pressed)
{
    MenuItem* item = make<MenuItem>();
    item->setNormalNode(normal);
    item->setSelectedNode(selected);
    item->setDisabledNode(disabled);
    item->setPressed(std::move(pressed));
    return item;
}

bool MenuItem::init()
{
    setAnchor(CENTER);
    // The answer of began decides whether the item claims the touch. Sliding off the item ends the
    // held look, and sliding back on brings it again.
    onTouch({
        .began = [this](const Touch& touch) { return hold(takes(touch.at)); },
        .moved = [this](const Touch& touch) { hold(takes(touch.at)); },
        .ended =
            [this](const Touch& touch) {
                // Must come before press, whose callback may remove the item.
                hold(false);
                if (takes(touch.at))
                    press();
            },
        .cancelled = [this](const Touch&) { hold(false); },
    });
    return true;
}

bool MenuItem::takes(Vec2 worldPoint) const
{
    return on && contains({.at = worldPoint}) && Stagehand::reachable(*this, worldPoint);
}

void MenuItem::setEnabled(bool enabled)
{
    on = enabled;
    looksDisabled = !enabled;
    show();
}

// Clears only the disabled look: an item that is off can look selected and still takes no touch.
void MenuItem::setSelected(bool selected)
{
    looksSelected = selected;
    looksDisabled = false;
    show();
}

bool MenuItem::hold(bool held)
{
    this->held = held;
    show();
    return held;
}

void MenuItem::press()
{
    // Keeps the item alive until the callback returns, even if that removes it from its parent.
    const Ref<MenuItem> alive = this;
    if (on)
        callback(this);
}

void MenuItem::setNormalNode(Node* node)
{
    replace(normal, node);
    // Without a normal node the item has no size.
    setSize(node ? node->box().size() : Size{});
}

void MenuItem::setSelectedNode(Node* node)
{
    replace(chosen, node);
}

void MenuItem::setDisabledNode(Node* node)
{
    replace(off, node);
}

// They share their lower left corner.
void MenuItem::replace(Ref<Node>& part, Node* node)
{
    if (part == node)
        return;
    if (part)
        part->removeFromParent();
    part = node;
    if (node)
    {
        // The box is measured with the node at (0, 0), where its origin shows how far the lower
        // left corner is off. A 40 by 20 node anchored at its centre has it at (-20, -10) and so
        // moves to (20, 10).
        node->setPosition({0, 0});
        node->setPosition(node->box().origin() * -1);
        add(node);
    }
    show();
}

void MenuItem::show()
{
    // The disabled look goes before selected and held. A look that has no node of its own falls
    // back to the normal one.
    const Node* wanted = looksDisabled ? off : looksSelected || held ? chosen : normal;
    if (!wanted)
        wanted = normal;
    for (Node* part : {normal.get(), chosen.get(), off.get()})
        if (part)
            part->setVisible(part == wanted);
}

bool Menu::init()
{
    setSize(Director::windowSize());
    return true;
}
