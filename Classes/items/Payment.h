#pragma once

#include "ui/BaseLayer.h"

// Whether the player has that much of each. If not, they learn what to do: gold and stamina are offered on the spot,
// diamonds on the recharge screen, and of all else a tip says what is missing. With a tip of its own, that is all.
//
//     if (canPay(this, {MONEY_GOLD, price}))
//         ask([this] { message->sendPetStarUp(petID); });
//     if (!canPay(this, row["cost"].asVector(), "xtts265", 10)) // ten times
//         return;
bool canPay(BaseLayer* screen, const ValueVector& price, const char* tip = nullptr, int times = 1);

// Takes it away, where the server leaves that to the game.
void pay(const ValueVector& price, int times = 1);
