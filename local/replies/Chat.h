#pragma once

#include "local/replies/Reply.h"

enum ChatChannel
{
    CHAT_SYSTEM = 1,
    CHAT_WORLD = 2,
    CHAT_GUILD = 3,
    CHAT_HORN = 4 // only to send: all hear it in the world channel
};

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
