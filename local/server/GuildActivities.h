#pragma once

#include "local/server/Guild.h"

// What a guild does together. The commands of players and the deeds of sample members end here.
namespace GuildActivities
{
enum Subject // of what donations raise
{
    GUILD = 0,
    TRAINING = 1,
    EXPLORING = 2,
    FIRST_OF_PACKETS = 3
};
enum DonationColumn
{
    PRICE,
    EXP,
    COINS
};
const Value& donation(int kind); // a row of the table
bool isFinished(const Guild& guild, int subject);
void donate(Guild& guild, uint64_t member, int subject, int kind);

GuildPackets& packetsOf(Guild& guild); // of today
void sendPacket(Guild& guild, uint64_t member, int type);

// --- What sample members do, one after the other: see Guild.cpp
void everyoneDonates(Guild& guild, uint64_t member);
void someoneFights(Guild& guild, uint64_t member);
void someoneSendsAPacket(Guild& guild, uint64_t member);
void someoneTakesShares(Guild& guild, uint64_t member);
void someoneHelpsToTrain(Guild& guild, uint64_t member);
}
