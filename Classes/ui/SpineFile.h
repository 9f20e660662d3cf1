#pragma once

#include "engine/scene/Skeleton.h"
#include "engine/scene/Sprite.h"

// One skeletal animation by its file name: a pet, a monster, an effect. It rests in the animation "load".
class SpineFile : public Sprite
{
public:
    static SpineFile* createSpine(const std::string& stem, float scale = 1, float skeletonScaleX = 1);
    SpineFile(const std::string& stem, float scale, float skeletonScaleX);
    bool init() override;

    void playSpineAnim(const std::string& animation, bool loop); // then rests again
    void playSpineAnim(const std::string& animation);
    void playSpineAnimLoop(const std::string& animation);
    void setTimeScale(float factor);
    void pauseAction();
    void resumeAction();
    void setGray();
    Size getSpineSize() const;
    void showPetInfo(const std::string& petKey); // its elements and level above the head

    Skeleton* skeleton() const { return animation; }

private:
    float headHeight() const;

    Skeleton* animation = nullptr;
    std::string stem;
    float nominalScale;
    float skeletonScaleX;
};
