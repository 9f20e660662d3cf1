#pragma once

#include "ui/SuccessPopup.h"

// The player has gained a level: what it brings, and the way back to where it happened.
class UserLvUpdata : public SuccessPopup
{
public:
    enum ReturnMode
    {
        TO_SCREEN = 0,
        TO_CAMPAIGN = 1,
        TO_SWEEP = 2
    };

    static UserLvUpdata* create() { return make<UserLvUpdata>(); }
    bool init() override;
    void initUI(int oldLevel, int newLevel);
    void close() override;
    void closeByTutorial();

    int returnMode = TO_SCREEN;

private:
    void closeWithScreen();

    SpriteSheets sheets{"xunlianshishengji.plist"};
};
