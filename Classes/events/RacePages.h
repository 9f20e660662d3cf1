#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

// What one of the two races of a new server looks like.
struct Race
{
    const char* title; // a picture
    const char* table; // of its rewards
    const char* notice;
    const char* heading; // of the values
    const char* icon;    // before each of them
    const char* rules;   // keys of texts, without their number
};

struct Racer
{
    std::string name;
    int level;
    int value; // power or stars
};

// The pages of a race, each as large as its field on the panel.
constexpr Size RACE_PAGE{720, 340};
Node* createRaceRewards(const Race& race);
Node* createRaceRanking(const Race& race, const std::vector<Racer>& racers);
Node* createRaceRules(const Race& race);
