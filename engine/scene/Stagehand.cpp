/*
 * Moves whole branches on and off the stage and answers questions about order and touch by
 * climbing the parent links. enter() and leave() walk down from a node and run its callbacks,
 * which may change the tree, so both check the links again at each child. inFront() compares the
 * global z first and the place in the tree only when that is equal.
 */
#include "engine/scene/Stagehand.h"

#include "engine/scene/Extras.h"
#include "engine/scene/Input.h"

// Parents are on stage before their children, and told after them.
void Stagehand::enter(Node& node)
{
    if (node.staged)
        return;
    // Keeps the node alive while children's callbacks run. One of them may take the node off the
    // stage again; then the remaining children are skipped and entered() is not called.
    const Ref<Node> alive = &node;
    node.staged = true;
    if (node.childCount() > 0)
        for (const Ref<Node>& child : node.children())
            if (node.staged && child->up == &node)
                enter(*child);
    if (node.staged)
        node.entered();
}

void Stagehand::leave(Node& node)
{
    if (!node.staged)
        return;
    const Ref<Node> alive = &node;
    node.staged = false;
    if (node.childCount() > 0)
        for (const Ref<Node>& child : node.children())
            if (child->up == &node)
                leave(*child);
    node.left();
}

namespace
{
int depth(const Node* node)
{
    int levels = 0;
    while ((node = node->parent()))
        ++levels;
    return levels;
}

// The nearest that was set, from the node upwards.
float globalZ(const Node* node)
{
    while (node && node->globalZ() == 0)
        node = node->parent();
    return node ? node->globalZ() : 0;
}
}

bool Stagehand::inFront(const Node& a, const Node& b)
{
    const float zOfA = globalZ(&a), zOfB = globalZ(&b);
    if (zOfA != zOfB)
        return zOfA > zOfB;

    // Up to where the two branches part.
    const int deeper = depth(&a) - depth(&b);
    // Swapped, so that a is the deeper one below; the depths differ, so the two are never the same
    // node here.
    if (deeper < 0)
        return !inFront(b, a);
    const Node *left = &a, *right = &b, *child = nullptr;
    for (int i = 0; i < deeper; ++i)
        child = std::exchange(left, left->up);
    // b is a itself, with child null, or an ancestor of a. Then child is the node just below b on
    // the way to a, and a negative order puts it behind b.
    if (left == right)
        return child && child->order >= 0;
    while (left->up != right->up)
    {
        left = left->up;
        right = right->up;
    }
    // Without a common root there is no order to go by; the addresses at least give a steady
    // answer.
    return left->up ? right->before(*left) : left > right;
}

bool Stagehand::reachable(const Node& node, Vec2 worldPoint)
{
    if (!node.visible())
        return false;
    for (const Node* above = node.up; above; above = above->up)
        if (!above->visible() || !above->letsTouchThrough(worldPoint))
            return false;
    return true;
}

const std::function<void(int key)>& Stagehand::keyHandler(const Node& node)
{
    return node.more->keyReleased;
}

void Node::onKeyReleased(std::function<void(int key)> handler)
{
    extras().keyReleased = std::move(handler);
    Input::addKeys(this);
}
