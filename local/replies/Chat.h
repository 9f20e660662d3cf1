#pragma once

#include "city/ChatMessage.h"
#include "local/replies/Reply.h"

struct ChatLine
{
    uint64_t id = 1; // later ones are greater
    std::string text;
    bool horn = false;   // in the world channel
    bool notice = false; // in the guild channel: nobody said it
    uint64_t playerID = 0;
    int server = 1;
    std::string name;
    int vip = 0;
    int head = 1;
};
using ChatLines = std::vector<ChatLine>;

Package chatPoll(const ChatLines& system, const ChatLines& world, const ChatLines& guild);
Package chatSent(int diamonds, ChatChannel channel, const ChatLines& lines);
