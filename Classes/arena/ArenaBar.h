#pragma once

#include "arena/ArenaState.h"
#include "engine/Engine.h"

// The foot of the arena: the battles that are left, or what another one costs; the rest before the next one, which can
// be ended; and other opponents. It is made anew after every change.
class ArenaBar : public Node
{
public:
    enum Button
    {
        END_REST = 5,
        CHANGE = 6,
        BUY = 7
    };

    static ArenaBar* create(const ArenaState& state, Size size, MenuItem::Pressed pressed, Callback<void()> rested);

private:
    void addBattles(const ArenaState& state);
    void addRest(const ArenaState& state, const Callback<void()>& rested);
    void addChange(const ArenaState& state);
    void addButton(const char* caption, Vec2 at, Button button);

    Menu* menu = nullptr;
    MenuItem::Pressed pressed;
};
