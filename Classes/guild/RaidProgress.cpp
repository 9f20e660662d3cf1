/*
 * Reads a raid's state from a reply and joins it with the local table of stages, so that callers
 * get either a full RaidProgress or none.
 */
#include "guild/RaidProgress.h"

#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

#include <algorithm>

Value RaidProgress::row(int number) const
{
    return rows[IntToStr(number)];
}

std::optional<RaidProgress> readRaid(Package& reply)
{
    RaidProgress raid;
    raid.battlesLeft = RaidProgress::BATTLES - std::clamp(reply.getInt(), 0, RaidProgress::BATTLES);
    for (const int stage : reply.getInts())
        raid.rewardsTaken.insert(stage);
    raid.stage = reply.getInt();
    raid.bossHp = reply.getInt();
    const int steps = reply.getInt();
    reply.getList([&] {
        // Read into locals first, as the server comes before the name in the reply but after it in
        // the call below.
        const int server = reply.getInt();
        const std::string name = reply.getUTF8();
        raid.fighters.push_back({user->getShowPlayerName(name, server), reply.getInt()});
    });
    if (!reply.complete())
        return {};
    // Each step adds the table's amount; the product is made in 64 bits and clamped.
    raid.strength = clampToInt(int64_t(user->getBaseSystemMap()["guild_battle_power_up"].asInt()) * steps);
    raid.rows = JSONTools::getInstance()->readJsonFromFile("GuildBattleData.json");
    return raid;
}
