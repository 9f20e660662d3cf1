#pragma once

#include "challenge/BossState.h"

// What the screen of the world boss shows, each part at its own place there.
namespace BossViews
{
constexpr float FIGURE_X = 180; // from the middle of the screen

Node* createFigure(const BossState& boss);  // with its name; grey and stamped once it has fallen
Node* createHeroes(const BossState& boss);  // who did most in the last fight, and what the last blow brings
Node* createRanking(const BossState& boss); // by damage
Node* createBox(const BossState& boss);     // the time and the HP that are left
Node* createSwitch(bool isOn);              // whether the server fights for the player

void showHit(Node* figure, int64_t damage); // a number rises, the boss shakes
}
