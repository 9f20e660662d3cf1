#include "city/ChatMessage.h"

#include "net/Message.h"
#include "net/Package.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

#include <algorithm>

namespace
{
constexpr int MOST_AT_A_GLANCE = 3; // in the small window

void keep(ValueVector& messages, const Value& message, int most)
{
    if (messages.size() >= most)
        messages.erase(0);
    messages.push_back(message);
}

ChatMessage readChatMessage(Package& reply, ChatChannel channel)
{
    const uint64_t id = reply.getLong();
    ValueMap record{
        {"KEY_CHAT_ID", LongToStr(id)}, {"KEY_CHAT_CHANNEL", channel}, {"KEY_CHAT_CONTENT", reply.getUTF8()}};
    if (channel == CHAT_SYSTEM)
        return {id, record};

    const bool marked = reply.getByte() == 1;
    record[channel == CHAT_WORLD ? "KEY_CHAT_LABA" : "KEY_CHAT_SYSTEM"] = marked;
    if (isNotice(record))
        return {id, record};

    record["KEY_CHAT_PLAYERID"] = LongToStr(reply.getLong());
    record["KEY_CHAT_SERVERID"] = reply.getInt();
    record["KEY_CHAT_NAME"] = reply.getUTF8();
    record["KEY_CHAT_VIP"] = reply.getInt();
    record["KEY_CHAT_HEAD"] = reply.getInt();
    return {id, record};
}

// Channels count for themselves: what is older than the last change of a full small window comes too late for it.
void keepAtAGlance(const ChatMessage& message)
{
    const bool full = user->chatAllList.size() >= MOST_AT_A_GLANCE;
    if (full && message.id < user->chatNewestID)
        return;
    if (full)
        user->chatNewestID = message.id;
    keep(user->chatAllList, message.record, MOST_AT_A_GLANCE);
}
}

// A poll brings all channels, the answer to a message only the one that it names.
std::vector<ChatMessage> readChatMessages(Package& reply)
{
    const bool polled = reply.command == CHAT_POLL;
    const int named = polled ? 0 : reply.getByte();
    std::vector<ChatMessage> messages;
    for (const ChatChannel channel : CHAT_CHANNELS)
        if (polled || channel == named)
            reply.getList([&] { messages.push_back(readChatMessage(reply, channel)); });
    return messages;
}

// The answer to the player's own message brings it, and so may a poll that was under way.
bool keepChatMessage(const ChatMessage& message)
{
    const int channel = message.record["KEY_CHAT_CHANNEL"].asInt();
    ValueVector& kept = user->chatChannelLists[channel - 1];
    if (std::ranges::find(kept, message.record) != kept.end())
        return false;
    uint64_t& lastID = user->chatLastIDs[channel];
    lastID = std::max(lastID, message.id);
    keep(kept, message.record, mostChatMessages());
    if (!isThroughHorn(message.record))
        keepAtAGlance(message);
    return true;
}

int mostChatMessages()
{
    return std::max(1, user->getBaseSystemMap()["channel_max"].asInt());
}

bool isNotice(const Value& message)
{
    return message["KEY_CHAT_CHANNEL"].asInt() == CHAT_SYSTEM || message["KEY_CHAT_SYSTEM"].asBool();
}

bool isThroughHorn(const Value& message)
{
    return message["KEY_CHAT_LABA"].asBool();
}

void sendChatMessage(ChatChannel to, ChatChannel reads, const std::string& text)
{
    message->sendChat(to, user->chatLastIDs[reads], text);
    user->lastChatSendTime = TimeNow() + user->getBaseSystemMap()["chat_overdue_time"].asUnsigned();
}

bool mustWaitToChat()
{
    return TimeNow() < user->lastChatSendTime;
}
