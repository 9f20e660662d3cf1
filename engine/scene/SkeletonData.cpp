/*
 * Shares loaded skeletons and works out values from them: the matrix of a joint and the value of a
 * track at a time. The tracks count on keys sorted by time.
 */
#include "engine/scene/SkeletonData.h"

#include "engine/scene/SkeletonReader.h"
#include "engine/system/Files.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <tuple>

namespace
{
// Where on the way from one key to the next the curve is after a part of the time.
float wayAfter(float part, const SkeletonData::Key& key)
{
    // Both control points lie on the diagonal, so way and time are equal.
    if (key.leave.x == key.leave.y && key.arrive.x == key.arrive.y)
        return part;
    const auto bezier = [](float u, float leave, float arrive) {
        return 3 * u * (1 - u) * (1 - u) * leave + 3 * u * u * (1 - u) * arrive + u * u * u;
    };
    // Halves the range until the curve's x meets the time, which needs an x that never falls. With
    // leave 0.5, 0 and arrive 0.5, 1, a part of 0.297 gives u = 0.25 and a way of 0.156.
    float low = 0;
    float high = 1;
    for (int halvings = 0; halvings < 16; ++halvings)
    {
        const float middle = (low + high) / 2;
        (bezier(middle, key.leave.x, key.arrive.x) < part ? low : high) = middle;
    }
    return bezier(high, key.leave.y, key.arrive.y);
}
}

std::shared_ptr<const SkeletonData> SkeletonData::load(const std::string& jsonFile, const std::string& atlasFile)
{
    static std::map<std::tuple<std::string, std::string, int>, std::weak_ptr<const SkeletonData>> inUse;
    std::erase_if(inUse, [](const auto& entry) { return entry.second.expired(); });

    // The edition is part of the key, so after an update the files are read anew while older
    // skeletons keep their data.
    const std::tuple files{jsonFile, atlasFile, Files::edition()};
    if (const auto known = inUse.find(files); known != inUse.end())
        return known->second.lock();
    const auto data = readSkeleton(jsonFile, atlasFile);
    if (data)
        inUse[files] = data;
    return data;
}

int SkeletonData::findBone(const std::string& name) const
{
    const auto bone = std::find_if(bones.begin(), bones.end(), [&](const Bone& bone) { return bone.name == name; });
    return bone == bones.end() ? -1 : int(bone - bones.begin());
}

Transform SkeletonData::Joint::transform() const
{
    // Scales first, then turns, then moves.
    const float angle = rotation * std::numbers::pi_v<float> / 180;
    const float cosine = std::cos(angle);
    const float sine = std::sin(angle);
    return {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, place.x, place.y};
}

std::optional<std::array<float, 4>> SkeletonData::Track::at(float time) const
{
    // Finds the first key later than the time, so the divisor below is above 0. Of several keys at
    // one moment the last counts.
    const auto next =
        std::upper_bound(keys.begin(), keys.end(), time, [](float time, const Key& key) { return time < key.time; });
    if (next == keys.begin())
        return {};
    const Key& from = next[-1];
    if (next == keys.end() || from.stepped)
        return from.value;

    const float way = wayAfter((time - from.time) / (next->time - from.time), from);
    std::array<float, 4> value;
    for (size_t i = 0; i < value.size(); ++i)
        value[i] = from.value[i] + (next->value[i] - from.value[i]) * way;
    return value;
}
