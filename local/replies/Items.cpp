/*
 * Builds the replies to purchases, each an accepted package with one to three numbers in a fixed
 * order. Balances are passed in finished; nothing is subtracted or checked here.
 */
#include "local/replies/Items.h"

Package boughtToday(int times)
{
    // The reply doesn't say whether gold or stamina is meant, so the game has to remember what it
    // asked for.
    return numberReply(CRYSTAL_BUY_NEED, times);
}

Package goldBought(int critical, int gold, int diamonds)
{
    Package reply = acceptedReply(CRYSTAL_TO_GOLD);
    reply.putInt(critical);
    reply.putInt(gold);
    reply.putInt(diamonds);
    return reply;
}

Package staminaBought(int diamonds, int stamina, uint64_t staminaTime)
{
    Package reply = acceptedReply(CRYSTAL_TO_POWER);
    reply.putInt(diamonds);
    reply.putInt(stamina);
    reply.putLong(staminaTime);
    return reply;
}

Package levelResetPrice(int diamonds, int resetsToday)
{
    Package reply = acceptedReply(LEVEL_BUY_NEED);
    reply.putInt(diamonds);
    reply.putInt(resetsToday);
    return reply;
}

Package levelReset(int diamonds)
{
    return numberReply(LEVEL_BUY, diamonds);
}

Package itemBought(int currency, int balance)
{
    Package reply = acceptedReply(ITEM_BUY_QUICKLY);
    reply.putByte(currency);
    reply.putInt(balance);
    return reply;
}
