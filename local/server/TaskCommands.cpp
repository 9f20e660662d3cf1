/*
 * Builds the player's task lists and pays for finished tasks. Progress isn't stored by task:
 * progressOf() works it out from the campaign levels and the day's deeds, and only the claims are
 * remembered. Both claiming commands go through claim() and answer with lists that are built
 * afterwards, so that claimed tasks have already moved.
 */
#include "city/MissionRecords.h"
#include "local/replies/Tasks.h"
#include "local/server/Commands.h"
#include "player/Feature.h"

#include <algorithm>

// Main-line tasks ask for a level of the campaign, and the first open ones are listed. The others come back every day.
namespace
{
constexpr int MAIN_TASKS_SHOWN = 3;

int progressOf(const Player& player, const Value& task)
{
    const int goal = task["target_num"].asInt();
    // Gives 0 or 1, whatever the number of the level. That is why isDone() compares such tasks
    // with 1 and not with target_num.
    if (asksForLevel(task))
        return player.levels.contains(goal);
    const auto done = player.today.deeds.find(task["target"].asInt());
    // Seven deeds for a goal of five count as five. A deed not yet done today has no entry and
    // counts as 0.
    return done == player.today.deeds.end() ? 0 : std::min(done->second, goal);
}

TaskLists tasksOf(const Player& player)
{
    TaskLists tasks;
    for (const auto& [key, task] : Samples::table("Task"))
    {
        const int id = std::stoi(key);
        if (player.today.tasksDone.contains(id))
            tasks.claimedToday.push_back(id);
        else if (!asksForLevel(task))
            tasks.daily.push_back({id, progressOf(player, task)});
        else if (!player.mainTasksDone.contains(id) && int(tasks.mainLine.size()) < MAIN_TASKS_SHOWN)
            tasks.mainLine.push_back({id, progressOf(player, task)});
    }
    return tasks;
}

bool isDone(const Player& player, int id)
{
    const Value& task = Samples::row("Task", id);
    // An unknown id gives no row and is never done; claim() relies on this to refuse it.
    return !task.isNone() && progressOf(player, task) >= (asksForLevel(task) ? 1 : task["target_num"].asInt());
}

TaskReward claim(Player& player, int id)
{
    const Value& task = Samples::row("Task", id);
    if (!isDone(player, id))
        throw Refusal{Refusal::NOT_POSSIBLE};
    // insert() tests and records in one step: it reports false for a task claimed before.
    // Main-line claims are kept apart from those of the day, which live in player.today.
    if (!(asksForLevel(task) ? player.mainTasksDone : player.today.tasksDone).insert(id).second)
        throw Refusal{Refusal::NOT_POSSIBLE};

    const TaskReward reward{task["reward_exp"].asInt(), rewardsOf(task["reward_item"])};
    player.gainExp(reward.exp);
    player.give(reward.items);
    return reward;
}

PlayerProgress levelOf(const Player& player)
{
    return {player.level, player.exp, player.stamina, player.staminaTime};
}

Package listTasks(Player& player, Package&)
{
    return taskList(tasksOf(player));
}

Package claimTask(Player& player, Package& request)
{
    const TaskReward reward = claim(player, request.getInt());
    return taskClaimed(tasksOf(player), levelOf(player), reward);
}

Package claimTasks(Player& player, Package& request)
{
    TaskReward all;
    request.getList([&] {
        const TaskReward reward = claim(player, request.getInt());
        all.exp += reward.exp;
        add(all.items, reward.items);
    });
    // The client gets one reward with the sums of all claims.
    return tasksClaimed(tasksOf(player), levelOf(player), {all});
}
}

bool canClaimTask(const Player& player)
{
    const TaskLists tasks = tasksOf(player);
    // The lists hold no claimed tasks, so a task in them that is done can also be claimed.
    const auto isReady = [&](const TaskProgress& task) { return isDone(player, task.id); };
    const int dailyFrom = Samples::table("SystemOpen")[Feature::DAILY_TASKS]["lv"].asInt();
    // Daily tasks count only from the level that opens them, even if their deeds are done already;
    // main-line tasks have no such limit.
    return std::ranges::any_of(tasks.mainLine, isReady) ||
           (player.level >= dailyFrom && std::ranges::any_of(tasks.daily, isReady));
}

const Commands TASK_COMMANDS{
    {MISSION_REFRESH, listTasks},
    {MISSION_COMPLETE, claimTask},
    {MISSION_COMPLETE_ALL, claimTasks},
};
