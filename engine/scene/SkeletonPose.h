#pragma once

#include "engine/scene/SkeletonData.h"

// Where the bones of a skeleton stand at one moment, and what its slots show.
class SkeletonPose
{
public:
    // What the animation does not drive stands as the skeleton was set up.
    SkeletonPose(const SkeletonData& data, const SkeletonData::Animation& animation, float time);

    const Transform& bone(int index) const { return places[index]; } // into the skeleton's space
    void draw(Canvas& canvas) const;

private:
    struct Look
    {
        int bone;
        const SkeletonData::Attachment* attachment; // null shows nothing
        Color color;
    };

    std::vector<Transform> places;
    std::vector<Look> looks; // back to front
};
