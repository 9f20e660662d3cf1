#pragma once

#include "engine/base/Value.h"

#include <cstdint>
#include <string>
#include <vector>

class Package;

// Who hears a message. The number goes on the wire.
enum ChatChannel : int
{
    CHAT_SYSTEM = 1, // only the server speaks here
    CHAT_WORLD = 2,
    CHAT_GUILD = 3,
    CHAT_HORN = 4 // only to send: through a loudspeaker, all hear it in the world channel
};
constexpr ChatChannel CHAT_CHANNELS[] = {CHAT_SYSTEM, CHAT_WORLD, CHAT_GUILD}; // to read

// What somebody said, or the server. The player's record keeps the latest messages of each channel.
struct ChatMessage
{
    uint64_t id;
    Value record;
};
std::vector<ChatMessage> readChatMessages(Package& reply); // from where they begin in either reply of the chat
bool keepChatMessage(const ChatMessage& message);          // false: it is kept already
int mostChatMessages();                                    // that a channel keeps and shows

bool isNotice(const Value& message); // nobody's words but the server's
bool isThroughHorn(const Value& message);

// What players say, while they read a channel. Then they have to wait before they may say more.
void sendChatMessage(ChatChannel to, ChatChannel reads, const std::string& text);
bool mustWaitToChat();
