#pragma once

#include "engine/scene/Node.h"

struct SkeletonData;

// A skeletal animation from a JSON skeleton and a texture atlas. One track. A missing animation, or one without
// frames, reports its end once on the next frame, under the name asked for: whoever waits for it goes on.
class Skeleton : public Node
{
public:
    static Skeleton* create(const std::string& jsonFile, const std::string& atlasFile);
    bool init() override;
    bool found() const;

    void play(const std::string& animation, bool loop = false);  // now, in place of what plays and is queued
    void queue(const std::string& animation, bool loop = false); // after what plays
    const std::string& playing() const;
    bool hasAnimation(const std::string& animation) const;
    void setSpeed(float speed); // times the common clock; 0 freezes the pose
    float speed() const;

    // Both may change or remove anything, the skeleton included.
    void onEnd(Callback<void(const std::string& animation)> callback); // of each pass
    void onEvent(Callback<void(const std::string& animation, const std::string& event)> callback);

    std::optional<Vec2> bonePlace(const std::string& bone) const; // its set-up place in its parent bone
    std::optional<Vec2> boneNow(const std::string& bone) const;   // where it is now, in the node's space
    Size dataSize() const;                                        // width and height that the file states

protected:
    void entered() override;
    void draw(Canvas& canvas) override;

private:
    void beginWithNextFrame();
    void tick(float seconds);

    struct State;
    std::shared_ptr<State> state;
};
