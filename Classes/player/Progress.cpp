/*
 * Reads level, stamina and currency news from replies, and applies the first two to the player.
 */
#include "player/Progress.h"

#include "engine/base/Log.h"
#include "player/GameUser.h"

Progress readProgress(Package& reply)
{
    // Braces read from left to right, which keeps the packet's order.
    return {reply.getInt(), reply.getInt(), reply.getInt(), reply.getLong()};
}

int applyProgress(const Progress& progress)
{
    logLine("级别:%i 经验:%i 体力:%i", progress.level, progress.exp, progress.stamina);
    // Kept before user->level is overwritten: going from 9 to 10 returns 9, while staying at 10
    // returns 0.
    const int before = user->level;
    user->level = progress.level;
    user->exp = progress.exp;
    user->staminaMax = user->mostStamina(progress.level);
    user->applyStamina(progress.stamina, progress.staminaTime);
    return progress.level > before ? before : 0;
}

Balance readBalance(Package& reply)
{
    return {MoneyType(reply.getByte()), reply.getInt()};
}
