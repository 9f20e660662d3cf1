#pragma once

#include "engine/base/Value.h"

#include <string>
#include <vector>

class Package;

// A letter in the player's mail box.
struct MailRecord
{
    enum State : int
    {
        UNREAD = 1,
        WAITING = 2, // read, but what came with it is still there
        FINISHED = 3
    };
    static constexpr int FROM_GAME = 1; // type; all others come from somebody

    int id = 0;
    std::string sender;
    int type = 0;
    int state = UNREAD;
    std::string time;
    std::string title;
    std::string text;
    ValueVector gifts;
};

std::vector<MailRecord> readMail(Package& reply);
