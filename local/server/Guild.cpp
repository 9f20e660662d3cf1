/*
 * Keeps the guilds in one map, filled from the sample world on first use, and lets their sample
 * members act. Commands reach a guild through find or of; welcome turns the time a player was away
 * into calls of liveOn, which picks the next member and deed by the guild's counter. Game::attempt
 * copies the map and puts it back after a refusal, but the counters of strangers and chat lines
 * lie outside it and simply go on.
 */
#include "local/server/Guild.h"

#include "engine/base/Clock.h"
#include "local/server/GuildActivities.h"
#include "local/server/People.h"
#include "local/server/Player.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"

#include <algorithm>
#include <utility>

namespace
{
constexpr const char* NOT_A_MEMBER = "你已经不在公会里了";
constexpr int HOUR = 3'600'000;

// --- The guilds of the sample world

int strangersMet = 0;

uint64_t nextStranger()
{
    return People::FIRST_STRANGER + uint64_t(strangersMet++);
}

// Needs the guild's name and level beforehand. Named players of the sample world come first, then
// strangers fill it up to the number in the sample.
void fill(Guild& guild, const Value& sample)
{
    for (const auto& [id, player] : Samples::world("players").asMap())
        if (player["guild"].asString() == guild.name)
            guild.members[std::stoull(id)] = {};
    while (int(guild.members.size()) < sample["members"].asInt())
        guild.members[nextStranger()] = {};

    // The order of ids decides the rank: the lowest is president, the next ones are elites. Place
    // 3 was last seen 9 hours ago; the uint64_t is needed because 25 * 25 hours in milliseconds
    // exceed an int. With 20 members at level 5, place 0 has earned 12000 credits and still has
    // 4000.
    for (int place = 0; auto& [id, member] : guild.members)
    {
        member.title = place == 0 ? PRESIDENT : place <= sample["elites"].asInt() ? ELITE : MEMBER;
        member.lastSeen = uint64_t(Clock::now()) - uint64_t(place) * place * HOUR;
        member.creditsTotal = 120 * guild.level() * (int(guild.members.size()) - place);
        member.credits = member.creditsTotal / 3;
        ++place;
    }
}

std::map<uint64_t, Guild> sampleGuilds()
{
    std::map<uint64_t, Guild> guilds;
    for (const Value& sample : Samples::world("guilds").asVector())
    {
        // Taken before guilds[id] adds an entry: the first guild gets 101, the second 102.
        const uint64_t id = 101 + guilds.size();
        Guild& guild = guilds[id];
        guild.id = id;
        guild.name = sample["name"].asString();
        guild.icon = sample["icon"].asInt();
        guild.joinRule = sample["joins"].asInt();
        guild.levelLimit = sample["from_level"].asInt();
        guild.notice = sample["notice"].asString();
        guild.subjects.fill({.level = std::max(1, sample["level"].asInt() - 1)});
        guild.subjects[0].level = sample["level"].asInt();
        guild.raid = {.week = weekNow(), .stage = std::max(1, guild.level() - 3)};
        fill(guild, sample);
    }
    return guilds;
}

// --- What sample members do

void askToJoin(Guild& guild, uint64_t /*member*/)
{
    constexpr size_t MOST_WAITING = 8;
    constexpr int LONGEST_WAIT = 7; // hours
    // The time is set back by up to 6 hours so that requests differ: after 16 deeds it is 2 hours
    // ago.
    if (guild.joinRule != Guild::NOBODY && guild.requests.size() < MOST_WAITING)
        guild.requests[nextStranger()] = uint64_t(Clock::now()) - uint64_t(guild.deeds % LONGEST_WAIT) * HOUR;
}

void sendStamina(Guild& guild, uint64_t /*member*/)
{
    for (auto& [id, member] : guild.members)
        if (id < People::FIRST_SAMPLE)
            member.staminaWaiting += Guild::STAMINA_GIFT;
}

// One after the other. The member is who does it.
constexpr void (*DEEDS[])(Guild& guild, uint64_t member) = {
    askToJoin,
    sendStamina,
    GuildActivities::someoneFights,
    GuildActivities::someoneTakesShares,
    GuildActivities::everyoneDonates,
    GuildActivities::someoneHelpsToTrain,
    GuildActivities::someoneSendsAPacket,
};
}

std::map<uint64_t, Guild>& Guild::all()
{
    static std::map<uint64_t, Guild> guilds = sampleGuilds();
    return guilds;
}

Guild* Guild::find(uint64_t player)
{
    for (auto& [id, guild] : all())
        if (guild.members.contains(player))
        {
            // Looking a guild up is what starts its raid anew in a new week, with all but the week
            // at the defaults.
            if (guild.raid.week != weekNow())
                guild.raid = {.week = weekNow()};
            return &guild;
        }
    return nullptr;
}

Guild& Guild::of(const Player& player)
{
    Guild* guild = find(player.id);
    if (!guild)
        throw Refusal{NOT_A_MEMBER};
    People::remember(player);
    // Overwrites the time of the last visit. Whoever still needs it, as welcome does, has to come
    // through find instead.
    guild->members[player.id].lastSeen = Clock::now();
    return *guild;
}

int Guild::count(int title) const
{
    return int(std::ranges::count_if(members, [title](const auto& entry) { return entry.second.title == title; }));
}

void Guild::add(uint64_t player, int title)
{
    // Joining one guild ends the requests in all of them. The new record below replaces an old
    // one, so credits start at zero.
    for (auto& [id, guild] : all())
        guild.requests.erase(player);
    members[player] = {.title = title, .lastSeen = uint64_t(Clock::now())};
}

void Guild::say(ChatLine line)
{
    static uint64_t lines = 0;
    line.id = ++lines;
    said.push_back(std::move(line));
}

void Guild::liveOn()
{
    std::vector<uint64_t> others;
    for (const auto& [id, member] : members)
        if (id >= People::FIRST_SAMPLE)
            others.push_back(id);
    if (others.empty())
        askToJoin(*this, 0);
    else
    {
        // With 4 sample members, deed 9 falls to the second of them and is the third in the list,
        // a fight. Some deeds read the counter as well, so it rises only after the call.
        const uint64_t member = others[size_t(deeds) % others.size()];
        members[member].lastSeen = Clock::now();
        DEEDS[size_t(deeds) % std::size(DEEDS)](*this, member);
    }
    ++deeds;
}

void Guild::welcome(uint64_t player)
{
    constexpr int PAUSE = 3 * HOUR;
    const uint64_t now = Clock::now();
    const uint64_t away = now - std::exchange(members.at(player).lastSeen, now);
    // One deed for 3 hours away, but at least one and at most as many as the list has: 10 hours
    // give 3.
    for (size_t left = std::clamp<size_t>(away / PAUSE, 1, std::size(DEEDS)); left > 0; --left)
        liveOn();
}
