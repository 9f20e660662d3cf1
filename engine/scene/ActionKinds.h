#pragma once

#include "engine/scene/ActionRunner.h"

#include <algorithm>
#include <functional>

// What actions are made of: those that happen at once and those that take their time.

constexpr double ROUNDING = 1e-5; // what times added up tick by tick may be short of

// How far an action is (0 to 1), bent: eased ones run past their end.
struct Easing
{
    float (*bend)(float done, float period) = nullptr;
    float period = 0;

    float operator()(float done) const { return bend ? bend(done, period) : done; }
};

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

Action instant(std::function<void(Node*)> act);

// Changes something little by little: `change` gets how far it is, at the end exactly 1.
template <class Change> struct GradualRun : Action::Run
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
template <class Begin> struct Gradual : Action::Kind
{
    Gradual(float duration, Begin begin) : duration(std::max(0.f, duration)), begin(begin) {}
    float seconds() const override { return duration; }
    std::unique_ptr<Action::Run> start(Node* target) const override
    {
        return std::make_unique<GradualRun<decltype(begin(target))>>(duration, easing, begin(target));
    }
    std::shared_ptr<const Action::Kind> eased(Easing with) const override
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
