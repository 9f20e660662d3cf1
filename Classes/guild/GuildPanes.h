#pragma once

#include "guild/GuildRecord.h"
#include "ui/Pane.h"

// The tabs of the guild's own screen, each in a source file of its own. Both show the record that the screen keeps, and
// change it with what the server accepts.
class GuildPane : public Pane
{
public:
    virtual void refresh() = 0; // when the record has changed
};

GuildPane* createGuildMembers(GuildRecord& guild);

struct GuildRequest
{
    ListedPlayer player;
    uint64_t time = 0;
};
GuildPane* createGuildRequests(GuildRecord& guild, const std::vector<GuildRequest>& requests);
