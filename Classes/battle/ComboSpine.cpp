/*
 * Plays one skeleton animation of a combo and tells the battle when it has ended. The name of the
 * animation decides what follows: one that starts with "combo_skill" ends the combo and removes
 * this sprite, another that starts with "combo" leads on to the effect.
 */
#include "battle/ComboSpine.h"

#include "battle/BattleScene.h"
#include "player/GameUser.h"

bool ComboSpine::init()
{
    skeleton = add(Skeleton::create(file + ".json", file + ".atlas"), {.tag = 1});
    skeleton->setSpeed(user->getBattleSpeed());
    skeleton->onEvent({this, [this](const std::string&, const std::string& event) { happened(event); }});
    skeleton->onEnd({this, &ComboSpine::ended});
    return Sprite::init();
}

void ComboSpine::setComboInfo(bool targetIsPlayerSide, bool mirror)
{
    if (!targetIsPlayerSide && mirror)
        skeleton->setScale(-1, 1);
}

void ComboSpine::playSpineAnim(const std::string& animation, bool loop)
{
    skeleton->play(animation, loop);
}

void ComboSpine::happened(const std::string& event)
{
    if (BattleScene* battle = BattleScene::getInstance(); battle && event == "atkframe")
        battle->playSmAnim();
}

// Looped or not, it is over after the first pass.
void ComboSpine::ended(const std::string& animation)
{
    // Such a name also starts with "combo", so the longer beginning has to be told apart here.
    const bool isEffect = animation.starts_with("combo_skill");
    if (!isEffect && !animation.starts_with("combo"))
        return;
    skeleton->setVisible(false);
    // A looped animation would otherwise come to its end again and hand over twice.
    skeleton->setSpeed(0);

    const auto handOver = [isEffect] {
        BattleScene* battle = BattleScene::getInstance();
        if (battle && isEffect)
            battle->comboSkillEnd();
        else if (battle)
            battle->playComboEffectAnim();
    };
    if (isEffect)
        run({callBack({this, handOver}), removeSelf()});
    else
        run({delay(Director::frameInterval()), callBack({this, handOver})});
}
