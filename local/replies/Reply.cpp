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
    reply.putShort(uint16_t(redTips.size()));
    for (const int type : redTips)
        reply.putInt(type);
    return reply;
}

std::string bytesOf(Package reply)
{
    reply.doBufferSize();
    return reply.getBuf();
}
