#pragma once

#include "engine/base/Value.h"

#include <string>

// How far the player is with one goal of an event: to reach a level, to own three pets of two stars, and so on.
//
//     const EventGoal goal = eventGoal(row["type"].asInt(), row["conditions"].asVector(), row["desc"].asString());
//     panel->add(Label::create(goal.text + " " + goal.numbers()));
struct EventGoal
{
    int progress = 0;
    int target = 0;
    std::string text = {};

    bool isReached() const { return progress >= target; }
    std::string numbers() const; // "2/3"
};

// The kinds, as the events' tables number them.
enum GoalKind
{
    PLAYER_LEVEL = 1,
    BATTLE_WON = 2,
    ELITE_BATTLE_WON = 3,
    PETS_OF_QUALITY = 4,
    PETS_WITH_STARS = 5,
    EQUIPMENT_OF_QUALITY = 6,
    EQUIPMENT_WITH_STARS = 7,
    ARENA_WINS = 8,
    ARENA_RANK = 9,
    TRIAL_FLOOR = 10
};

// The condition is one number, or a count and a grade. The pattern is a text with a place for each. A kind
// that nobody knows asks for nothing.
EventGoal eventGoal(int kind, const ValueVector& condition, const std::string& patternKey);
