/*
 * Answers requests to list, send and take red packets, through the command table at its end. A
 * request to take or inspect one is first resolved to a RedPacket in the guild's shared set from
 * GuildActivities::packetsOf, so what one member takes is gone for the others. Both sources then
 * meet in takeShare, which checks the packet itself, while the limits per player and day are kept
 * in player.today.packets.
 */
#include "local/replies/GuildActivities.h"
#include "local/server/Commands.h"
#include "local/server/GuildActivities.h"
#include "local/server/People.h"

#include <algorithm>

// Red packets: those that the game puts up for a guild, and those that its members send.
namespace
{
constexpr int SENT_A_DAY = 3;
constexpr const char* NO_PACKETS_LEFT = "ghjm119";
constexpr const char* NO_SHARES_LEFT = "ghjm120";
constexpr const char* ALL_GONE = "这个红包已经被抢完了";

// The order must match GuildPackets::fromGame and Today::amounts, which are read with the same
// index.
constexpr MoneyType CONTENTS[] = {MONEY_GOLD, MONEY_DIAMOND, MONEY_REFINE};

Package listShares(HttpOrder order, const RedPacket& packet)
{
    std::vector<PacketShare> shares;
    for (const auto& [player, amount] : packet.taken)
    {
        const ListedPlayer who = People::listed(player);
        shares.push_back({who.server, who.name, amount});
    }
    return packetShares(order, shares);
}

int takeShare(Player& player, RedPacket& packet, int content)
{
    check(!packet.isTakenBy(player.id));
    check(packet.shares > 0, ALL_GONE);
    const int gain = packet.take(player.id);
    player.give({CONTENTS[content], gain});
    return gain;
}

// --- From the game

SystemPacket describe(const RedPacket& packet, int content, const Player& player)
{
    // The packet keeps only the shares that are left, so the full number is added up: 7 left and 3
    // taken make 10.
    SystemPacket described{.content = content + 1,
                           .amount = packet.amount,
                           .left = packet.shares,
                           .shares = packet.shares + int(packet.taken.size()),
                           .isTaken = player.today.packets.fromGame.contains(content)};
    if (const RedPacket::Share* largest = packet.largest())
    {
        const ListedPlayer luckiest = People::listed(largest->player);
        described.server = luckiest.server;
        described.name = luckiest.name;
    }
    return described;
}

Package listFromGame(Player& player, Package&)
{
    std::vector<SystemPacket> packets;
    // The size before each push is the index of the packet at hand: 0, 1, 2.
    for (const RedPacket& packet : GuildActivities::packetsOf(Guild::of(player)).fromGame)
        packets.push_back(describe(packet, int(packets.size()), player));
    return systemPackets(player.today.packets.sent, packets);
}

std::pair<RedPacket&, int> gamePacketIn(const Player& player, Package& request)
{
    const int content = request.getByte() - 1;
    // A byte of 1 to 3 becomes 0 to 2, while 0 gives -1, so both ends are checked before the array
    // is indexed.
    check(content >= 0 && content < int(std::size(CONTENTS)));
    return {GuildActivities::packetsOf(Guild::of(player)).fromGame[content], content};
}

Package takeFromGame(Player& player, Package& request)
{
    const auto [packet, content] = gamePacketIn(player, request);
    // The set belongs to the player, so someone who changes guilds can't take the same content
    // twice a day. The check in takeShare knows only this one packet.
    check(player.today.packets.fromGame.insert(content).second);
    const int gain = takeShare(player, packet, content);
    return systemShare(gain, describe(packet, content, player));
}

Package showGamePacket(Player& player, Package& request)
{
    return listShares(GUILD_PACKET_DETAILS, gamePacketIn(player, request).first);
}

// --- From members

Package send(Player& player, Package& request)
{
    const int type = request.getInt();
    const Value& row = Samples::row("GuildRedPacket", type);
    Guild& guild = Guild::of(player);
    // isNone stands first, so that an unknown type is refused before its columns are read.
    check(!row.isNone() && player.vip >= row["vip_lv"].asInt());
    check(player.today.packets.sent < SENT_A_DAY, NO_PACKETS_LEFT);
    player.pay(MONEY_DIAMOND, row["cost"].asInt());
    player.give(rewardsOf(row["rewards"]));
    ++player.today.packets.sent;
    GuildActivities::sendPacket(guild, player.id, type);
    return acceptedReply(GUILD_PACKET_SEND);
}

Package listFromMembers(Player& player, Package&)
{
    std::vector<MemberPacket> packets;
    for (const RedPacket& packet : GuildActivities::packetsOf(Guild::of(player)).fromMembers)
    {
        const ListedPlayer sender = People::listed(packet.sender);
        packets.push_back(
            {packet.id, packet.type, sender.server, sender.name, packet.shares, packet.isTakenBy(player.id)});
    }
    return memberPackets(player.today.packets.grabbed, player.today.packets.amounts, packets);
}

// The reference points into the guild's vector and holds only until packets are added or removed
// there.
RedPacket& memberPacketIn(const Player& player, Package& request)
{
    std::vector<RedPacket>& packets = GuildActivities::packetsOf(Guild::of(player)).fromMembers;
    const auto packet = std::ranges::find(packets, request.getInt(), &RedPacket::id);
    check(packet != packets.end(), ALL_GONE);
    return *packet;
}

Package grab(Player& player, Package& request)
{
    RedPacket& packet = memberPacketIn(player, request);
    GuildPackets::Today& today = player.today.packets;
    check(today.grabbed < Samples::row("VIP", player.vip)["red_packet_times"].asInt(), NO_SHARES_LEFT);
    // Two types share one content: 1 and 2 give 0 (gold), 3 and 4 give 1 (diamonds), 5 and 6 give
    // 2 (refine stones). A type above 6 would run past CONTENTS and amounts.
    const int content = (packet.type - 1) / 2;
    const int gain = takeShare(player, packet, content);
    // Counted only after takeShare has let the player through, so a refused grab doesn't use up
    // one of the day's.
    ++today.grabbed;
    today.amounts[content] += gain;
    return memberShare(gain, packet.shares);
}

Package showMemberPacket(Player& player, Package& request)
{
    return listShares(GUILD_RUSH_DETAILS, memberPacketIn(player, request));
}
}

const Commands GUILD_PACKET_COMMANDS{
    {GUILD_PACKET_INFO, listFromGame},      {GUILD_PACKET_TAKE, takeFromGame},
    {GUILD_PACKET_DETAILS, showGamePacket}, {GUILD_PACKET_SEND, send},
    {GUILD_RUSH_INFO, listFromMembers},     {GUILD_RUSH, grab},
    {GUILD_RUSH_DETAILS, showMemberPacket},
};
