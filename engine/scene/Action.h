#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

#include <initializer_list>
#include <memory>
#include <vector>

class Node;
class Animation;

// What a node does over time: node->run({delay(2), fadeOut(0.3f), removeSelf()}).
// An Action is a description without a state: copy it, keep it, run it on as many nodes as you like.
class Action
{
public:
    // One run of an action on one node. step() takes the seconds that passed and returns what it did not use,
    // or a negative number while it goes on.
    class Run;
    struct Kind;

    Action() = default;                          // does nothing, takes no time
    Action(std::initializer_list<Action> steps); // one after the other
    explicit Action(std::shared_ptr<const Kind> kind) : kind(std::move(kind)) {}

    float seconds() const; // infinite for forever()
    std::unique_ptr<Run> start(Node* target) const;

private:
    std::shared_ptr<const Kind> kind;
};

Action delay(float seconds);
Action callBack(Callback<void()> callback);
template <class Owner, class Function> Action call(Owner* owner, Function f)
{
    return callBack({owner, std::move(f)});
}

Action sequence(std::vector<Action> steps);
Action together(std::vector<Action> parts); // as long as its longest part
Action repeat(int times, Action action);
Action forever(Action action); // a pass without length takes one frame

Action moveTo(float seconds, Vec2 place);
Action moveBy(float seconds, Vec2 way);
Action jumpBy(float seconds, Vec2 way, float height, int jumps = 1);
Action jumpTo(float seconds, Vec2 place, float height, int jumps = 1);
Action scaleTo(float seconds, float scale);
Action scaleTo(float seconds, float scaleX, float scaleY);
Action rotateTo(float seconds, float degrees); // clockwise, the shorter way round
Action rotateBy(float seconds, float degrees);
Action fadeIn(float seconds);
Action fadeOut(float seconds);
Action fadeTo(float seconds, int opacity);
Action appear(); // visible, hidden
Action vanish();
Action removeSelf();
Action animate(const Animation& animation); // on a sprite

// For a single move, jump, scale, rotation or fade.
Action backOut(Action action); // runs past its end and comes back
Action elasticOut(Action action, float period = 0.3f);
