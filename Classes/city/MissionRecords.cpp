/*
 * Turns the server's task lists into one map, keyed by task id, and answers questions about it.
 * readMissions() builds the map from a reply; once it is stored with the player, missionsOf()
 * filters it by kind and by the state that missionState() works out. Just the claimed state is
 * stored, the other two follow from the progress.
 */
#include "city/MissionRecords.h"

#include "engine/base/Log.h"
#include "net/Package.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

namespace
{
// How much progress a task takes. One that the table doesn't know is not taken for finished.
int totalOf(const Value& task)
{
    // For a task about a level, target_num names the level and is no amount, so with 30 there the
    // total is still 1.
    return task.isNone() || asksForLevel(task) ? 1 : task["target_num"].asInt();
}

void readOpen(Package& reply, MissionType type, ValueMap& missions)
{
    const int count = reply.getShort();
    logLine(type == MAIN_MISSIONS ? "主线任务数量:%i" : "未完成每日任务数量:%i", count);
    reply.getEntries(count, [&] {
        const int id = reply.getInt(), progress = reply.getInt();
        logLine("  任务ID:%i 进度:%i", id, progress);
        const std::string key = IntToStr(id);
        missions[key] = ValueMap{{"mission_ID", id},
                                 {"mission_type", type},
                                 {"mission_prog", progress},
                                 {"mission_prog_total", totalOf(user->getBaseMissionMap()[key])}};
    });
}

void readClaimed(Package& reply, ValueMap& missions)
{
    const int count = reply.getShort();
    logLine("已完成每日任务数量:%i", count);
    reply.getEntries(count, [&] {
        const int id = reply.getInt();
        logLine("  任务ID:%i", id);
        missions[IntToStr(id)] = ValueMap{{"mission_ID", id}, {"mission_type", DAILY_MISSIONS}, {"mission_state", 1}};
    });
}
}

ValueMap readMissions(Package& reply)
{
    ValueMap missions;
    // The three lists follow one another in the reply, each with its own count in front, so these
    // calls must keep their order.
    readOpen(reply, MAIN_MISSIONS, missions);
    readClaimed(reply, missions);
    readOpen(reply, DAILY_MISSIONS, missions);
    return missions;
}

ValueVector missionsOf(int type, MissionState state)
{
    ValueVector found;
    for (const auto& [id, mission] : user->getUserMissionMap())
        if (mission["mission_type"].asInt() == type && missionState(mission) == state)
            found.push_back(mission);
    return found;
}

MissionState missionState(const Value& mission)
{
    // Claimed tasks are stored without progress, so this has to come before the comparison.
    if (mission["mission_state"].asInt() == 1)
        return MissionState::CLAIMED;
    const bool finished = mission["mission_prog"].asInt() >= mission["mission_prog_total"].asInt();
    return finished ? MissionState::CLAIMABLE : MissionState::IN_PROGRESS;
}

bool asksForLevel(const Value& task)
{
    constexpr int CLEAR_LEVEL = 1;
    return task["target"].asInt() == CLEAR_LEVEL;
}
