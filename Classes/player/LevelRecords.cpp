/*
 * Reads campaign results from a reply and logs them. Reading moves through the package, so the
 * order of the reads must match the order of the fields in the reply.
 */
#include "player/LevelRecords.h"

#include "engine/base/Log.h"

ValueMap readLevels(Package& reply)
{
    ValueMap levels;
    reply.getList([&] {
        // Braces evaluate their entries from left to right, which keeps the four reads in order;
        // plain function arguments would not guarantee that.
        const ValueMap level{{"levelID", reply.getInt()},
                             {"levelStar", reply.getByte()},
                             {"levelReset", reply.getInt()},
                             {"levelBattleCount", reply.getInt()}};
        levels[level["levelID"].asString()] = level;
    });
    return levels;
}

void logLevels(const ValueMap& levels)
{
    int index = 0;
    logLine("通关数量:%i", levels.size());
    for (const auto& [id, level] : levels)
        logLine("  [%i]关卡ID:%i 星级:%i 每日重置:%i 每日通关:%i", index++, level["levelID"].asInt(),
                level["levelStar"].asInt(), level["levelReset"].asInt(), level["levelBattleCount"].asInt());
}

int countAwards(Package& reply)
{
    int awards = 0;
    reply.getList([&] {
        // The value isn't needed, but reading it leads on to the next entry.
        reply.getByte();
        ++awards;
    });
    return awards;
}
