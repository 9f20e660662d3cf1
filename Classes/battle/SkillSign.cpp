/*
 * Shows over a fighter how its skill stands. follow compares the state that the pet calls for with
 * the one in view and rebuilds the sign only when they differ. A ring with the pet's face grows
 * into a button, and once the skill is ordered a flash gives way to a beacon. These two changes
 * happen at the end of an animation, which sets the state itself.
 */
#include "battle/SkillSign.h"

#include "battle/BattleGuide.h"
#include "battle/BattlePet.h"
#include "player/GameUser.h"
#include "ui/Effects.h"

namespace
{
constexpr float FRAME_TIME = 0.05f;
constexpr Vec2 FROM_HEAD{-70, 35};
constexpr float SIZE = 1.3f; // the ring's scale
constexpr Vec2 FACE{39, 37}; // in the ring
constexpr int TAG = 7;       // of the menu and of its button, by which guided steps find it

// Turns frames into seconds: at 60 frames a second, 3 are 0.05.
float frames(int count)
{
    return float(count) * Director::frameInterval();
}
}

SkillSign::State SkillSign::wanted() const
{
    if (!pet->getSkillStatus())
        return NOTHING;
    // Ring and button are two stages of one sign, so a finished button isn't turned back into a
    // ring.
    if (!pet->isSkillOrdered())
        return state == BUTTON ? BUTTON : RING;
    // The flash needs a ring or button before it; a skill already ordered when the sign appears
    // goes straight to the beacon.
    return state == RING || state == BUTTON || state == FLASH ? FLASH : BEACON;
}

void SkillSign::follow()
{
    const State next = wanted();
    if (next == state)
        return;
    state = next;
    removeChildren();
    setPosition(Vec2{pet->bone("body").x, pet->bone("head").y} + FROM_HEAD);
    if (state == RING)
        showRing();
    else if (state == FLASH)
        showFlash();
    else if (state == BEACON)
        showBeacon();
}

void SkillSign::showRing()
{
    Sprite* ring = add(playForever("jinengshifang_daiji_", FRAME_TIME), {.scale = 3});
    ring->add(Sprite::create(user->getPetHeadFile(pet->getPetID())), {.at = FACE, .scale = 0.4f});
    ring->setOpacity(0);
    ring->run({together({fadeIn(frames(3)), sequence({delay(frames(3)), scaleTo(frames(4), 0.8f)})}),
               scaleTo(frames(2), SIZE), call(this, &SkillSign::addAnimToMenu)});
}

void SkillSign::addAnimToMenu()
{
    // Holds the ring while it has no parent, until the button takes it over.
    const Ref<Node> ring = children().front();
    ring->detach();
    // The button carries SIZE from now on; with both scaled, the ring would grow again.
    ring->setScale(1);
    Menu* menu = add(Menu::create(), {.tag = TAG});
    menu->add(MenuItem::create(ring, {pet, &BattlePet::clickSkillMenu}), {.tag = TAG, .scale = SIZE});
    state = BUTTON;
    pet->skillShown();
}

void SkillSign::showFlash()
{
    add(playOnce("jinengshifang_shanbai_", FRAME_TIME, {this, [this] {
                                                            state = BEACON;
                                                            showBeacon();
                                                        }}));
}

void SkillSign::showBeacon()
{
    add(playForever("jinengshifang_ji_", FRAME_TIME));
}
