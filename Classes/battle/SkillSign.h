#pragma once

#include "engine/Engine.h"

class BattlePet;

// Tells how far a pet's special skill is: a ring with its head once it is charged, which is a button while the player
// may order the skill, then a beacon until it is used. It follows the rules by itself: whoever orders a skill, the
// player, auto battle or the guide, has nothing to tell it.
class SkillSign : public Node
{
public:
    static SkillSign* create(BattlePet* pet) { return make<SkillSign>(pet); }
    explicit SkillSign(BattlePet* pet) : pet(pet) {}

    void follow();

private:
    enum State
    {
        NOTHING, // not charged
        RING,    // opens
        BUTTON,  // can be tapped
        FLASH,   // has been ordered
        BEACON
    };
    State wanted() const;
    void showRing();
    void addAnimToMenu();
    void showFlash();
    void showBeacon();

    BattlePet* pet; // carries this
    State state = NOTHING;
};
