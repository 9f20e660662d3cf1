// What a node can do: move, grow, turn, fade, show pictures.
#include "engine/scene/ActionKinds.h"
#include "engine/scene/Animation.h"
#include "engine/scene/Sprite.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <numbers>

namespace
{
using Run = Action::Run;
using Kind = Action::Kind;

// Starts at 0 and ends at 1 but passes it on the way: at done 0.5, left is -0.5 and the result
// about 1.088. The second parameter is unused and only gives it the same signature as
// elasticOutCurve.
float backOutCurve(float done, float)
{
    constexpr float OVERSHOOT = 1.70158f;
    const float left = done - 1;
    return left * left * ((OVERSHOOT + 1) * left + OVERSHOOT) + 1;
}

// At done 0 the sine is -1, so the result is 0. The swings around 1 halve with each tenth of the
// way. The period must not be 0, as it is divided by.
float elasticOutCurve(float done, float period)
{
    return 1 + std::exp2(-10 * done) * std::sin((done - period / 4) * 2 * std::numbers::pi_v<float> / period);
}

// Exact at both ends.
template <class T> T between(T from, T to, float done)
{
    // The shorter from + (to - from) * done could miss the end by a rounding error.
    return from * (1 - done) + to * done;
}

// One hop is a parabola.
float hopHeight(float done, float height, int hops)
{
    // With 2 hops of height 50, done 0.25 is the middle of the first: inHop is 0.5 and the result
    // 50. At done 1 inHop is 0 again, so the last hop ends on the ground.
    const float inHop = std::fmod(done * hops, 1.f);
    return 4 * height * inHop * (1 - inHop);
}

// Afterwards a sprite shows again what it showed before.
struct RestoringRun : Run
{
    // Members are initialised in the order of their declaration, so before must stay ahead of
    // inner: the picture is kept before the inner run can change it.
    RestoringRun(const Action& action, Sprite* sprite)
        : sprite(sprite), before(sprite->picture()), inner(action.start(sprite))
    {
    }
    float step(float seconds) override
    {
        // A negative result means that the inner run goes on. From 0 up it is over, and the result
        // is passed on unchanged after the picture is back.
        const float rest = inner->step(seconds);
        if (rest >= 0)
            sprite->setPicture(before);
        return rest;
    }
    Sprite* sprite;
    Picture before;
    std::unique_ptr<Run> inner;
};

struct Restoring : Kind
{
    explicit Restoring(Action action) : action(std::move(action)) {}
    float seconds() const override { return action.seconds(); }
    std::unique_ptr<Run> start(Node* target) const override
    {
        // Only a sprite has a picture to bring back; any other node runs the plain action.
        if (auto* sprite = dynamic_cast<Sprite*>(target))
            return std::make_unique<RestoringRun>(action, sprite);
        return action.start(target);
    }
    Action action;
};

// Shows each picture for the same time.
Action showAll(float seconds, std::vector<Picture> pictures)
{
    // Copies of the action share this one list. A run holds only a reference to it, so the outer
    // function, which owns the list, has to outlive the run.
    const auto frames = std::make_shared<const std::vector<Picture>>(std::move(pictures));
    return gradual(seconds, [frames](Node* node) {
        return [sprite = dynamic_cast<Sprite*>(node), &frames = *frames, shown = -1](float done) mutable {
            const int last = int(frames.size()) - 1;
            // Of 4 pictures, done 0.5 shows number 2. At done 1 the product is 4, which is cut to
            // the last index, 3. ROUNDING lifts a product that falls just short of a whole number.
            const int frame = std::min(last, int(done * frames.size() + ROUNDING));
            if (sprite && frame != shown)
                sprite->setPicture(frames[frame]);
            shown = frame;
        };
    });
}
}

Action moveTo(float seconds, Vec2 place)
{
    return jumpTo(seconds, place, 0);
}

Action moveBy(float seconds, Vec2 way)
{
    return jumpBy(seconds, way, 0);
}

Action jumpBy(float seconds, Vec2 way, float height, int jumps)
{
    return gradual(seconds, [=](Node* node) {
        // What else moves the node meanwhile adds to it.
        return [=, start = node->position(), last = node->position()](float done) mutable {
            // If the node was left at 50 and something else has moved it to 57, start shifts by 7,
            // and so does the end of the way.
            start += node->position() - last;
            last = start + way * done + Vec2{0, hopHeight(done, height, jumps)};
            node->setPosition(last);
        };
    });
}

Action jumpTo(float seconds, Vec2 place, float height, int jumps)
{
    return gradual(seconds, [=](Node* node) {
        return [=, start = node->position()](float done) {
            // Unlike jumpBy this sets the place outright, so other moves of the node meanwhile are
            // overwritten.
            node->setPosition(between(start, place, done) + Vec2{0, hopHeight(done, height, jumps)});
        };
    });
}

Action scaleTo(float seconds, float scale)
{
    return scaleTo(seconds, scale, scale);
}

Action scaleTo(float seconds, float scaleX, float scaleY)
{
    return gradual(seconds, [=](Node* node) {
        return [=, startX = node->scaleX(), startY = node->scaleY()](float done) {
            node->setScale(between(startX, scaleX, done), between(startY, scaleY, done));
        };
    });
}

Action rotateTo(float seconds, float degrees)
{
    return gradual(seconds, [=](Node* node) {
        // The shorter way round, from -180 to 180. Going from 350 to 10 gives 20, so the node
        // turns from -10, the same angle as 350, up to 10.
        const float way = std::remainder(degrees - node->rotation(), 360.f);
        return [=](float done) { node->setRotation(between(degrees - way, degrees, done)); };
    });
}

// Takes the degrees as they are: 720 makes two full turns.
Action rotateBy(float seconds, float degrees)
{
    return gradual(seconds, [=](Node* node) {
        const float start = std::fmod(node->rotation(), 360.f); // stays exact however long it turns
        return [=](float done) { node->setRotation(start + degrees * done); };
    });
}

Action fadeIn(float seconds)
{
    return fadeTo(seconds, 255);
}

Action fadeOut(float seconds)
{
    return fadeTo(seconds, 0);
}

Action fadeTo(float seconds, int opacity)
{
    return gradual(seconds, [=](Node* node) {
        return [=, start = float(node->opacity())](float done) {
            const float now = between(start, float(opacity), done);
            // An eased fade can overshoot: from 0 to 255 with backOut it would reach about 277
            // half way.
            node->setOpacity(int(std::lround(std::clamp(now, 0.f, 255.f))));
        };
    });
}

Action appear()
{
    return instant([](Node* node) { node->setVisible(true); });
}

Action vanish()
{
    return instant([](Node* node) { node->setVisible(false); });
}

Action removeSelf()
{
    return instant([](Node* node) { node->removeFromParent(); });
}

Action animate(const Animation& animation)
{
    if (animation.frames.empty())
        return {};
    std::vector<Picture> pictures;
    for (const std::string& frame : animation.frames)
        pictures.push_back(Picture::find(frame));

    const Action pass = showAll(animation.secondsPerFrame * animation.frames.size(), std::move(pictures));
    // UINT_MAX stands for endless. Other counts are capped at INT_MAX, because repeat gets an int.
    const bool endless = animation.loops == UINT_MAX;
    const Action all = endless ? forever(pass) : repeat(int(std::min(animation.loops, unsigned(INT_MAX))), pass);
    // Wraps all the passes together, so the first picture comes back once, after the last pass,
    // and not between them.
    return animation.restoreFirst ? Action(std::make_shared<Restoring>(all)) : all;
}

Action backOut(Action action)
{
    return Kind::ease(action, {backOutCurve});
}

// The period is the share of the action that one full swing takes: 0.25 makes four swings.
Action elasticOut(Action action, float period)
{
    return Kind::ease(action, {elasticOutCurve, period});
}
