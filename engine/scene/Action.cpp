/*
 * Builds the actions that hold or order others, and those that happen at once. An Action points to
 * an unchanging Kind, whose start() makes a Run with the progress for one node. step() hands back
 * the seconds it did not use, so a chain loses no time between its parts. Runs may refer into
 * their Kind instead of copying it, so the Action has to outlive them. Before each part they ask
 * mayGoOn(), since a callback may have stopped them.
 */
#include "engine/scene/ActionKinds.h"

#include <limits>

namespace
{
using Run = Action::Run;
using Kind = Action::Kind;

constexpr float ENDLESS = std::numeric_limits<float>::infinity();
constexpr float SHORTEST_PASS = 0.001f; // of forever(); a shorter one takes a whole frame

// Happens at once.
struct InstantRun : Run
{
    InstantRun(const std::function<void(Node*)>& act, Node* target) : act(act), target(target) {}
    float step(float seconds) override
    {
        act(target);
        // No time used: the next step of a sequence gets all of it in the same tick.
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

// With delay(0.1f), callBack(f), delay(1) and a step of 0.15, the first delay returns 0.05, the
// callback passes it on, and the second delay begins with 0.05 already elapsed.
struct SequenceRun : Run
{
    SequenceRun(const std::vector<Action>& steps, Node* target) : steps(steps), target(target) {}
    float step(float seconds) override
    {
        while (next < steps.size() && mayGoOn())
        {
            // Started only when its turn comes, so that it finds the node as the steps before left
            // it.
            if (!current)
                current = steps[next].start(target);
            seconds = current->step(seconds);
            if (seconds < 0)
                return seconds;
            current = nullptr;
            ++next;
        }
        // Stopped halfway counts as going on; an empty sequence gives back all its time.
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
        // Unlike in a sequence, all start before any of them is stepped.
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
            // The part that ends last decides: lengths 0.1 and 0.3 in a step of 0.4 leave 0.3 and
            // 0.1, so 0.1 is passed on.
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
            // An instant pass hands back all its seconds, so without the wait below a forever() of
            // them would not leave the loop.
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
    // No passes is asked before multiplying, as infinity * 0 would not be a number.
    float seconds() const override { return times == FOREVER ? ENDLESS : times == 0 ? 0 : pass.seconds() * times; }
    std::unique_ptr<Run> start(Node* target) const override { return std::make_unique<RepeatRun>(times, pass, target); }
    int times;
    Action pass;
};
}

Action instant(std::function<void(Node*)> act)
{
    return Action(std::make_shared<Instant>(std::move(act)));
}

Action::Action(std::initializer_list<Action> steps) : Action(sequence(steps)) {}

float Action::seconds() const
{
    return kind ? kind->seconds() : 0;
}

std::unique_ptr<Action::Run> Action::start(Node* target) const
{
    // Static, as the run keeps a reference to its steps.
    static const Sequence nothing{{}};
    return (kind ? *kind : nothing).start(target);
}

Action delay(float seconds)
{
    // A change that changes nothing: GradualRun does the counting and returns what is left over.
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
    // A negative count means no pass; -1 would otherwise be FOREVER.
    return Action(std::make_shared<Repeat>(std::max(0, times), std::move(action)));
}

Action forever(Action action)
{
    return Action(std::make_shared<Repeat>(FOREVER, std::move(action)));
}
