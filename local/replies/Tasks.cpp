/*
 * Builds the replies that list a player's tasks, alone or after a claim. All three begin with
 * withLists, so a reader meets the same lists first; a claim adds the player's new values and then
 * what was earned.
 */
#include "local/replies/Tasks.h"

namespace
{
Package withLists(HttpOrder order, const TaskLists& tasks)
{
    Package reply = acceptedReply(order);
    const auto putProgress = [&](const TaskProgress& task) {
        reply.putInt(task.id);
        reply.putInt(task.progress);
    };
    // The ids claimed today stand between the two lists and carry no progress, as daily holds only
    // tasks that are not yet claimed.
    putList(reply, tasks.mainLine, putProgress);
    putInts(reply, tasks.claimedToday);
    putList(reply, tasks.daily, putProgress);
    return reply;
}

void putPlayer(Package& reply, const PlayerProgress& player)
{
    reply.putInt(player.level);
    reply.putInt(player.exp);
    reply.putInt(player.stamina);
    reply.putLong(player.staminaTime);
}

void putReward(Package& reply, const TaskReward& reward)
{
    reply.putInt(reward.exp);
    putRewards(reply, reward.items);
}
}

Package taskList(const TaskLists& tasks)
{
    return withLists(MISSION_REFRESH, tasks);
}

Package taskClaimed(const TaskLists& tasks, const PlayerProgress& player, const TaskReward& reward)
{
    Package reply = withLists(MISSION_COMPLETE, tasks);
    putPlayer(reply, player);
    putReward(reply, reward);
    return reply;
}

Package tasksClaimed(const TaskLists& tasks, const PlayerProgress& player, const std::vector<TaskReward>& rewards)
{
    Package reply = withLists(MISSION_COMPLETE_ALL, tasks);
    putPlayer(reply, player);
    // Here the rewards have a length in front, even for a single one; taskClaimed writes its
    // reward without.
    putList(reply, rewards, [&](const TaskReward& reward) { putReward(reply, reward); });
    return reply;
}
