/*
 * Shows on the body what the rules have decided for a fighter. showAction() either waits briefly
 * or plays a strike, with a burst and the skill's name before a special one. From there the
 * skeleton's events lead: "go" runs to the target, "atkframe" lands a hit and "back" returns. Both
 * ways end in actionEnd(), the spell or attack through the end of its animation. Actions, skeleton
 * and effects share the pet's own clock, so they keep pace with the player's speed setting.
 */
#include "battle/BattlePet.h"

#include "battle/BattleGuide.h"
#include "battle/BattleScene.h"
#include "battle/Field.h"
#include "battle/HitNumbers.h"
#include "battle/PetStatus.h"
#include "battle/SkillSign.h"
#include "player/GameUser.h"
#include "ui/Effects.h"

namespace
{
// Both runs carry this tag, so that goHome() can stop the first before it starts the second.
constexpr int RUN = 6;            // the action that takes it to its target
constexpr float WAY_BACK = 0.2f;  // seconds
constexpr float IDLE_TURN = 0.2f; // of one that can't act
constexpr float VANISHES = 0.3f;

float frames(int count)
{
    return float(count) * Director::frameInterval();
}
}

BattlePet::BattlePet(BattleScene& scene, const FighterData& data, bool isEnemy)
    : Fighter(scene, data, isEnemy), scene(scene), clock(Timeline::create())
{
}

// Creatures look to the left: at the player's pets.
bool BattlePet::init()
{
    setTag(post);
    setTimeline(clock);
    skeleton = add(Skeleton::create(data.body + ".json", data.body + ".atlas"), {.tag = 1});
    skeleton->setScale(isEnemy ? data.scale : -data.scale, data.scale);
    skeleton->setTimeline(clock);
    skeleton->onEvent({this, [this](const std::string&, const std::string& event) { petEventListener(event); }});
    skeleton->onEnd({this, &BattlePet::petActionListener});
    info = add(PetStatus::create(this));
    if (!isEnemy)
        skillSign = add(SkillSign::create(this));
    // Enemies have no skill sign, hence the check here and in the methods below.
    everyFrame("signs", [this](float) {
        info->dropEnded();
        if (skillSign)
            skillSign->follow();
    });
    // Must come after the skeleton is created, as it sets the skeleton's speed as well.
    resetSpeed();
    playSpineAnim("load", true);
    return Sprite::init();
}

// --- A turn

void BattlePet::showAction()
{
    // Stands before the check of the turn, so buffs are shown even when the fighter can't act.
    HitNumbers::showBuffs(*this);
    if (turn != FIRED)
        return showIdleTurn();
    // Hidden here and brought back in endAttack(), like the z order; a strike that didn't get
    // there would leave both changed.
    setPetInfoVisable(false);
    // Allows one run to the target for this action; the first "go" event uses it up.
    movePending = true;
    scene.setPetZorder(this, false);
    if (isSpecial())
        showSpell();
    else
        playActionAnim();
}

void BattlePet::showIdleTurn()
{
    if (turn == HELD)
        HitNumbers::showHeld(*this);
    // No animation ends here that could report the end of the turn, so a delay does it.
    run({delay(IDLE_TURN), callBack({this, [this] { actionEnd(); }})});
}

// A burst, the skill's name, then the strike itself.
void BattlePet::showSpell()
{
    scene.setFlashVisible(true);
    Sprite* burst = add(playOnce("jinengbaoqi_baoqi_", 0.05f, {this, &BattlePet::playSkillFontAnim}),
                        {.at = {0, bone("body").y}, .scale = 2});
    followBattleSpeed(burst);
}

void BattlePet::playSkillFontAnim()
{
    Sprite* name = add(Sprite::create(currSkill->namePicture), {.at = {0, bone("body").y}, .scale = 2});
    followBattleSpeed(name);
    // The strike begins after 3 + 1 + 1 + 5 + 6 = 16 frames, when the name has shrunk away.
    name->run({scaleTo(frames(3), 0.8f), scaleTo(frames(1), 1.2f), scaleTo(frames(1), 1), delay(frames(5)),
               together({scaleTo(frames(6), 0), fadeOut(frames(6))}), call(this, &BattlePet::playActionAnim),
               removeSelf()});
}

void BattlePet::playActionAnim()
{
    playSpineAnim(isSpecial() ? "spell" : "attack", false);
}

void BattlePet::petEventListener(const std::string& event)
{
    // An animation may send this event several times, and each one lands a further part of the
    // hit.
    if (event == "atkframe")
        callSmAnim();
    else if (event == "go" && std::exchange(movePending, false))
        run(moveTo(currSkill->runTime, Field::strikePoint(*this, scene.size())), RUN);
    else if (event == "back")
        goHome();
}

void BattlePet::callSmAnim()
{
    HitNumbers::showDrains(*this);
    scene.playSmAnim();
}

void BattlePet::goHome()
{
    // Without this, a run to the target that is still going would pull against the way home.
    stopAction(RUN);
    run(moveTo(WAY_BACK, basePos), RUN);
}

void BattlePet::petActionListener(const std::string& animation)
{
    if (animation == "attack" || animation == "spell")
        endAttack();
    else if (animation == "sm")
        playSpineAnim("load", true);
    else if (animation == "die")
    {
        skeleton->run(fadeOut(VANISHES));
        // Waits as long as the skeleton fades, on the same clock, so the body isn't cut off
        // halfway.
        run({delay(VANISHES), removeSelf()});
    }
}

// What follows may already be the next fighter's turn.
void BattlePet::endAttack()
{
    scene.setPetZorder(this, true);
    scene.setFlashVisible(false);
    playSpineAnim("load", true);
    setPetInfoVisable(true);
    // Covers an animation without a "back" event and a way home that isn't finished. actionEnd()
    // doesn't wait for this run.
    if (position() != basePos)
        goHome();
    actionEnd();
}

// --- What happens to it

void BattlePet::playSmAnim()
{
    HitNumbers::showBlow(*this);
}

// Never in its own action, whose end the battle waits for.
void BattlePet::showPain()
{
    if (!scene.isActing(*this))
        playSpineAnim("sm", false);
}

void BattlePet::showFall()
{
    info->setVisible(false);
    if (skillSign)
        skillSign->setVisible(false);
    playSpineAnim("die", false);
}

// --- What the player does

void BattlePet::clickSkillMenu()
{
    setSkillFire();
}

void BattlePet::skillShown()
{
    BattleGuide::skillShown(scene, getPetID());
}

void BattlePet::resetSpeed()
{
    clock->setSpeed(user->getBattleSpeed());
    skeleton->setSpeed(user->getBattleSpeed());
}

// --- Its looks

Vec2 BattlePet::bone(const std::string& name) const
{
    // A bone that the skeleton lacks counts as the pet's own origin.
    return skeleton->bonePlace(name).value_or(Vec2{}) * data.scale;
}

Node* BattlePet::numbers() const
{
    return scene.getPetInfoLayer();
}

void BattlePet::setPetInfoVisable(bool visible)
{
    info->setInfoVisible(visible);
    if (skillSign)
        skillSign->setVisible(visible);
}

void BattlePet::updatePetHpUI()
{
    info->updatePetHpUI();
}

void BattlePet::followBattleSpeed(Node* effect) const
{
    effect->setTimeline(clock);
}
