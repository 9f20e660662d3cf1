/*
 * Plays guild members against a local server, which keeps the guilds. A player is just the id and
 * mark in the user object, so a test logs two accounts in, keeps both identities and swaps them to
 * take turns. ask returns the reply to a request, and refusalOf the key of the text that refuses
 * it, which is empty if the request went well. What one player does is then checked through the
 * eyes of the other.
 */
#include "LocalGame.h"
#include "city/ChatMessage.h"
#include "guild/GongHuiListLayer.h"
#include "guild/GuildMates.h"

#include <gtest/gtest.h>

namespace
{
// Two players of one server, who take turns.
class LocalGuild : public LocalGame
{
protected:
    LocalGuild() : LocalGame("veteran") {}

    struct Identity
    {
        uint64_t id;
        std::string mark;
    };
    Identity enterAs(const std::string& account)
    {
        user->loginName = account;
        logIn();
        // The login has filled these in; the next one overwrites them, so they are copied.
        return {user->playerID, user->serverUniqueID};
    }
    static void play(const Identity& player)
    {
        // No new login: the requests that follow carry this identity.
        user->playerID = player.id;
        user->serverUniqueID = player.mark;
    }
    int levelOfOwnGuild()
    {
        // The reply begins with the guild's level, which is 0 for a player without a guild.
        return ask([] { message->sendGHInto(); }).getInt();
    }
    GuildRecord guild()
    {
        Package reply = ask([] { message->sendGHInfo(); });
        return readGuild(reply).value_or(GuildRecord{});
    }
};
}

TEST_F(LocalGuild, WhatOneMemberDoesTheOtherFindsDone)
{
    const Identity ann = enterAs("ann"), bo = enterAs("bo");
    play(ann);
    Package founded = ask([] { message->sendGHCreate("Dawn", 3); });
    // Replies are read in order: this number stands before the guild's id and has to be taken off
    // first.
    founded.getInt();
    const uint64_t id = founded.getLong();
    EXPECT_EQ(levelOfOwnGuild(), 1);

    play(bo);
    // Success only means that the request has been filed; bo belongs to the guild once a member
    // with the right to do so accepts him.
    EXPECT_EQ(ask([=] { message->sendGHJoin(int64_t(id)); }).getInt(), 0);
    EXPECT_EQ(levelOfOwnGuild(), 0) << "Ann has not answered yet";
    EXPECT_NE(refusalOf([=] { message->sendGHRequestOption(bo.id, 1); }), "") << "from outside";

    play(ann);
    EXPECT_EQ(refusalOf([=] { message->sendGHRequestOption(bo.id, 1); }), "");
    EXPECT_EQ(refusalOf([=] { message->sendGHSendTili(bo.id); }), "");
    EXPECT_NE(refusalOf([=] { message->sendGHSendTili(bo.id); }), "") << "twice in a day";

    play(bo);
    EXPECT_EQ(levelOfOwnGuild(), 1);
    // bo is a plain member and can't expel the president.
    EXPECT_EQ(refusalOf([=] { message->sendGHPriv(ann.id, int(MemberAction::EXPEL)); }), "xtts206");
    // Ann's present can be fetched once; the second try is refused.
    EXPECT_EQ(ask([] { message->sendGHLqTili(); }).getInt(), 5);
    EXPECT_NE(refusalOf([] { message->sendGHLqTili(); }), "");
    EXPECT_EQ(refusalOf([] { message->sendChat(CHAT_GUILD, 0, "Thanks"); }), "");

    play(ann);
    Package chat = ask([] { message->sendChatContent(0, 0, 0); });
    EXPECT_EQ(readChatMessages(chat).back().record["KEY_CHAT_CONTENT"].asString(), "Thanks");
    // The president can't leave while bo is still a member; she has to hand over first.
    EXPECT_EQ(refusalOf([] { message->sendGHQuit(); }), "ghjm50");
    EXPECT_EQ(refusalOf([=] { message->sendGHPriv(bo.id, int(MemberAction::HAND_OVER)); }), "");
    EXPECT_EQ(refusalOf([] { message->sendGHQuit(); }), "");
    EXPECT_EQ(levelOfOwnGuild(), 0);

    play(bo);
    // Stops here if there is no president, as the next line would read from nothing.
    ASSERT_TRUE(guild().president());
    EXPECT_EQ(guild().president()->player.id, bo.id);
    EXPECT_EQ(guild().members.size(), 1u);
}

TEST_F(LocalGuild, TheSampleGuildsTakePlayersIn)
{
    enterAs("ann");
    Package entry = ask([] { message->sendGHInto(); });
    EXPECT_EQ(entry.getInt(), 0);
    // The level has been taken off above; the list reads on from there and has to use up the rest.
    EXPECT_TRUE(GongHuiListLayer::create(entry));
    EXPECT_TRUE(entry.complete());
    constexpr int ON_REQUEST = 101;
    EXPECT_EQ(ask([] { message->sendGHJoin(ON_REQUEST); }).getInt(), 0);
    // The officers decide between two requests of the player: the join was only filed, and the
    // next question finds it accepted.
    EXPECT_EQ(levelOfOwnGuild(), 5) << "its officers have thought about it";
    const GuildRecord guild = this->guild();
    EXPECT_GT(guild.members.size(), 12u);
    EXPECT_EQ(user->guildJob, MEMBER);
    for (const GuildMember& member : guild.members)
        if (member.player.id != user->playerID)
        {
            // The members of the samples are not mere names: each can be looked up like a real
            // player.
            EXPECT_EQ(refusalOf([&] { message->sendShowPlayer(member.player.id); }), "") << member.player.name;
        }
}

TEST_F(LocalGuild, APlayerTakesOnePacketOfAKindADayInWhateverGuild)
{
    enterAs("ann");
    const auto take = [] { message->sendGHHbGain(2); };
    for (const int guild : {101, 102})
    {
        ask([=] { message->sendGHJoin(guild); });
        EXPECT_GT(levelOfOwnGuild(), 0);
        // The packet from guild 101 uses up the day, so the same kind is refused in 102, although
        // the player is new there.
        EXPECT_EQ(refusalOf(take).empty(), guild == 101);
        EXPECT_EQ(refusalOf([] { message->sendGHQuit(); }), "");
    }
}
