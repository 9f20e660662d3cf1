/*
 * Builds the replies for guild research, red packets, the raid and the training pool. Each
 * function starts an accepted package and appends its arguments in a fixed order, lists entry by
 * entry through putList. The functions share no state and check nothing, so amounts, counts and
 * flags have to be settled before the call.
 */
#include "local/replies/GuildActivities.h"

// --- Research

Package guildTech(int icon, int donated, const std::vector<GuildTech::State>& subjects)
{
    Package reply = acceptedReply(GUILD_TECH_INFO);
    reply.putInt(icon);
    reply.putInt(donated);
    // A subject's number is its place in the vector, counted from 1: three subjects get 1, 2 and
    // 3. The counter lives in the lambda, which has to be mutable for that, and starts at 0 again
    // for each reply. Reordering the vector would renumber the subjects.
    putList(reply, subjects, [&, number = 0](const GuildTech::State& subject) mutable {
        reply.putByte(++number);
        reply.putInt(subject.level);
        reply.putInt(subject.exp);
    });
    return reply;
}

Package techDonated(int money, int balance, int coins, const GuildTech::State& subject)
{
    // The reply holds the subject's level and exp but not its number, so the game has to know from
    // its request which one they belong to.
    Package reply = acceptedReply(GUILD_TECH_DONATE);
    reply.putByte(money);
    reply.putInt(balance);
    reply.putInt(coins);
    reply.putInt(subject.level);
    reply.putInt(subject.exp);
    return reply;
}

// --- Red packets

Package systemPackets(int sent, const std::vector<SystemPacket>& packets)
{
    Package reply = acceptedReply(GUILD_PACKET_INFO);
    // This constant byte has its place in the layout; without it, all that follows would be read
    // one byte too early.
    reply.putByte(0);
    reply.putInt(sent);
    putList(reply, packets, [&](const SystemPacket& packet) {
        reply.putByte(packet.content);
        reply.putInt(packet.amount);
        reply.putInt(packet.left);
        reply.putInt(packet.shares);
        reply.putInt(packet.server);
        reply.putUTF8(packet.name);
        reply.putByte(packet.isTaken);
    });
    return reply;
}

Package systemShare(int gain, const SystemPacket& packet)
{
    Package reply = acceptedReply(GUILD_PACKET_TAKE);
    reply.putInt(gain);
    reply.putInt(packet.amount);
    reply.putInt(packet.left);
    reply.putInt(packet.server);
    reply.putUTF8(packet.name);
    return reply;
}

Package packetShares(HttpOrder order, const std::vector<PacketShare>& shares)
{
    Package reply = acceptedReply(order);
    putList(reply, shares, [&](const PacketShare& share) {
        reply.putInt(share.server);
        reply.putUTF8(share.name);
        reply.putInt(share.amount);
    });
    return reply;
}

Package memberPackets(int grabbed, const std::array<int, 3>& amounts, const std::vector<MemberPacket>& packets)
{
    Package reply = acceptedReply(GUILD_RUSH_INFO);
    reply.putInt(grabbed);
    // The three amounts go out without a count, as the array's size fixes it. With a fourth one, a
    // reader that expects three would take it for the beginning of the packet list.
    for (const int amount : amounts)
        reply.putInt(amount);
    putList(reply, packets, [&](const MemberPacket& packet) {
        reply.putInt(packet.id);
        reply.putInt(packet.type);
        reply.putInt(packet.server);
        reply.putUTF8(packet.sender);
        reply.putInt(packet.left);
        reply.putByte(packet.isTaken);
    });
    return reply;
}

Package memberShare(int gain, int left)
{
    Package reply = acceptedReply(GUILD_RUSH);
    reply.putInt(gain);
    reply.putInt(left);
    return reply;
}

// --- Raid

Package raidInfo(const RaidState& raid)
{
    Package reply = acceptedReply(GUILD_RAID_INFO);
    reply.putInt(raid.battles);
    putInts(reply, raid.rewardsTaken);
    reply.putInt(raid.stage);
    reply.putInt(raid.hp);
    reply.putInt(raid.strength);
    putList(reply, raid.fighters, [&](const RaidFighter& fighter) {
        reply.putInt(fighter.server);
        reply.putUTF8(fighter.name);
        reply.putInt(fighter.battles);
    });
    return reply;
}

Package raidReward(const Rewards& rewards)
{
    return rewardReply(GUILD_RAID_REWARD, rewards);
}

// --- Training pool

Package trainingPool(int helps, const std::vector<PetInTraining>& places, const std::vector<GuildMate>& mates)
{
    Package reply = acceptedReply(GUILD_TRAINING_INFO);
    reply.putInt(helps);
    putList(reply, places, [&](const PetInTraining& place) {
        reply.putInt(place.place);
        reply.putInt(place.pet);
        reply.putInt(place.exp);
    });
    putGuildMates(reply, mates);
    return reply;
}

Package trainingOpened(int diamonds)
{
    return numberReply(GUILD_TRAINING_OPEN, diamonds);
}

Package trainingHelped(bool canHelpMore)
{
    // answerWithByte would build the same, but it is local to Guild.cpp.
    Package reply = acceptedReply(GUILD_TRAINING_SPEED);
    reply.putByte(canHelpMore);
    return reply;
}

Package trainingGains(const std::vector<PetInTraining>& gains)
{
    Package reply = acceptedReply(GUILD_TRAINING_GAIN);
    // Unlike in trainingPool, the place is left out: a gain is told by pet and exp alone.
    putList(reply, gains, [&](const PetInTraining& gain) {
        reply.putInt(gain.pet);
        reply.putInt(gain.exp);
    });
    return reply;
}

Package trainingPet(int gathered)
{
    return numberReply(GUILD_TRAINING_PET, gathered);
}
