/*
 * Builds the league's two replies, the standing with its ranking and the list of opponents. Both
 * write a player through putEntry, so a field changed there shifts both.
 */
#include "local/replies/League.h"

static void putEntry(Package& reply, const LeagueEntry& entry)
{
    reply.putLong(entry.id);
    reply.putInt(entry.server);
    reply.putUTF8(entry.name);
    // A braced list in a loop needs values of one type, here int, so the 64-bit id can't join them
    // and is written on its own.
    for (const int number : {entry.head, entry.level, entry.score, entry.power})
        reply.putInt(number);
}

Package leagueStanding(const LeagueStanding& standing)
{
    Package reply = acceptedReply(LEAGUE_INFO);
    for (const int number :
         {standing.secondsLeft, standing.rank, standing.score, standing.ticketsBought, standing.price})
        reply.putInt(number);
    putList(reply, standing.ranking, [&](const LeagueEntry& entry) { putEntry(reply, entry); });
    return reply;
}

Package leagueOpponents(const std::vector<LeagueTeam>& opponents)
{
    Package reply = acceptedReply(LEAGUE_REFRESH);
    putList(reply, opponents, [&](const LeagueTeam& opponent) {
        putEntry(reply, opponent.player);
        putComboLevels(reply, opponent.comboLevels);
        putTeam(reply, opponent.team, StoredPet::STAR);
    });
    return reply;
}
