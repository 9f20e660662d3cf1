#pragma once

#include "items/PlayerLabels.h"

#include <optional>

enum GuildTitle : int // in the player's record: guildJob, 0 without a guild
{
    MEMBER = 1,
    ELITE = 2,
    PRESIDENT = 3
};

struct GuildMember
{
    ListedPlayer player;
    int title = MEMBER;
    uint64_t lastLogin = 0;
    int credits = 0, creditsTotal = 0;
};

enum class MemberAction
{
    MAKE_ELITE = 1,
    END_ELITE = 2,
    HAND_OVER = 3, // the presidency
    EXPEL = 4
};

// What everybody sees of a guild.
struct GuildHead
{
    uint64_t id = 0;
    int server = 0;
    std::string name;
    int icon = 0, level = 0;
    int joinRule = 0, levelLimit = 0; // who may join
};
GuildHead readGuildHead(Package& reply);

// A guild as its members see it.
struct GuildRecord : GuildHead
{
    int memberLimit = 0, eliteLimit = 0;
    std::vector<GuildMember> members;

    int count(GuildTitle title) const;
    GuildMember* find(uint64_t player); // null: no member
    const GuildMember* president() const;
    void apply(MemberAction action, uint64_t player); // what the server has accepted
};

// Also tells the player's record about the player's own guild. None: the reply is cut short, nothing has changed.
std::optional<GuildRecord> readGuild(Package& reply);

// What screens say about it. Titles are empty without a guild.
//
//     addFact(panel, lang("ghjm39"), SAND_TEXT, guildJoinRule(guild.joinRule), WHITE_TEXT, {15, 28});
std::string guildTitle(int title);
std::string guildJoinRule(int rule);
std::string guildLevelLimit(int level);
std::string guildIcon(int icon);                       // its picture
std::string daysAgo(uint64_t time, const char* today); // a language key for less than a day
