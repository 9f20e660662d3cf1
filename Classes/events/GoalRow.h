#pragma once

#include "engine/scene/Menu.h"
#include "events/EventGoal.h"

struct GoalChoice
{
    MenuItem::Pressed claim; // when it is reached
    MenuItem::Pressed go;    // to where the player can work on it
};

constexpr int GOAL_BUTTON = 1020; // tag of what claims or goes

// One goal of a new server's event in its list: what it asks for, what it brings, and how far the player is.
//
//     rows.push_back(createGoalRow(goal, rewardsIn(rewards[i]), isClaimed, {claim, go}));
Node* createGoalRow(const EventGoal& goal, const ValueVector& rewards, bool isClaimed, const GoalChoice& choice);
