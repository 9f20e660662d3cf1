/*
 * Works out one moment of an animation and draws it. The constructor copies the set-up joints and
 * looks, lets the tracks and swaps change them, and then chains the joints into places. Looks
 * point into the data's attachments, so the data must outlive the pose.
 */
#include "engine/scene/SkeletonPose.h"

#include <algorithm>

namespace
{
using Track = SkeletonData::Track;

// Values are relative to the set-up: 0 changes no rotation or place, 1 no scale.
void drive(SkeletonData::Joint& joint, Track::Drives what, const std::array<float, 4>& value)
{
    if (what == Track::ROTATION)
        joint.rotation += value[0];
    else if (what == Track::PLACE)
        joint.place += {value[0], value[1]};
    else if (what == Track::SCALE)
        joint.scale = {joint.scale.x * value[0], joint.scale.y * value[1]};
}

// Curves may run past their ends.
uint8_t toByte(float value)
{
    // A float outside the range of a byte has no defined conversion, so it is clamped first.
    return uint8_t(std::clamp(value, 0.f, 255.f));
}

Color mix(Color a, Color b)
{
    // 255 leaves the other colour as it is; 128 with 128 gives 64.
    return {uint8_t(a.r * b.r / 255), uint8_t(a.g * b.g / 255), uint8_t(a.b * b.b / 255), uint8_t(a.a * b.a / 255)};
}

const SkeletonData::Attachment* find(const SkeletonData::Slot& slot, const std::string& name)
{
    const auto attachment = slot.attachments.find(name);
    return attachment == slot.attachments.end() ? nullptr : &attachment->second;
}
}

SkeletonPose::SkeletonPose(const SkeletonData& data, const SkeletonData::Animation& animation, float time)
{
    std::vector<SkeletonData::Joint> joints;
    for (const SkeletonData::Bone& bone : data.bones)
        joints.push_back(bone.joint);
    for (const SkeletonData::Slot& slot : data.slots)
        looks.push_back({slot.bone, find(slot, slot.attachment), slot.color});

    for (const Track& track : animation.tracks)
    {
        const auto value = track.at(time);
        if (!value)
            continue;
        // Unlike a bone's values, a colour replaces the set-up colour.
        if (track.drives == Track::COLOR)
            looks[track.target].color = {toByte((*value)[0]), toByte((*value)[1]), toByte((*value)[2]),
                                         toByte((*value)[3])};
        else
            drive(joints[track.target], track.drives, *value);
    }
    // The keys are sorted, so the last one that has come wins. A name without an attachment in
    // this slot hides it.
    for (const SkeletonData::Swaps& swaps : animation.attachments)
        for (const SkeletonData::NamedKey& key : swaps.keys)
            if (key.time <= time)
                looks[swaps.slot].attachment = find(data.slots[swaps.slot], key.name);

    for (size_t i = 0; i < joints.size(); ++i)
    {
        const int parent = data.bones[i].parent;
        // A parent stands before its children, so its place is already there.
        places.push_back(parent < 0 ? joints[i].transform() : places[parent] * joints[i].transform());
    }
}

void SkeletonPose::draw(Canvas& canvas) const
{
    for (const Look& look : looks)
    {
        if (!look.attachment)
            continue;
        Canvas::Corner corners[4];
        for (int i = 0; i < 4; ++i)
            corners[i] = {places[look.bone](look.attachment->corners[i].at), look.attachment->corners[i].texture};
        canvas.quad(look.attachment->texture, corners, mix(look.color, look.attachment->color));
    }
}
