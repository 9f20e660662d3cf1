/*
 * Builds the replies to guild requests: each function starts an accepted package, directly or
 * through a helper, and appends its fields one after another. The fields carry no names, so the
 * put calls have to keep the order and width in which the game reads them. Layouts that more than
 * one reply uses sit in helpers, and putGuildMates is visible outside because the training pool's
 * reply ends with the same list. Nothing is kept between calls.
 */
#include "local/replies/Guild.h"

namespace
{
// Members, requests and guild mates all begin with these five fields, so a change here shifts what
// follows in three kinds of list.
void putPlayer(Package& reply, const ListedPlayer& player)
{
    reply.putLong(player.id);
    reply.putInt(player.server);
    reply.putUTF8(player.name);
    reply.putInt(player.head);
    reply.putInt(player.level);
}

// guildEntry and guildPage both write their guilds here, which keeps the two lists alike.
void putPage(Package& reply, const std::vector<ListedGuild>& guilds)
{
    putList(reply, guilds, [&](const ListedGuild& guild) {
        reply.putLong(guild.id);
        reply.putInt(guild.server);
        reply.putUTF8(guild.name);
        reply.putInt(guild.icon);
        reply.putInt(guild.level);
        reply.putByte(guild.joinRule);
        reply.putInt(guild.levelLimit);
        reply.putInt(guild.members);
        reply.putInt(guild.memberLimit);
        reply.putByte(guild.isAsked);
    });
}

Package answerWithByte(HttpOrder order, bool value)
{
    Package reply = acceptedReply(order);
    reply.putByte(value);
    return reply;
}
}

// --- Finding one

Package guildEntry(int guildLevel, const std::vector<ListedGuild>& firstPage)
{
    Package reply = acceptedReply(GUILD_INTO);
    reply.putInt(guildLevel);
    // Only level 0 is followed by a list. With level 3 the reply ends after that number and
    // firstPage is ignored, so the reader has to look at the level before it expects guilds.
    if (guildLevel == 0)
        putPage(reply, firstPage);
    return reply;
}

Package guildPage(const std::vector<ListedGuild>& guilds)
{
    Package reply = acceptedReply(GUILD_LIST);
    putPage(reply, guilds);
    return reply;
}

Package guildJoined(int guildLevel)
{
    return numberReply(GUILD_JOIN, guildLevel);
}

Package guildFounded(int diamonds, uint64_t guild)
{
    Package reply = acceptedReply(GUILD_CREATE);
    reply.putInt(diamonds);
    reply.putLong(guild);
    return reply;
}

// --- Its hall

Package guildInfo(const GuildRecord& guild)
{
    Package reply = acceptedReply(GUILD_INFO);
    reply.putLong(guild.id);
    reply.putInt(guild.server);
    reply.putUTF8(guild.name);
    reply.putInt(guild.icon);
    reply.putInt(guild.level);
    reply.putByte(guild.joinRule);
    reply.putInt(guild.levelLimit);
    reply.putInt(guild.memberLimit);
    reply.putInt(guild.eliteLimit);
    // A member is putPlayer's block and then four fields of its own, of which the title has to fit
    // in one byte.
    putList(reply, guild.members, [&](const GuildMember& member) {
        putPlayer(reply, member.player);
        reply.putByte(member.title);
        reply.putLong(member.lastLogin);
        reply.putInt(member.credits);
        reply.putInt(member.creditsTotal);
    });
    return reply;
}

Package guildRequests(const std::vector<GuildRequest>& requests)
{
    Package reply = acceptedReply(GUILD_REQUEST);
    putList(reply, requests, [&](const GuildRequest& request) {
        putPlayer(reply, request.player);
        reply.putLong(request.time);
    });
    return reply;
}

Package guildNotice(const std::string& notice, bool canEdit)
{
    Package reply = acceptedReply(GUILD_NOTICE);
    reply.putUTF8(notice);
    reply.putByte(canEdit);
    return reply;
}

Package guildWelfare(bool isTaken, const Rewards& rewards)
{
    Package reply = acceptedReply(GUILD_BENEFIT_INFO);
    reply.putByte(isTaken);
    // The rewards follow whether or not they are taken, so the reader finds a list in either case.
    putRewards(reply, rewards);
    return reply;
}

// --- Stamina for each other

void putGuildMates(Package& reply, const std::vector<GuildMate>& mates)
{
    putList(reply, mates, [&](const GuildMate& mate) {
        putPlayer(reply, mate.player);
        reply.putByte(mate.hasStar);
        reply.putByte(mate.canBeHelped);
    });
}

Package guildStamina(int sendsLeft, int waiting, const std::vector<GuildMate>& mates)
{
    Package reply = acceptedReply(GUILD_STAMINA_INFO);
    reply.putInt(sendsLeft);
    reply.putInt(waiting);
    putGuildMates(reply, mates);
    return reply;
}

Package guildStar(bool hasStar)
{
    return answerWithByte(GUILD_SIGN_STAR, hasStar);
}

Package staminaSent(bool canSendMore)
{
    return answerWithByte(GUILD_STAMINA_SEND, canSendMore);
}

Package staminaTaken(int gained, int stamina, uint64_t staminaTime)
{
    Package reply = acceptedReply(GUILD_STAMINA_TAKE);
    reply.putInt(gained);
    reply.putInt(stamina);
    reply.putLong(staminaTime);
    return reply;
}
