#include "engine/scene/Skeleton.h"

#include "engine/base/Log.h"
#include "engine/scene/SkeletonPose.h"
#include "engine/scene/Stagehand.h"

#include <algorithm>
#include <deque>

namespace
{
// Files give their times with four digits: what is this close has come.
constexpr double DUE = 0.0001;

const SkeletonData::Animation NOTHING;
}

struct Skeleton::State
{
    struct Pass
    {
        std::string animation;
        bool loop;
    };

    enum class Comes
    {
        NOTHING, // in the time that is left
        EVENT,
        END
    };

    void start(const Pass& pass);
    bool startNext();
    Comes goOn(double& seconds);

    std::shared_ptr<const SkeletonData> data;
    std::deque<Pass> queue;
    float speed = 1;
    int plays = 0; // how often play() was called
    Callback<void(const std::string&)> ended;
    Callback<void(const std::string&, const std::string&)> happened;

    // What plays, or has played: its last pose stays.
    Pass current{};
    const SkeletonData::Animation* animation = &NOTHING;
    double time = 0;
    size_t eventsDone = 0;
    bool over = true;

    std::optional<SkeletonPose> pose; // of this moment, once it was asked for
    const SkeletonPose& poseNow();
};

void Skeleton::State::start(const Pass& pass)
{
    current = pass;
    animation = &NOTHING;
    time = 0;
    eventsDone = 0;
    over = false;
    pose.reset();
    if (!data)
        return;
    if (const auto found = data->animations.find(pass.animation); found != data->animations.end())
        animation = &found->second;
    else
        logLine("Skeleton %s has no animation \"%s\"", data->file.c_str(), pass.animation.c_str());
}

// What is queued, or the next pass of a loop. What has no length is never repeated.
bool Skeleton::State::startNext()
{
    if (!queue.empty())
    {
        const Pass next = queue.front();
        queue.pop_front();
        start(next);
        return true;
    }
    if (!current.loop || animation->length == 0)
        return false;
    time = 0;
    eventsDone = 0;
    over = false;
    return true;
}

// To the next event or end, and no further: its listener may change everything.
Skeleton::State::Comes Skeleton::State::goOn(double& seconds)
{
    // What has no length takes one frame, else a listener that plays it again and again would never let go.
    if (over && (!startNext() || animation->length == 0))
        return Comes::NOTHING;

    pose.reset();
    const bool event = eventsDone < animation->events.size();
    const double next = event ? animation->events[eventsDone].time : animation->length;
    if (time + seconds < next - DUE)
    {
        time += seconds;
        return Comes::NOTHING;
    }
    seconds = std::max(0.0, time + seconds - next);
    time = std::max(time, next);
    if (event)
        ++eventsDone;
    else
        over = true;
    return event ? Comes::EVENT : Comes::END;
}

const SkeletonPose& Skeleton::State::poseNow()
{
    if (!pose)
        pose.emplace(*data, *animation, float(time));
    return *pose;
}

Skeleton* Skeleton::create(const std::string& jsonFile, const std::string& atlasFile)
{
    Skeleton* skeleton = make<Skeleton>();
    skeleton->state->data = SkeletonData::load(jsonFile, atlasFile);
    return skeleton;
}

bool Skeleton::init()
{
    state = std::make_shared<State>();
    return true;
}

bool Skeleton::found() const
{
    return state->data && state->data->drawable;
}

void Skeleton::play(const std::string& animation, bool loop)
{
    ++state->plays;
    state->queue.clear();
    state->start({animation, loop});
    beginWithNextFrame();
}

void Skeleton::queue(const std::string& animation, bool loop)
{
    state->queue.push_back({animation, loop});
}

const std::string& Skeleton::playing() const
{
    return state->current.animation;
}

bool Skeleton::hasAnimation(const std::string& animation) const
{
    return state->data && state->data->animations.contains(animation);
}

void Skeleton::setSpeed(float speed)
{
    state->speed = std::max(0.f, speed);
}

float Skeleton::speed() const
{
    return state->speed;
}

void Skeleton::onEnd(Callback<void(const std::string&)> callback)
{
    state->ended = std::move(callback);
}

void Skeleton::onEvent(Callback<void(const std::string&, const std::string&)> callback)
{
    state->happened = std::move(callback);
}

std::optional<Vec2> Skeleton::bonePlace(const std::string& bone) const
{
    const int index = state->data ? state->data->findBone(bone) : -1;
    return index < 0 ? std::nullopt : std::optional(state->data->bones[index].joint.place);
}

std::optional<Vec2> Skeleton::boneNow(const std::string& bone) const
{
    const int index = state->data ? state->data->findBone(bone) : -1;
    return index < 0 ? std::nullopt : std::optional(state->poseNow().bone(index)({0, 0}));
}

Size Skeleton::dataSize() const
{
    return state->data ? state->data->size : Size{};
}

void Skeleton::entered()
{
    beginWithNextFrame();
}

// Also when another timer of this frame asks for it: a timer that is set anew has its first tick next time.
void Skeleton::beginWithNextFrame()
{
    everyFrame("skeleton", [this](float seconds) { tick(seconds); });
}

// Stops where a listener plays something else, freezes the skeleton or takes it off the stage. What is played from
// a listener begins with the next frame.
void Skeleton::tick(float seconds)
{
    const Ref<Skeleton> alive = this;
    const int plays = state->plays;
    double left = double(seconds) * state->speed;
    while (state->plays == plays && state->speed > 0 && Stagehand::awake(*this))
    {
        const State::Comes comes = state->goOn(left);
        if (comes == State::Comes::NOTHING)
            return;
        const std::string animation = playing(); // a listener may change it
        if (comes == State::Comes::END)
            state->ended(animation);
        else
            state->happened(animation, state->animation->events[state->eventsDone - 1].name);
    }
}

void Skeleton::draw(Canvas& canvas)
{
    if (state->data)
        state->poseNow().draw(canvas);
}
