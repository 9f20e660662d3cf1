#pragma once

#include "engine/scene/Sprite.h"

// The player in the hub's corner: portrait, name, levels, strength, and the server's time of day.
class PlayerPanel : public Sprite
{
public:
    static constexpr int TAG = 40;
    static PlayerPanel* create() { return make<PlayerPanel>(); }
    bool init() override;

    void showPlayer();
    void showHead();
    void showTime();

private:
    void showNumber(int tag, int value, const std::string& digits, Vec2 at, float scale);
};
