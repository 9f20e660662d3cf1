#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

struct Talent
{
    std::string name, text;
    bool open; // at the pet's present form
};
std::vector<Talent> talentsOf(const std::string& petID);

// Names with their wrapped texts beside them, one below the other.
//
//     frame->add(createTalentList(talentsOf(petID), 440), {.at = {25, 300}, .anchor = TOP_LEFT});
Node* createTalentList(const std::vector<Talent>& talents, float width);
