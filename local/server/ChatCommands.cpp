/*
 * Fills the player's chat and answers what is new in it. Sample lines, guild lines and the
 * player's own all pass through hear(), which gives them ids from a single counter and keeps each
 * channel short. A poll first takes in new lines and then returns, for each channel, those after
 * the id that the game sent. Announcements don't use the channels; they go by the hour.
 */
#include "engine/base/Clock.h"
#include "local/replies/City.h"
#include "local/server/Commands.h"
#include "local/server/Guild.h"

#include <algorithm>

namespace
{
constexpr int LINES_AT_FIRST = 3;

void hear(Player& player, ChatChannel channel, ChatLine line)
{
    // Replaces any id the line came with. Ids rise across all channels of the player, which is
    // what newerThan relies on.
    line.id = ++player.lastChatID;
    ChatLines& lines = player.chat[channel];
    lines.push_back(std::move(line));
    // Drops the oldest line. At least one always stays, so say() can answer with the last line of
    // the channel.
    if (int(lines.size()) > std::max(1, Samples::table("SystemData")["channel_max"].asInt()))
        lines.erase(lines.begin());
}

// With every poll the sample players say one thing more. When all is said they begin again, with a line now and then.
void hearNext(Player& player)
{
    constexpr int PAUSE = 30; // polls
    const Value& lines = Samples::world("chat");
    const int count = lines.asVector().size(), poll = player.chatHeard++;
    if (poll >= count && poll % PAUSE != 0)
        return;
    const Value& said = lines[(poll < count ? poll : poll / PAUSE) % count];
    const std::string speaker = said["by"].asString();
    // A speaker who isn't among the sample players makes the line a notice.
    const Value& who = Samples::world("players")[speaker];
    hear(player, ChatChannel(said["channel"].asInt()),
         {.text = said["text"].asString(),
          .horn = said["horn"].asBool(),
          .notice = who.isNone(),
          .playerID = uint64_t(std::atoll(speaker.c_str())),
          .name = who["name"].asString(),
          .vip = who["vip"].asInt(),
          .head = who["head"].asInt()});
}

ChatLines newerThan(uint64_t id, const ChatLines& lines)
{
    ChatLines newer;
    for (const ChatLine& line : lines)
        if (line.id > id)
            newer.push_back(line);
    return newer;
}

// What has been said in the guild since.
void hearGuild(Player& player)
{
    const Guild* guild = Guild::find(player.id);
    if (!guild)
        return;
    for (const ChatLine& line : newerThan(player.guild.heard, guild->said))
    {
        // This is the guild's own id, noted so that the line isn't heard twice. hear() numbers a
        // copy for the player, so the two ids must not be mixed up.
        player.guild.heard = line.id;
        hear(player, CHAT_GUILD, line);
    }
}

Package pollChat(Player& player, Package& request)
{
    for (int lines = player.chatHeard == 0 ? LINES_AT_FIRST : 1; lines > 0; --lines)
        hearNext(player);
    hearGuild(player);
    // The three ids are read in statements of their own, since C++ doesn't fix the order in which
    // arguments of one call are evaluated.
    const ChatLines system = newerThan(request.getLong(), player.chat[CHAT_SYSTEM]);
    const ChatLines world = newerThan(request.getLong(), player.chat[CHAT_WORLD]);
    const ChatLines guild = newerThan(request.getLong(), player.chat[CHAT_GUILD]);
    return chatPoll(system, world, guild);
}

void payForHorn(Player& player)
{
    const ValueMap& system = Samples::table("SystemData");
    const int horn = system["horn_free_item"].asInt();
    // A horn from the bag is used first, and diamonds are paid only when there is none.
    if (player.items.contains(horn))
        player.pay(horn, 1);
    else
        player.pay(MONEY_DIAMOND, system["horn_cost_rmb"].asInt());
}

Package sayInGuild(Player& player, const ChatLine& line)
{
    Guild* guild = Guild::find(player.id);
    if (!guild)
        throw Refusal{Refusal::NO_GUILD};
    // Noted before anything is heard, so the answer holds the player's line and also any guild
    // lines that arrived before it.
    const uint64_t last = player.lastChatID;
    guild->say(line);
    hearGuild(player);
    return chatSent(player.money[MONEY_DIAMOND], CHAT_GUILD, newerThan(last, player.chat[CHAT_GUILD]));
}

Package say(Player& player, Package& request)
{
    const int channel = request.getByte();
    // Has to be read although it isn't used, or the text would be read from the wrong place.
    request.getLong(); // the last line that the game knows
    const std::string text = request.getUTF8();
    if (text.empty() || (channel != CHAT_WORLD && channel != CHAT_HORN && channel != CHAT_GUILD))
        throw Refusal{Refusal::NOT_POSSIBLE};
    if (channel == CHAT_HORN)
        payForHorn(player);
    const ChatLine line{.text = text,
                        .horn = channel == CHAT_HORN,
                        .playerID = player.id,
                        .server = player.server,
                        .name = player.name,
                        .vip = player.vip,
                        .head = player.head};
    if (channel == CHAT_GUILD)
        return sayInGuild(player, line);
    // A line with a horn goes to the world channel too, and only its horn mark sets it apart.
    hear(player, CHAT_WORLD, line);
    return chatSent(player.money[MONEY_DIAMOND], CHAT_WORLD, {player.chat[CHAT_WORLD].back()});
}

// One after the login, then one more each hour. The hour is its time.
Package announce(Player& player, Package& request)
{
    constexpr int FROM_LEVEL = 5; // until then they would cover buttons that the guide points at
    constexpr int64_t HOUR = 3600 * 1000;
    // The hour, counted from the clock's zero, is also the id of the line: the game sends back the
    // last one it got, and nothing new comes until the next hour.
    const uint64_t last = request.getLong(), hour = Clock::now() / HOUR;
    const ValueVector texts = Samples::world("announcements").asVector();
    // exchange() returns the old value, so this is true for the first request only, which gets an
    // empty answer.
    const bool isGreeted = !std::exchange(player.hasAskedForNews, true); // by an advertisement, which they read first
    if (isGreeted || player.level < FROM_LEVEL || last >= hour || texts.empty())
        return marquee({});
    // The texts take turns by the hour: hour 10 with 4 texts gives the one at index 2.
    return marquee({{hour, texts[int(hour % uint64_t(texts.size()))].asString()}});
}
}

const Commands CHAT_COMMANDS{
    {CHAT_POLL, pollChat},
    {CHAT_SEND, say},
    {MARQUEE, announce},
};
