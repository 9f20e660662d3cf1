/*
 * Builds the replies for the arena and the ring of rivals from plain structs. Opponents and rivals
 * have separate writers with different fields and order, but both choose the form of the team
 * through kindOf. The ring's writers nest: a level writes its rivals, and the full report writes a
 * level and then one more rival, the holder.
 */
#include "local/replies/Arena.h"

namespace
{
// Both writers send hasMonsters ahead of the team, so a reader knows by then which of the two
// forms to expect.
StoredPet kindOf(bool hasMonsters)
{
    return hasMonsters ? StoredPet::PLACE_ONLY : StoredPet::WHOLE;
}

// Unlike putRival, this writes server, name and level for monsters, too, so the fields ahead of
// the team don't depend on the flag.
void putOpponents(Package& reply, const std::vector<ArenaOpponent>& opponents)
{
    putList(reply, opponents, [&](const ArenaOpponent& opponent) {
        reply.putInt(opponent.rank);
        reply.putByte(opponent.hasMonsters);
        reply.putInt(opponent.level);
        reply.putInt(opponent.vip);
        reply.putInt(opponent.server);
        reply.putUTF8(opponent.name);
        reply.putInt(opponent.head);
        reply.putInt(opponent.power);
        reply.putInt(opponent.firstValue);
        putComboLevels(reply, opponent.comboLevels);
        putTeam(reply, opponent.team, kindOf(opponent.hasMonsters));
    });
}

// A rival with monsters is just the flag, the power and the team. The flag has to come first,
// since it decides whether server, name, level and combo levels stand between power and team.
void putRival(Package& reply, const RingRival& rival)
{
    reply.putByte(rival.hasMonsters);
    reply.putInt(rival.power);
    if (!rival.hasMonsters)
    {
        reply.putInt(rival.server);
        reply.putUTF8(rival.name);
        reply.putInt(rival.level);
        putComboLevels(reply, rival.comboLevels);
    }
    putTeam(reply, rival.team, kindOf(rival.hasMonsters));
}

void putLevel(Package& reply, const RingLevel& level)
{
    reply.putInt(level.powerFrom);
    reply.putInt(level.powerTo);
    putList(reply, level.rivals, [&](const RingRival& rival) { putRival(reply, rival); });
}
}

// --- Arena

Package arenaInfo(const ArenaInfo& info)
{
    Package reply = acceptedReply(PVP_INFO);
    // The order in the braces is the order of the fields. They must share one type, or the list
    // doesn't compile.
    for (const int number : {info.rank, info.bestRank, info.rest, info.battles, info.changes, info.bought})
        reply.putInt(number);
    putInts(reply, info.battleRewards);
    putInts(reply, info.rankRewards);
    putOpponents(reply, info.opponents);
    return reply;
}

Package arenaChanged(int rank, int diamonds, const std::vector<ArenaOpponent>& opponents)
{
    Package reply = acceptedReply(PVP_CHANGE);
    reply.putInt(rank);
    reply.putInt(diamonds);
    putOpponents(reply, opponents);
    return reply;
}

Package arenaRewards(const Rewards& rewards)
{
    return rewardReply(PVP_REWARD, rewards);
}

Package arenaRanking(int rank, const std::vector<ArenaOpponent>& players)
{
    Package reply = acceptedReply(PVP_RANK);
    reply.putInt(rank);
    // Ranked players get a shorter record than putOpponents writes, without team or level, and
    // with the rank after the head.
    putList(reply, players, [&](const ArenaOpponent& player) {
        reply.putLong(0); // the game doesn't look at it
        reply.putUTF8(player.name);
        reply.putInt(player.head);
        reply.putInt(player.rank);
        reply.putInt(player.power);
    });
    return reply;
}

// --- The ring of rivals

Package ringLevel(const RingLevel& level)
{
    Package reply = acceptedReply(RIVAL_TAB_INFO);
    putLevel(reply, level);
    return reply;
}

Package ringInfo(const RingInfo& info)
{
    Package reply = acceptedReply(RIVAL_INFO);
    reply.putInt(info.cleared);
    putInts(reply, info.claimed);
    reply.putInt(info.mostPets);
    putInts(reply, info.pets);
    // The same fields as in ringLevel, so a change to putLevel reaches both replies.
    putLevel(reply, info.level);
    putRival(reply, info.holder);
    return reply;
}

Package ringRewards(const Rewards& rewards)
{
    return rewardReply(RIVAL_REWARD, rewards);
}
