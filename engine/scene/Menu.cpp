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
    return true;
}

void MenuItem::setEnabled(bool enabled)
{
    on = enabled;
    looksDisabled = !enabled;
    show();
}

void MenuItem::setSelected(bool selected)
{
    looksSelected = selected;
    looksDisabled = false;
    show();
}

void MenuItem::hold(bool held)
{
    this->held = held;
    show();
}

void MenuItem::press()
{
    const Ref<MenuItem> alive = this;
    if (on)
        callback(this);
}

void MenuItem::setNormalNode(Node* node)
{
    replace(normal, node);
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
        node->setPosition({0, 0});
        node->setPosition(node->box().origin() * -1);
        add(node);
    }
    show();
}

void MenuItem::show()
{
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
    onTouch({
        .began = [this](const Touch& touch) { return began(touch); },
        .moved = [this](const Touch& touch) { moved(touch); },
        .ended = [this](const Touch& touch) { ended(touch); },
        .cancelled = [this](const Touch&) { letGo(); },
    });
    return true;
}

bool Menu::takes(const MenuItem* item, Vec2 worldPoint) const
{
    return on && item && item->parent() == this && item->enabled() && item->contains({.at = worldPoint}) &&
           Stagehand::reachable(*item, worldPoint);
}

MenuItem* Menu::itemAt(Vec2 worldPoint) const
{
    const std::vector<Ref<Node>> items = children();
    for (auto at = items.rbegin(); at != items.rend(); ++at)
        if (auto* item = dynamic_cast<MenuItem*>(at->get()); takes(item, worldPoint))
            return item;
    return nullptr;
}

bool Menu::began(const Touch& touch)
{
    pressed = itemAt(touch.at);
    if (pressed)
        pressed->hold(true);
    return pressed;
}

void Menu::moved(const Touch& touch)
{
    if (pressed)
        pressed->hold(takes(pressed, touch.at));
}

void Menu::ended(const Touch& touch)
{
    const Ref<MenuItem> item = letGo();
    if (takes(item, touch.at))
        item->press();
}

MenuItem* Menu::letGo()
{
    MenuItem* item = std::exchange(pressed, nullptr);
    if (item)
        item->hold(false);
    return item;
}
