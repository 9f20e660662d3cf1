#pragma once

#include "engine/draw/Canvas.h"

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// What the two files of a skeleton hold, ready to be played. All skeletons that show the same files share it.
struct SkeletonData
{
    // Null, with one line in the log, when the skeleton is missing or broken. Without its atlas it moves unseen.
    static std::shared_ptr<const SkeletonData> load(const std::string& jsonFile, const std::string& atlasFile);

    // How a bone, or a picture, hangs on its bone.
    struct Joint
    {
        Vec2 place;
        float rotation = 0; // counter-clockwise
        Vec2 scale{1, 1};

        Transform transform() const;
    };

    struct Bone
    {
        std::string name;
        int parent; // stands before it in the list; -1 for none
        Joint joint;
    };

    // A picture that can hang on a bone.
    struct Attachment
    {
        Ref<Texture> texture;
        Canvas::Corner corners[4]; // in the bone's space
        Color color = WHITE;
    };

    // What is drawn, back to front: each shows one of its attachments or none.
    struct Slot
    {
        std::string name;
        int bone;
        std::string attachment;
        Color color;
        std::map<std::string, Attachment> attachments = {};
    };

    // A value at a time, and the curve on which it goes to the next: x is the time, y the way, both from 0 to 1.
    struct Key
    {
        float time = 0;
        std::array<float, 4> value{};
        bool stepped = false;
        Vec2 leave{0, 0};
        Vec2 arrive{1, 1};
    };

    struct Track
    {
        enum Drives
        {
            ROTATION,
            PLACE,
            SCALE,
            COLOR
        } drives;
        int target; // a bone, or a slot for colours
        std::vector<Key> keys;

        std::optional<std::array<float, 4>> at(float time) const; // none before the first key
    };

    struct NamedKey
    {
        float time = 0;
        std::string name;
    };

    struct Swaps
    {
        int slot;
        std::vector<NamedKey> keys;
    };

    struct Animation
    {
        float length = 0;
        std::vector<Track> tracks;
        std::vector<Swaps> attachments;
        std::vector<NamedKey> events;
    };

    int findBone(const std::string& name) const; // -1 when there is none

    std::string file;
    Size size;
    bool drawable = false; // its atlas is there
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::map<std::string, Animation> animations;
};
