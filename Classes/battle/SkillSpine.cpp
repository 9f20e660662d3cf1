/*
 * Plays a skill's skeleton effect; when the animation "skill" ends it hides the skeleton, and
 * after a delay of one frame interval it ends the action of the fighter at ownerTag, or the
 * battle's own step, and removes itself.
 */
#include "battle/SkillSpine.h"

#include "battle/BattlePet.h"
#include "battle/BattleScene.h"
#include "player/GameUser.h"

bool SkillSpine::init()
{
    skeleton = add(Skeleton::create(file + ".json", file + ".atlas"), {.tag = 1});
    skeleton->setSpeed(user->getBattleSpeed());
    skeleton->onEnd({this, &SkillSpine::ended});
    return Sprite::init();
}

void SkillSpine::ended(const std::string& animation)
{
    if (animation != "skill")
        return;
    skeleton->setVisible(false);
    // skillEnd() stands before removeSelf() because it still reads ownerTag from this node.
    run({delay(Director::frameInterval()), call(this, &SkillSpine::skillEnd), removeSelf()});
}

// Its fighter may have fallen meanwhile: then the battle goes on without it.
void SkillSpine::skillEnd()
{
    BattleScene* battle = BattleScene::getInstance();
    if (!battle)
        return;
    if (BattlePet* owner = battle->pet(ownerTag))
        owner->actionEnd();
    else
        battle->petActionEnd();
}
