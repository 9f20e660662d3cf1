#pragma once

#include "engine/scene/Sprite.h"

// A red dot: something here wants the player's attention. Its key names the rule that shows or hides it
// (GameUser::updateRedTips).
class RedTips : public Sprite
{
public:
    static RedTips* createRedTips() { return make<RedTips>(); }
    bool init() override;

    std::string tipsOwner; // what it is about: a pet, a tab; empty for a whole screen
    int tipsIndex = 0;
    std::string tipsKey;
};
