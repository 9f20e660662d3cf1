#pragma once

#include "net/Package.h"

#include <string>
#include <vector>

// Replies as the game server writes them. The functions beside this file, one for each command, add the fields; the
// local server and the tests send what they return.
//
//     Package rankList(const std::string& guild)
//     {
//         Package reply = acceptedReply(RANK_LIST);
//         reply.putUTF8(guild);
//         return reply;
//     }
Package acceptedReply(HttpOrder order); // fields follow
Package refusal(HttpOrder order, const std::string& errorKey);
Package syncReply(uint64_t serverTime, const std::vector<int>& redTips = {});

std::string bytesOf(Package reply); // as it goes over the wire

// What a player is given: so many of an item or of a currency.
struct Reward
{
    int id = 0;
    int count = 0;
};
using Rewards = std::vector<Reward>;

// A list goes behind its length.
template <class List, class Write> void putList(Package& reply, const List& list, Write write)
{
    reply.putShort(uint16_t(list.size()));
    for (const auto& entry : list)
        write(entry);
}
template <class Numbers> void putInts(Package& reply, const Numbers& numbers)
{
    putList(reply, numbers, [&](int number) { reply.putInt(number); });
}
void putRewards(Package& reply, const Rewards& rewards);

// Whole replies of one field.
Package numberReply(HttpOrder order, int number);
Package rewardReply(HttpOrder order, const Rewards& rewards);
