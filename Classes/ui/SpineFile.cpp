/*
 * Wraps a skeleton loaded from a .json and an .atlas file of the same stem, and passes playing,
 * speed and grey on to it. The skeleton is created in init(), so nothing else here may be called
 * before that. Height is read from the skeleton itself, while width is a fixed measure times the
 * nominal scale.
 */
#include "ui/SpineFile.h"

#include "engine/scene/Label.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
constexpr const char* RESTING = "load";
constexpr float WIDTH = 144;
constexpr float ABOVE_HEAD = 15;

const TextStyle LEVEL{.size = 18, .color = {255, 255, 0}, .outline = {BLACK, 1}};
}

SpineFile* SpineFile::createSpine(const std::string& stem, float scale, float skeletonScaleX)
{
    return make<SpineFile>(stem, scale, skeletonScaleX);
}

SpineFile::SpineFile(const std::string& stem, float scale, float skeletonScaleX)
    : stem(stem), nominalScale(scale), skeletonScaleX(skeletonScaleX)
{
}

bool SpineFile::init()
{
    animation = add(Skeleton::create(stem + ".json", stem + ".atlas"), {.tag = 1});
    // Only the horizontal scale is applied, so -1 mirrors the skeleton. The nominal scale changes
    // nothing on screen; it only enters getSpineSize().
    animation->setScale(skeletonScaleX, 1);
    return Sprite::init();
}

void SpineFile::playSpineAnim(const std::string& name, bool loop)
{
    animation->play(name, loop);
    // The resting animation is not queued behind itself.
    if (name != RESTING)
        animation->queue(RESTING, true);
}

void SpineFile::playSpineAnim(const std::string& name)
{
    animation->play(name);
}

void SpineFile::playSpineAnimLoop(const std::string& name)
{
    animation->play(name, true);
}

void SpineFile::setTimeScale(float factor)
{
    animation->setSpeed(factor);
}

void SpineFile::pauseAction()
{
    animation->setSpeed(0);
}

void SpineFile::resumeAction()
{
    animation->setSpeed(1);
}

void SpineFile::setGray()
{
    animation->setSpeed(0);
    animation->setGray(true);
}

// How far a head stands from the bone that carries it: the files' measure for the height of a creature.
float SpineFile::headHeight() const
{
    // The measure is the bone's x, not its y. A skeleton without a "head" bone counts as 0 high.
    return animation->bonePlace("head").value_or(Vec2{}).x;
}

Size SpineFile::getSpineSize() const
{
    return {nominalScale * WIDTH, headHeight()};
}

void SpineFile::showPetInfo(const std::string& petKey)
{
    const float y = headHeight() + ABOVE_HEAD;
    const int level = user->getUserPetsMap()[petKey]["petLv"].asInt();
    // Both are anchored at x = 0, the picture by its right edge and the label by its left, so they
    // meet above the middle whatever their widths.
    add(user->getEvolSprite(petKey), {.at = {0, y}, .anchor = MIDDLE_RIGHT, .scale = 0.8f});
    add(Label::create(formatText(lang("jibie"), level), LEVEL), {.at = {0, y}, .anchor = MIDDLE_LEFT});
}
