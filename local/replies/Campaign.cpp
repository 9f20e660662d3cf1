/*
 * Builds the replies about the campaign's levels, sweeps and boxes of stars. The records of levels
 * have a writer of their own, which appends to a reply that the caller has begun; levelRecords
 * wraps it into a whole reply.
 */
#include "local/replies/Campaign.h"

void putLevels(Package& reply, const std::map<int, ClearedLevel>& levels)
{
    // The map yields levels by ascending number, without duplicates.
    putList(reply, levels, [&](const auto& entry) {
        reply.putInt(entry.first);
        reply.putByte(entry.second.stars);
        reply.putInt(entry.second.resetsToday);
        reply.putInt(entry.second.clearsToday);
    });
}

Package levelRecords(const std::map<int, ClearedLevel>& levels)
{
    Package reply = acceptedReply(RAID_REFRESH);
    putLevels(reply, levels);
    return reply;
}

Package sweepResult(const SweepResult& result)
{
    Package reply = acceptedReply(BATTLE_QUICKLY);
    reply.putByte(0); // of no use to the game
    reply.putInt(result.gold);
    reply.putInt(result.level);
    reply.putInt(result.exp);
    reply.putInt(result.stamina);
    reply.putLong(result.staminaTime);
    // Each round lists its own gold, experience and items, while the totals above are sent once,
    // and so are the extras below.
    putList(reply, result.rounds, [&](const SweptRound& round) {
        reply.putInt(round.gold);
        reply.putInt(round.exp);
        putRewards(reply, round.items);
    });
    putRewards(reply, result.extras);
    return reply;
}

Package starBoxesOpened(const std::vector<int>& taken, const Rewards& rewards)
{
    Package reply = acceptedReply(RAID_AWARD_BOX);
    // Boxes go out as bytes, not as the ints that putInts is used for elsewhere, and must fit into
    // one.
    putList(reply, taken, [&](int box) { reply.putByte(box); });
    putRewards(reply, rewards);
    return reply;
}
