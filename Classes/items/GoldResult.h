#pragma once

#include "engine/scene/Node.h"

struct GoldBought
{
    int gold;
    int times;
    int critical; // how often a single purchase counts, or how many of a series were lucky
    bool series;
};

// Celebrates a purchase of gold in front of the dialog: rays, light, a shower of coins, and what it brought. It goes
// with the next tap; the coins finish by themselves.
void showGoldResult(Node* dialog, const GoldBought& bought, Callback<void()> ended);
