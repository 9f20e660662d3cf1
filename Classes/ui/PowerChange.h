#pragma once

#include "engine/Engine.h"

// The player's strength counting up from its old value to the new one.
class PowerChange : public Node
{
public:
    static PowerChange* createPowerChange(float duration, int oldPower, int newPower);
    PowerChange(float duration, int oldPower, int newPower);
    bool init() override;

    void updatePowerCount(int value);
    void playPowerFade();
    void update(float elapsed);

private:
    float remaining; // seconds of counting
    int oldPower;
    int newPower;
    int shownPower;
};
