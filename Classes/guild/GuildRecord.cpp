/*
 * Reads a guild and its members from a reply, keeps the record in step with what officers do, and
 * turns its numbers into texts. readGuild takes the head first, then the limits and the members,
 * and copies the player's own part to the global user record once all of it has arrived. Later
 * changes go through apply, which finds the member by id and edits the record in place.
 */
#include "guild/GuildRecord.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

#include <algorithm>
#include <ranges>

namespace
{
GuildMember readMember(Package& reply)
{
    // Named entries in braces are evaluated in the order written, which has to be the order of the
    // fields in the reply.
    const GuildMember member{.player = readListedPlayer(reply),
                             .title = reply.getByte(),
                             .lastLogin = reply.getLong(),
                             .credits = reply.getInt(),
                             .creditsTotal = reply.getInt()};
    const ListedPlayer& player = member.player;
    logLine("245 playerName %s playerID %lld playerHead %d playerLv %d playerTitle %d loginTime %lld credits %d "
            "creditsTotal %d",
            player.name.c_str(), static_cast<long long>(player.id), player.head, player.level, member.title,
            static_cast<long long>(member.lastLogin), member.credits, member.creditsTotal);
    return member;
}

void noteOwnGuild(GuildRecord& guild)
{
    user->guildState = guild.level;
    user->guildName = guild.name;
    // If the player is not among the members, guildJob keeps its former value.
    if (const GuildMember* self = guild.find(user->playerID))
        user->guildJob = self->title;
}
}

GuildHead readGuildHead(Package& reply)
{
    return {.id = reply.getLong(),
            .server = reply.getInt(),
            .name = reply.getUTF8(),
            .icon = reply.getInt(),
            .level = reply.getInt(),
            .joinRule = reply.getByte(),
            .levelLimit = reply.getInt()};
}

std::optional<GuildRecord> readGuild(Package& reply)
{
    GuildRecord guild{readGuildHead(reply), reply.getInt(), reply.getInt(), {}};
    reply.getList([&] { guild.members.push_back(readMember(reply)); });
    if (!reply.complete())
        return {};
    // Only after the check, so a reply cut short leaves the user record alone, and only with the
    // members read, since the player's title is looked up among them.
    noteOwnGuild(guild);
    // Null if nobody holds the title; the log then shows an empty name.
    const GuildMember* president = guild.president();
    logLine("245 ghID %llu ghName %s societyLv %d iconIndex %d president %s limitType %d limitLv %d member %d "
            "memberLimit %d eliteCount %d eliteTotal %d",
            static_cast<unsigned long long>(guild.id), guild.name.c_str(), guild.level, guild.icon,
            president ? president->player.name.c_str() : "", guild.joinRule, guild.levelLimit,
            int(guild.members.size()), guild.memberLimit, guild.count(ELITE), guild.eliteLimit);
    return guild;
}

// --- Its members

int GuildRecord::count(GuildTitle title) const
{
    return int(std::ranges::count(members, title, &GuildMember::title));
}

// The pointer leads into members and is good only until that vector grows or shrinks.
GuildMember* GuildRecord::find(uint64_t player)
{
    const auto found = std::ranges::find(members, player, [](const GuildMember& member) { return member.player.id; });
    return found == members.end() ? nullptr : &*found;
}

// Of two that the server names, the later one.
const GuildMember* GuildRecord::president() const
{
    // Searching from the end finds the later of two. The result still points at the element in
    // members itself, not at a copy.
    const auto latestFirst = std::views::reverse(members);
    const auto found = std::ranges::find(latestFirst, PRESIDENT, &GuildMember::title);
    return found == latestFirst.end() ? nullptr : &*found;
}

void GuildRecord::apply(MemberAction action, uint64_t player)
{
    GuildMember* member = find(player);
    // An unknown player is passed over, so applying EXPEL twice does no harm.
    if (!member)
        return;
    switch (action)
    {
    case MemberAction::MAKE_ELITE:
        member->title = ELITE;
        return;
    case MemberAction::END_ELITE:
        member->title = MEMBER;
        return;
    case MemberAction::HAND_OVER:
        // The two swap titles: if an elite member takes over, the player becomes elite, both in
        // the user record and in the list. The successor's title has to be read before it is
        // overwritten below, or the player would stay president.
        user->guildJob = member->title;
        if (GuildMember* self = find(user->playerID))
            self->title = member->title;
        member->title = PRESIDENT;
        return;
    case MemberAction::EXPEL:
        // erase needs an iterator, so the pointer is turned back into its index: the third member
        // lies 2 behind data().
        members.erase(members.begin() + (member - members.data()));
    }
}

// --- What screens say about it

std::string guildTitle(int title)
{
    constexpr const char* TITLES[] = {nullptr, "ghjm46", "jingying", "ghjm44"};
    // The titles start at 1, so the range check also keeps the null at index 0 from reaching lang.
    return title >= MEMBER && title <= PRESIDENT ? lang(TITLES[title]) : "";
}

std::string guildJoinRule(int rule)
{
    constexpr const char* RULES[] = {nullptr, "ghjm13", "ghjm14", "ghjm15"};
    // With four entries the rules 1 to 3 have a text; 0 and anything beyond give an empty one.
    return rule >= 1 && rule < int(std::size(RULES)) ? lang(RULES[rule]) : "";
}

std::string guildLevelLimit(int level)
{
    // The language text serves as the format, so it needs a place for one int.
    return level == 0 ? lang("ghjm47") : formatText(lang("jibie"), level);
}

std::string guildIcon(int icon)
{
    return formatText("ui_gonghui_%d.png", icon);
}

std::string daysAgo(uint64_t time, const char* today)
{
    // Zero and negative counts both give the text for today; 3 is put into ghjm29.
    const int days = user->getCountDownDay(time);
    return days < 1 ? lang(today) : formatText(lang("ghjm29"), days);
}
