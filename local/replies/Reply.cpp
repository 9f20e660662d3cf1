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
    putList(reply, redTips, [&](int type) { reply.putInt(type); });
    return reply;
}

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
