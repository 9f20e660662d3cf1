#pragma once

#include "battle/rules/Fighter.h"
#include "engine/Engine.h"

class BattleScene;
class PetStatus;
class SkillSign;

// A fighter with a body. The rules decide at once what it does and whom it hits; the body then shows it: it runs to its
// target, strikes as often as its animation does, and goes back. With that its action is over.
class BattlePet : public Sprite, public Fighter
{
public:
    static BattlePet* create(BattleScene& scene, const FighterData& data, bool isEnemy)
    {
        return make<BattlePet>(scene, data, isEnemy);
    }
    BattlePet(BattleScene& scene, const FighterData& data, bool isEnemy);
    bool init() override;

    void setBasePos() { basePos = position(); } // here it stands from now on

    // --- What the rules have just done
    void showAction(); // ends with actionEnd()
    void showFall();   // it lies down and is gone
    void playSmAnim(); // its share of the hit that lands now
    void playWinAnim() { playSpineAnim("win", true); }

    // --- What the player does
    void clickSkillMenu(); // orders the charged skill
    void resetSpeed();     // follows the player's setting

    // --- Its looks
    Vec2 bone(const std::string& name) const; // "head", "body" or "foot" as it stands, from its own place
    PetStatus* status() const { return info; }
    Node* numbers() const; // the layer for what rises from it
    void setPetInfoVisable(bool visible);
    void updatePetHpUI();
    void playSpineAnim(const std::string& animation, bool loop) { skeleton->play(animation, loop); }
    void showPain();
    void skillShown();                          // its skill can be ordered now
    void followBattleSpeed(Node* effect) const; // instead of the common clock

private:
    void showIdleTurn();
    void showSpell();
    void playSkillFontAnim();
    void playActionAnim();
    void callSmAnim();
    void petEventListener(const std::string& event);
    void petActionListener(const std::string& animation);
    void endAttack();
    void goHome();

    BattleScene& scene;
    const Ref<Timeline> clock; // of its actions and effects
    Skeleton* skeleton = nullptr;
    PetStatus* info = nullptr;
    SkillSign* skillSign = nullptr; // only pets of the player have one
    Vec2 basePos;
    bool movePending = false;
};
