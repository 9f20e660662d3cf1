#pragma once

#include "local/replies/Reply.h"

struct Announcement
{
    uint64_t time = 0; // later ones are greater; the game asks for what is newer than the last it has heard
    std::string text;
};
Package marquee(const std::vector<Announcement>& announcements);
