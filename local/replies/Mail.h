#pragma once

#include "local/replies/Reply.h"

enum MailState
{
    MAIL_UNREAD = 1,
    MAIL_WAITING = 2, // read, its gifts are still there
    MAIL_FINISHED = 3
};

struct Letter
{
    int id = 1;
    std::string sender;
    int type = 1;
    int state = MAIL_UNREAD;
    std::string time;
    std::string title;
    std::string text;
    Rewards gifts;
};
Package mailList(const std::vector<Letter>& letters);

Package allMailTaken(const std::vector<Rewards>& gifts); // of each letter
