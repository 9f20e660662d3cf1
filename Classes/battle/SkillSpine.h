#pragma once

#include "engine/Engine.h"

// The effect of a skill on the field. With the end of its animation "skill" the action of its fighter is over.
class SkillSpine : public Sprite
{
public:
    static SkillSpine* createSpine(const std::string& name, int ownerTag) { return make<SkillSpine>(name, ownerTag); }
    SkillSpine(const std::string& name, int ownerTag) : file(name), ownerTag(ownerTag) {}
    bool init() override;

    void playSpineAnim(const std::string& animation, bool loop) { skeleton->play(animation, loop); }

private:
    void ended(const std::string& animation);
    void skillEnd();

    const std::string file;
    const int ownerTag; // its post
    Skeleton* skeleton = nullptr;
};
