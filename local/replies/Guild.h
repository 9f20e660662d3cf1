#pragma once

#include "guild/GuildMates.h"
#include "guild/GuildPanes.h"
#include "local/replies/Reply.h"

// The guild: finding one, and what its members do in its hall.

struct ListedGuild
{
    uint64_t id = 1;
    int server = 1;
    std::string name;
    int icon = 1;
    int level = 1;
    int joinRule = 1;
    int levelLimit = 0;
    int members = 1;
    int memberLimit = 15;
    bool isAsked = false; // by the player, who waits for its answer
};
Package guildEntry(int guildLevel, const std::vector<ListedGuild>& firstPage = {}); // 0: the player is in no guild
Package guildPage(const std::vector<ListedGuild>& guilds);
Package guildJoined(int guildLevel); // 0: its officers have to decide
Package guildFounded(int diamonds, uint64_t guild);

Package guildInfo(const GuildRecord& guild);
Package guildRequests(const std::vector<GuildRequest>& requests);
Package guildNotice(const std::string& notice, bool canEdit);
Package guildWelfare(bool isTaken, const Rewards& rewards); // not taken: they are given with this reply

Package guildStamina(int sendsLeft, int waiting, const std::vector<GuildMate>& mates);
Package guildStar(bool hasStar);
Package staminaSent(bool canSendMore);
Package staminaTaken(int gained, int stamina, uint64_t staminaTime);

void putGuildMates(Package& reply, const std::vector<GuildMate>& mates);
