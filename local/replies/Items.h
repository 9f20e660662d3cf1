#pragma once

#include "local/replies/Reply.h"

// Purchases. What the game gets back are the player's new totals.

Package boughtToday(int times);                           // of gold or stamina, as was asked
Package goldBought(int critical, int gold, int diamonds); // critical: how often of one purchase, how many of several
Package staminaBought(int diamonds, int stamina, uint64_t staminaTime);

Package levelResetPrice(int diamonds, int resetsToday);
Package levelReset(int diamonds);

Package itemBought(int currency, int balance);
