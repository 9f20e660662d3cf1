/*
 * Lets one touch lift, move and drop a node, with the choice and the verdict left to the functions
 * passed in. A child node of the place takes the touch events and remembers what is in hand, with
 * its old position and z. Lifting and cancelling both end in letGo, which puts z back and clears
 * the hand. A touch that picks nothing isn't claimed.
 */
#include "ui/Carry.h"

namespace
{
constexpr int CARRIED_Z = 100;

// Listens in front of the screen's own touch handler.
class Carrier : public Node
{
public:
    std::function<Node*(const Touch&)> pick;
    std::function<bool(Node*, const Touch&)> drop;
    std::function<void(Node*, const Touch&)> over;

    bool init() override
    {
        onTouch({
            .began = [this](const Touch& touch) { return lift(touch); },
            .moved = [this](const Touch& touch) { move(touch); },
            .ended = [this](const Touch& touch) { letGo(touch, isFree()); },
            .cancelled = [this](const Touch& touch) { letGo(touch, false); },
        });
        return true;
    }

private:
    // Asked again when the finger lifts: if the buttons went off in between, the node goes home
    // without drop being called.
    bool isFree() const { return screenOf(this)->buttonsEnabled; }

    bool lift(const Touch& touch)
    {
        carried = isFree() ? pick(touch) : nullptr;
        if (!carried)
            return false;
        home = carried->position();
        homeZ = carried->z();
        carried->setZ(CARRIED_Z);
        return true;
    }

    void move(const Touch& touch)
    {
        if (!carried || !carried->parent())
            return;
        const Node* space = carried->parent();
        // Adds the finger's step in the parent's own coordinates, so the node keeps its offset to
        // the finger even on a scaled or shifted parent.
        carried->setPosition(carried->position() + space->toLocal(touch.at) - space->toLocal(touch.previous));
        if (over)
            over(carried, touch);
    }

    void letGo(const Touch& touch, bool mayDrop)
    {
        // The hand is emptied before drop and over run, and the Ref keeps the node alive should
        // drop take it off its parent.
        const Ref<Node> thing = std::exchange(carried, nullptr).get();
        if (!thing)
            return;
        thing->setZ(homeZ);
        if (!mayDrop || !drop(thing, touch))
            thing->setPosition(home);
        if (over)
            over(nullptr, touch);
    }

    Weak<Node> carried;
    Vec2 home;
    int homeZ = 0;
};
}

void carryWithFinger(Node* place, std::function<Node*(const Touch&)> pick,
                     std::function<bool(Node*, const Touch&)> drop, std::function<void(Node*, const Touch&)> over)
{
    // The listener reads these functions only when a touch comes, so they can be filled in after
    // the node is made.
    auto* carrier = place->add(make<Carrier>());
    carrier->pick = std::move(pick);
    carrier->drop = std::move(drop);
    carrier->over = std::move(over);
}
