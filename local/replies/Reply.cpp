/*
 * Gives replies their common frame: a first byte of 1 and then the fields of an accepted request,
 * or 0 and an error key. The other builders add to the accepted form what several replies need,
 * such as a single number or a list of rewards.
 */
#include "local/replies/Reply.h"

Package acceptedReply(HttpOrder order)
{
    Package reply(order);
    reply.putByte(1);
    return reply;
}

Package refusal(HttpOrder order, const std::string& errorKey)
{
    Package reply(order);
    reply.putByte(0);
    reply.putUTF8(errorKey);
    return reply;
}

Package syncReply(uint64_t serverTime, const std::vector<int>& redTips)
{
    Package reply = acceptedReply(SYNC_DATA);
    reply.putLong(serverTime);
    putInts(reply, redTips);
    return reply;
}

// Takes the reply by value, so doBufferSize is called on this function's own package, and before
// getBuf reads it.
std::string bytesOf(Package reply)
{
    reply.doBufferSize();
    return reply.getBuf();
}

void putRewards(Package& reply, const Rewards& rewards)
{
    putList(reply, rewards, [&](const Reward& reward) {
        reply.putInt(reward.id);
        reply.putInt(reward.count);
    });
}

Package numberReply(HttpOrder order, int number)
{
    Package reply = acceptedReply(order);
    reply.putInt(number);
    return reply;
}

Package rewardReply(HttpOrder order, const Rewards& rewards)
{
    Package reply = acceptedReply(order);
    putRewards(reply, rewards);
    return reply;
}
