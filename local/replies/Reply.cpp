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

std::string bytesOf(Package reply)
{
    reply.doBufferSize();
    return reply.getBuf();
}
