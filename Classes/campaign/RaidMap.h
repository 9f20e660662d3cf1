#pragma once

#include "net/HttpDelegate.h"

enum RaidMode : int
{
    RAID_NORMAL = 12,
    RAID_ELITE = 13
};

// The campaign's map: chapters and their levels.
class RaidMap : public HttpDelegate
{
public:
    static constexpr int FIRST_ELITE_LEVEL = 1'910'000; // and all above

    static RaidMap* createWithLevel(int levelID); // opened on that level
    static RaidMap* createWithMode(RaidMode mode);
};
