/*
 * Builds the replies about what can be drawn and what a draw has brought. The extra reward and the
 * items have a writer of their own, since the limited draw in Events.cpp sends them, too, between
 * fields of its own.
 */
#include "local/replies/Draws.h"

Package drawPools(const PoolsReport& pools)
{
    Package reply = acceptedReply(EXPLORE_ENTER);
    reply.putInt(pools.goldPause);
    reply.putInt(pools.freeGold);
    reply.putInt(pools.goldDraws);
    reply.putByte(pools.crystalState);
    reply.putByte(pools.tenCrystalsAtHalf);
    reply.putInt(pools.crystalDraws);
    // A closed pool gives 0 alone, while an open one with no draws gives 1 and 0: having no number
    // differs from a number of zero.
    reply.putByte(pools.petDraws.has_value());
    if (pools.petDraws)
        reply.putInt(*pools.petDraws);
    return reply;
}

Package boxState(int state, bool tenAtHalf, int opened)
{
    Package reply = acceptedReply(EXPLORE_SHOP);
    reply.putByte(state);
    reply.putByte(tenAtHalf);
    reply.putInt(opened);
    return reply;
}

Package drawResult(const DrawReport& draw)
{
    Package reply = acceptedReply(EXPLORE);
    reply.putByte(draw.currency);
    reply.putInt(draw.balance);
    reply.putInt(draw.payingItems);
    // Items, fragments and pets are three separate lists in this order; the pets are written
    // whole, by putPet.
    putLimitedDraw(reply, draw.extra, draw.items);
    putRewards(reply, draw.fragments);
    putList(reply, draw.pets, [&](const auto& pet) { putPet(reply, pet.first, pet.second); });
    return reply;
}

void putLimitedDraw(Package& reply, const Reward& extra, const Rewards& items)
{
    reply.putInt(extra.id);
    reply.putInt(extra.count);
    putRewards(reply, items);
}
