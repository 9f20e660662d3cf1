/*
 * Searches the running scene for nodes that fit a condition and picks the front-most of them. The
 * searches by text and by tag build on the general one, which walks the tree anew on each call, so
 * a result holds only as long as the scene keeps that node.
 */
#include "local/tour/Sight.h"

#include "engine/scene/Layer.h"
#include "engine/scene/Stagehand.h"
#include "engine/system/Director.h"

#include <algorithm>

namespace
{
// An invisible node ends the walk for its whole branch, so a visible child of a hidden parent
// isn't found.
void collect(Node* node, const Sight::Wanted& wanted, std::vector<Node*>& found)
{
    if (!node || !node->visible())
        return;
    if (wanted(*node))
        found.push_back(node);
    for (const Ref<Node>& child : node->children())
        collect(child, wanted, found);
}

std::vector<Node*> findAll(const Sight::Wanted& wanted)
{
    std::vector<Node*> found;
    collect(Director::scene(), wanted, found);
    return found;
}

const std::string& textOf(const Node& node)
{
    // A static string, because the function returns a reference that has to outlive the call.
    static const std::string none;
    const auto* label = dynamic_cast<const Label*>(&node);
    return label ? label->text() : none;
}
}

Node* Sight::find(const Wanted& wanted)
{
    const std::vector<Node*> found = findAll(wanted);
    // With inFront as the order, the smallest element is the one in front of the others. An empty
    // list gives end(), and so null.
    const auto front = std::ranges::min_element(found, [](Node* a, Node* b) { return Stagehand::inFront(*a, *b); });
    return front == found.end() ? nullptr : *front;
}

Label* Sight::find(const std::string& text)
{
    // An exact match wins even if a longer text lies further in front: "5000" is preferred to
    // "15000".
    Node* found = find([&](const Node& node) { return textOf(node) == text; });
    if (!found)
        found = find([&](const Node& node) { return textOf(node).find(text) != std::string::npos; });
    return dynamic_cast<Label*>(found);
}

Node* Sight::find(int tag)
{
    return find([tag](const Node& node) { return node.tag() == tag; });
}

std::string Sight::texts()
{
    std::string all;
    for (const Node* label : findAll([](const Node& node) { return !textOf(node).empty(); }))
        all += "\n  " + textOf(*label);
    return all.empty() ? "\n  no text at all" : all;
}

bool Sight::reachable(const Node& node)
{
    const Vec2 middle = node.toWorld(node.size().center());
    const Size window = Director::windowSize();
    return node.onStage() && Rect{0, 0, window.width, window.height}.contains(middle) &&
           Stagehand::reachable(node, middle);
}
