/*
 * Builds the reply for a ranking, with the players in the order in which they are passed; nothing
 * is sorted here.
 */
#include "local/replies/Rankings.h"

Package rankList(const std::string& guildOfTheFirst, const std::vector<RankedPlayer>& players)
{
    Package reply = acceptedReply(RANK_LIST);
    reply.putInt(0); // the game doesn't look at it
    // Sent once, ahead of the rows, which hold no guild themselves.
    reply.putUTF8(guildOfTheFirst);
    putList(reply, players, [&](const RankedPlayer& player) {
        reply.putLong(player.id);
        reply.putInt(player.server);
        reply.putUTF8(player.name);
        reply.putInt(player.head);
        reply.putInt(player.level);
        reply.putInt(player.value);
    });
    return reply;
}
