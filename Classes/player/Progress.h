#pragma once

#include "net/Package.h"
#include "player/MoneyType.h"

// The player's level and stamina, as many replies tell them.
struct Progress
{
    int level, exp, stamina;
    uint64_t staminaTime;
};
Progress readProgress(Package& reply);

// Gives the level before if it has risen, else 0.
//
//     if (const int before = applyProgress(progress))
//         showLevelUp(before);
int applyProgress(const Progress& progress);

// What is left of a currency.
//
//     const Balance left = readBalance(reply);
//     if (!reply.complete())
//         return;
//     user->setMoneyValueByType(left.type, left.amount);
struct Balance
{
    MoneyType type;
    int amount;
};
Balance readBalance(Package& reply);
