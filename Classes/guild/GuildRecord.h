#pragma once

#include "net/Package.h"

#include <optional>
#include <string>
#include <vector>

enum GuildTitle
{
    MEMBER = 1,
    ELITE = 2,
    PRESIDENT = 3
};
struct GuildMember
{
    uint64_t id = 0;
    int server = 0, head = 0, level = 0;
    int title = MEMBER;
    uint64_t lastLogin = 0;
    int credits = 0, creditsTotal = 0;
    std::string name;
};
struct GuildRecord
{
    std::string name;
    int icon = 0, level = 0, joinRule = 0, levelLimit = 0, memberLimit = 0, eliteLimit = 0;
    std::vector<GuildMember> members;
    int count(GuildTitle title) const;
    const GuildMember* president() const;
};
std::optional<GuildRecord> readGuild(Package& reply); // none: cut short

// What screens say about it.
//
//     addFact(panel, lang("ghjm39"), SAND_TEXT, guildJoinRule(guild.joinRule), WHITE_TEXT, {15, 28});
std::string guildTitle(int title);
std::string guildJoinRule(int rule);
std::string guildLevelLimit(int level);
std::string daysAgo(uint64_t time, const char* today); // a language key for less than a day
