/*
 * Holds the data of the task replies: the task lists, what a claim earned and where the player
 * stands after it; each reply function takes the ones that it sends.
 */
#pragma once

#include "local/replies/Reply.h"

struct TaskProgress
{
    int id = 0;
    int progress = 0;
};

struct TaskLists
{
    std::vector<TaskProgress> mainLine;
    std::vector<int> claimedToday;
    std::vector<TaskProgress> daily; // not yet claimed
};
Package taskList(const TaskLists& tasks);

struct TaskReward
{
    int exp = 0;
    Rewards items;
};

// What a player has after a claim.
struct PlayerProgress
{
    int level = 1;
    int exp = 0;
    int stamina = 0;
    uint64_t staminaTime = 0;
};
Package taskClaimed(const TaskLists& tasks, const PlayerProgress& player, const TaskReward& reward);
Package tasksClaimed(const TaskLists& tasks, const PlayerProgress& player, const std::vector<TaskReward>& rewards);
