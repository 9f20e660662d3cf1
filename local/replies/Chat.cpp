/*
 * Writes chat lines for the system, world and guild channels, whose records differ in length. A
 * poll sends the three in a fixed order; the answer to a sent message names its channel first, as
 * that decides how the lines are read.
 */
#include "local/replies/Chat.h"

namespace
{
void putLines(Package& reply, ChatChannel channel, const ChatLines& lines)
{
    putList(reply, lines, [&](const ChatLine& line) {
        reply.putLong(line.id);
        reply.putUTF8(line.text);
        // The return ends this line, not the list. System lines are just id and text.
        if (channel == CHAT_SYSTEM)
            return;
        reply.putByte(channel == CHAT_WORLD ? line.horn : line.notice);
        // A notice has no speaker, so it ends after its flag of 1; a guild line with 0 goes on
        // with the player.
        if (channel == CHAT_GUILD && line.notice)
            return;
        reply.putLong(line.playerID);
        reply.putInt(line.server);
        reply.putUTF8(line.name);
        reply.putInt(line.vip);
        reply.putInt(line.head);
    });
}
}

Package chatPoll(const ChatLines& system, const ChatLines& world, const ChatLines& guild)
{
    Package reply = acceptedReply(CHAT_POLL);
    putLines(reply, CHAT_SYSTEM, system);
    putLines(reply, CHAT_WORLD, world);
    putLines(reply, CHAT_GUILD, guild);
    return reply;
}

Package chatSent(int diamonds, ChatChannel channel, const ChatLines& lines)
{
    Package reply = acceptedReply(CHAT_SEND);
    reply.putInt(diamonds);
    reply.putByte(channel);
    putLines(reply, channel, lines);
    return reply;
}
