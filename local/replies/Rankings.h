/*
 * Declares a row of a ranking and the function that turns rows into a reply.
 */
#pragma once

#include "local/replies/Reply.h"

struct RankedPlayer
{
    uint64_t id = 0;
    int server = 1;
    std::string name;
    int head = 1;
    int level = 1;
    int value = 0; // what the list goes by
};
Package rankList(const std::string& guildOfTheFirst, const std::vector<RankedPlayer>& players);
