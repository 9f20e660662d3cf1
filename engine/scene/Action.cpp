#include "engine/scene/Action.h"

#include "engine/scene/ActionRunner.h"
#include "engine/scene/Animation.h"
#include "engine/scene/Sprite.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <functional>
#include <limits>
#include <numbers>

namespace
{
constexpr float ENDLESS = std::numeric_limits<float>::infinity();
constexpr float SHORTEST_PASS = 0.001f; // of forever(); a shorter one takes a whole frame
constexpr double ROUNDING = 1e-5;       // what times added up tick by tick may be short of

// How far an action is (0 to 1), bent: eased ones run past their end.
struct Easing
{
    float (*bend)(float done, float period) = nullptr;
    float period = 0;

    float operator()(float done) const { return bend ? bend(done, period) : done; }
};

float backOutCurve(float done, float)
{
    constexpr float OVERSHOOT = 1.70158f;
    const float left = done - 1;
    return left * left * ((OVERSHOOT + 1) * left + OVERSHOOT) + 1;
}

float elasticOutCurve(float done, float period)
{
    return 1 + std::exp2(-10 * done) * std::sin((done - period / 4) * 2 * std::numbers::pi_v<float> / period);
}

// Exact at both ends.
template <class T> T between(T from, T to, float done)
{
    return from * (1 - done) + to * done;
}
}

struct Action::Kind
{
    virtual ~Kind() = default;
    virtual float seconds() const { return 0; }
    virtual std::unique_ptr<Run> start(Node* target) const = 0;
    virtual std::shared_ptr<const Kind> eased(Easing) const { return nullptr; } // null: has no course to bend

    static Action ease(const Action& action, Easing easing)
    {
        const auto eased = action.kind ? action.kind->eased(easing) : nullptr;
        return eased ? Action(eased) : action;
    }
};

namespace
{
using Run = Action::Run;
using Kind = Action::Kind;

// Happens at once.
struct InstantRun : Run
{
    InstantRun(const std::function<void(Node*)>& act, Node* target) : act(act), target(target) {}
    float step(float seconds) override
    {
        act(target);
        return seconds;
    }
    const std::function<void(Node*)>& act;
    Node* target;
};

struct Instant : Kind
{
    explicit Instant(std::function<void(Node*)> act) : act(std::move(act)) {}
    std::unique_ptr<Run> start(Node* target) const override { return std::make_unique<InstantRun>(act, target); }
    std::function<void(Node*)> act;
};

Action instant(std::function<void(Node*)> act)
{
    return Action(std::make_shared<Instant>(std::move(act)));
}

// Changes something little by little: `change` gets how far it is, at the end exactly 1.
template <class Change> struct GradualRun : Run
{
    GradualRun(double duration, Easing easing, Change change) : duration(duration), easing(easing), change(change) {}
    float step(float seconds) override
    {
        elapsed += seconds;
        if (elapsed < duration - ROUNDING)
        {
            change(easing(float(elapsed / duration)));
            return GOES_ON;
        }
        change(1);
        return float(std::max(0.0, elapsed - duration));
    }
    double duration;
    double elapsed = 0;
    Easing easing;
    Change change;
};

// `begin` looks at the node when the action starts and returns its `change`.
template <class Begin> struct Gradual : Kind
{
    Gradual(float duration, Begin begin) : duration(std::max(0.f, duration)), begin(begin) {}
    float seconds() const override { return duration; }
    std::unique_ptr<Run> start(Node* target) const override
    {
        return std::make_unique<GradualRun<decltype(begin(target))>>(duration, easing, begin(target));
    }
    std::shared_ptr<const Kind> eased(Easing with) const override
    {
        auto copy = std::make_shared<Gradual>(*this);
        copy->easing = with;
        return copy;
    }
    float duration;
    Begin begin;
    Easing easing;
};

template <class Begin> Action gradual(float seconds, Begin begin)
{
    return Action(std::make_shared<Gradual<Begin>>(seconds, begin));
}

// One hop is a parabola.
float hopHeight(float done, float height, int hops)
{
    const float inHop = std::fmod(done * hops, 1.f);
    return 4 * height * inHop * (1 - inHop);
}

struct SequenceRun : Run
{
    SequenceRun(const std::vector<Action>& steps, Node* target) : steps(steps), target(target) {}
    float step(float seconds) override
    {
        while (next < steps.size() && mayGoOn())
        {
            if (!current)
                current = steps[next].start(target);
            seconds = current->step(seconds);
            if (seconds < 0)
                return seconds;
            current = nullptr;
            ++next;
        }
        return next < steps.size() ? GOES_ON : seconds;
    }
    const std::vector<Action>& steps;
    Node* target;
    size_t next = 0;
    std::unique_ptr<Run> current;
};

struct Sequence : Kind
{
    explicit Sequence(std::vector<Action> steps) : steps(std::move(steps)) {}
    float seconds() const override
    {
        float sum = 0;
        for (const Action& step : steps)
            sum += step.seconds();
        return sum;
    }
    std::unique_ptr<Run> start(Node* target) const override { return std::make_unique<SequenceRun>(steps, target); }
    std::vector<Action> steps;
};

struct TogetherRun : Run
{
    TogetherRun(const std::vector<Action>& actions, Node* target)
    {
        for (const Action& part : actions)
            parts.push_back(part.start(target));
    }
    float step(float seconds) override
    {
        float unused = seconds;
        bool allDone = true;
        for (std::unique_ptr<Run>& part : parts)
        {
            if (!part)
                continue;
            const float rest = mayGoOn() ? part->step(seconds) : GOES_ON;
            if (rest >= 0)
                part = nullptr;
            allDone = allDone && rest >= 0;
            unused = std::min(unused, rest);
        }
        return allDone ? unused : GOES_ON;
    }
    std::vector<std::unique_ptr<Run>> parts; // null when done
};

struct Together : Kind
{
    explicit Together(std::vector<Action> parts) : parts(std::move(parts)) {}
    float seconds() const override
    {
        float longest = 0;
        for (const Action& part : parts)
            longest = std::max(longest, part.seconds());
        return longest;
    }
    std::unique_ptr<Run> start(Node* target) const override { return std::make_unique<TogetherRun>(parts, target); }
    std::vector<Action> parts;
};

constexpr int FOREVER = -1;

struct RepeatRun : Run
{
    RepeatRun(int times, const Action& pass, Node* target) : left(times), pass(pass), target(target) {}
    float step(float seconds) override
    {
        while (left != 0 && mayGoOn())
        {
            if (!current)
                current = pass.start(target);
            seconds = current->step(seconds);
            if (seconds < 0)
                return seconds;
            current = nullptr;
            if (left != FOREVER)
                --left;
            else if (pass.seconds() < SHORTEST_PASS)
                return GOES_ON;
        }
        return left != 0 ? GOES_ON : seconds;
    }
    int left;
    const Action& pass;
    Node* target;
    std::unique_ptr<Run> current;
};

struct Repeat : Kind
{
    Repeat(int times, Action pass) : times(times), pass(std::move(pass)) {}
    float seconds() const override { return times == FOREVER ? ENDLESS : times == 0 ? 0 : pass.seconds() * times; }
    std::unique_ptr<Run> start(Node* target) const override { return std::make_unique<RepeatRun>(times, pass, target); }
    int times;
    Action pass;
};

// Afterwards a sprite shows again what it showed before.
struct RestoringRun : Run
{
    RestoringRun(const Action& action, Sprite* sprite)
        : sprite(sprite), before(sprite->picture()), inner(action.start(sprite))
    {
    }
    float step(float seconds) override
    {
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
        if (auto* sprite = dynamic_cast<Sprite*>(target))
            return std::make_unique<RestoringRun>(action, sprite);
        return action.start(target);
    }
    Action action;
};

// Shows each picture for the same time.
Action showAll(float seconds, std::vector<Picture> pictures)
{
    const auto frames = std::make_shared<const std::vector<Picture>>(std::move(pictures));
    return gradual(seconds, [frames](Node* node) {
        return [sprite = dynamic_cast<Sprite*>(node), &frames = *frames, shown = -1](float done) mutable {
            const int last = int(frames.size()) - 1;
            const int frame = std::min(last, int(done * frames.size() + ROUNDING));
            if (sprite && frame != shown)
                sprite->setPicture(frames[frame]);
            shown = frame;
        };
    });
}
}

Action::Action(std::initializer_list<Action> steps) : Action(sequence(steps)) {}

float Action::seconds() const
{
    return kind ? kind->seconds() : 0;
}

std::unique_ptr<Action::Run> Action::start(Node* target) const
{
    static const Sequence nothing{{}};
    return (kind ? *kind : nothing).start(target);
}

Action delay(float seconds)
{
    return gradual(seconds, [](Node*) { return [](float) {}; });
}

Action callBack(Callback<void()> callback)
{
    return instant([callback = std::move(callback)](Node*) { callback(); });
}

Action sequence(std::vector<Action> steps)
{
    return Action(std::make_shared<Sequence>(std::move(steps)));
}

Action together(std::vector<Action> parts)
{
    return Action(std::make_shared<Together>(std::move(parts)));
}

Action repeat(int times, Action action)
{
    return Action(std::make_shared<Repeat>(std::max(0, times), std::move(action)));
}

Action forever(Action action)
{
    return Action(std::make_shared<Repeat>(FOREVER, std::move(action)));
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
        const float way = std::remainder(degrees - node->rotation(), 360.f);
        return [=](float done) { node->setRotation(between(degrees - way, degrees, done)); };
    });
}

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
    const bool endless = animation.loops == UINT_MAX;
    const Action all = endless ? forever(pass) : repeat(int(std::min(animation.loops, unsigned(INT_MAX))), pass);
    return animation.restoreFirst ? Action(std::make_shared<Restoring>(all)) : all;
}

Action backOut(Action action)
{
    return Kind::ease(action, {backOutCurve});
}

Action elasticOut(Action action, float period)
{
    return Kind::ease(action, {elasticOutCurve, period});
}
