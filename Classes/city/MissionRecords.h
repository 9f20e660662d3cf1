#pragma once

#include "engine/base/Value.h"

class Package;

// The player's tasks as the server told them last. They are kept with the player, each under its id.

// The two kinds of tasks. The number is also the tag of the tab that lists them.
enum MissionType : int
{
    MAIN_MISSIONS = 1,
    DAILY_MISSIONS = 2
};

// What can be done about a task, in the order in which they are listed.
enum class MissionState
{
    CLAIMABLE,
    IN_PROGRESS,
    CLAIMED
};

ValueMap readMissions(Package& reply);
ValueVector missionsOf(int type, MissionState state); // the player's, by ascending id
MissionState missionState(const Value& mission);
bool asksForLevel(const Value& task); // of the campaign, by its row in the table; the others ask for a number
