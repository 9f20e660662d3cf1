#pragma once

#include "engine/Engine.h"

// One of the two animations of a combo, at the battle's speed. The intro fills the screen and hands over to the effect,
// which strikes the fighters; its end is the end of the combo.
//
//     ComboSpine* intro = overlay->add(ComboSpine::createSpine(ComboSpine::introOf(4)), {.at = middle});
//     intro->playSpineAnim("combo2_l", true);
class ComboSpine : public Sprite
{
public:
    static ComboSpine* createSpine(const std::string& name) { return make<ComboSpine>(name); }
    static std::string introOf(int element) { return formatText("comboquanping_%d", element); }
    explicit ComboSpine(const std::string& name) : file(name) {}
    bool init() override;

    // An effect that may be mirrored is, where it strikes the enemies.
    void setComboInfo(bool targetIsPlayerSide, bool mirror);
    void playSpineAnim(const std::string& animation, bool loop);

private:
    void happened(const std::string& event);
    void ended(const std::string& animation);

    const std::string file;
    Skeleton* skeleton = nullptr;
};
