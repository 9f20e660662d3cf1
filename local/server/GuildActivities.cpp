/*
 * Carries out donations, raid fights and red packets on the state kept in a Guild, and plays the
 * sample members' part in them. Their deeds, called by Guild::liveOn, go through the same donate,
 * hurt, take and sendPacket that hold the rules. Nothing runs on a timer: packetsOf renews the
 * packets when it is first called on another day, so access to them has to go through it.
 */
#include "local/server/GuildActivities.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "guild/GuildTech.h"
#include "local/server/Park.h"
#include "local/server/People.h"
#include "local/server/Samples.h"

#include <algorithm>
#include <utility>

namespace
{
// Has to match the size of Guild::subjects, which it indexes.
constexpr int SUBJECTS = 6;
constexpr int PACKET_TYPES = 6;
constexpr size_t FIRST_PACKETS = 3; // sent early in the morning

const Value& levelRow(int level)
{
    return Samples::row("GuildData", level);
}
}

// --- Research

const Value& GuildActivities::donation(int kind)
{
    return Samples::table("SystemData")["guild_lv_donation"][kind];
}

// A zero in the row of the present level means that there is no next one.
bool GuildActivities::isFinished(const Guild& guild, int subject)
{
    return levelRow(guild.subjects[subject].level)["up_exp"][subject].asInt() == 0;
}

void GuildActivities::donate(Guild& guild, uint64_t member, int subject, int kind)
{
    auto& [level, exp] = guild.subjects[subject];
    exp += donation(kind)[EXP].asInt();
    // One donation can raise several levels, and the rest is kept: 250 with steps of 100 and 120
    // gives two levels and leaves 30. A step of zero ends the loop.
    for (int needed; (needed = levelRow(level)["up_exp"][subject].asInt()) > 0 && exp >= needed; ++level)
        exp -= needed;
    if (isFinished(guild, subject))
        exp = 0;
    // Credits are earned even if the subject is finished and the experience is dropped.
    guild.members.at(member).gain(donation(kind)[COINS].asInt());
}

// --- Raid

int GuildRaid::hp() const
{
    return std::max(0, Samples::row("GuildBattleData", stage)["monter_hp"].asInt() - wounds);
}

int GuildRaid::battlesInAll() const
{
    int sum = 0;
    for (const auto& [member, count] : battles)
        sum += count;
    return sum;
}

void GuildRaid::hurt(int damage)
{
    wounds += damage;
    // Replaces the whole raid, so wounds and battle counts start again at the next stage. Damage
    // beyond the boss's last hp is lost.
    if (hp() == 0)
        *this = {.week = week, .stage = stage + 1};
}

// --- Red packets

bool RedPacket::isTakenBy(uint64_t player) const
{
    return std::ranges::count(taken, player, &Share::player) != 0;
}

// Null while nobody has taken a share. The pointer leads into the list and doesn't outlast the
// next take.
const RedPacket::Share* RedPacket::largest() const
{
    const auto largest = std::ranges::max_element(taken, {}, &Share::amount);
    return largest == taken.end() ? nullptr : &*largest;
}

int RedPacket::take(uint64_t player)
{
    // Twice the average, so that shares vary around it. With 100 for 5 shares it draws 1 to 40;
    // the upper bound of 96 keeps at least 1 for each of the other four. Needs at least one share
    // and no less money than shares, which then stays true. The last share is all that is left.
    const int fair = 2 * amount / shares;
    const int share =
        shares == 1 ? amount : std::clamp(1 + int(Random::next() % uint32_t(fair)), 1, amount - shares + 1);
    amount -= share;
    --shares;
    taken.push_back({player, share});
    return share;
}

GuildPackets& GuildActivities::packetsOf(Guild& guild)
{
    GuildPackets& packets = guild.packets;
    const std::string date = Clock::text(Clock::now() / 1000, "%Y-%m-%d");
    if (packets.date == date)
        return packets;
    // The date has to be set before sendPacket below, which calls packetsOf again and would
    // otherwise start the day over without end.
    packets = {.date = date};
    for (int i = 0; i < int(packets.fromGame.size()); ++i)
    {
        const Value& sizes = levelRow(guild.subjects[FIRST_OF_PACKETS + i].level)["red_packet"];
        // The table lists amount and number of shares in turn: packet 1 reads entries 2 and 3.
        packets.fromGame[i].amount = sizes[2 * i].asInt();
        packets.fromGame[i].shares = sizes[2 * i + 1].asInt();
    }
    // Sample members in order of id send types 1, 3 and 5, as each packet sent makes the list
    // longer.
    for (auto member = guild.members.lower_bound(People::FIRST_SAMPLE);
         member != guild.members.end() && packets.fromMembers.size() < FIRST_PACKETS; ++member)
        sendPacket(guild, member->first, 1 + 2 * int(packets.fromMembers.size()));
    return packets;
}

void GuildActivities::sendPacket(Guild& guild, uint64_t member, int type)
{
    std::vector<RedPacket>& packets = packetsOf(guild).fromMembers;
    const Value& row = Samples::row("GuildRedPacket", type);
    packets.push_back({.id = int(packets.size()) + 1,
                       .type = type,
                       .sender = member,
                       .amount = row["money"][1].asInt(),
                       .shares = row["num"].asInt()});
}

// --- Sample members

// What they may in a day.
void GuildActivities::everyoneDonates(Guild& guild, uint64_t)
{
    const int today = Park::today();
    // Stores today and compares the day before it in one step, so a second call on the same day
    // does nothing.
    if (std::exchange(guild.lastDonations, today) == today)
        return;
    const int subject = guild.deeds % SUBJECTS;
    for (auto member = guild.members.lower_bound(People::FIRST_SAMPLE); member != guild.members.end(); ++member)
        for (int i = 0; i < GuildTech::DONATIONS && !isFinished(guild, subject); ++i)
            donate(guild, member->first, subject, 0);
}

void GuildActivities::someoneFights(Guild& guild, uint64_t member)
{
    constexpr int SHARE = 12; // of what the boss has left
    const int hp = guild.raid.hp();
    // Even the smallest hit on a raid without hp would push it to the next stage.
    if (hp == 0)
        return;
    // Counted before the blow, since a blow that ends the stage clears the counts. With 1200 hp
    // left it does 100 damage, with 6 still 1.
    ++guild.raid.battles[member];
    guild.raid.hurt(std::max(1, hp / SHARE));
}

void GuildActivities::someoneSendsAPacket(Guild& guild, uint64_t member)
{
    sendPacket(guild, member, 1 + guild.deeds % PACKET_TYPES);
}

void GuildActivities::someoneTakesShares(Guild& guild, uint64_t member)
{
    const auto take = [member](RedPacket& packet) {
        // Sample members leave the last share of a packet to the players and take none from their
        // own.
        if (packet.shares > 1 && packet.sender != member && !packet.isTakenBy(member))
            packet.take(member);
    };
    GuildPackets& packets = packetsOf(guild);
    std::ranges::for_each(packets.fromGame, take);
    std::ranges::for_each(packets.fromMembers, take);
}

void GuildActivities::someoneHelpsToTrain(Guild& guild, uint64_t)
{
    for (auto& [id, member] : guild.members)
        if (id < People::FIRST_SAMPLE)
            ++member.trainingHelps;
}
