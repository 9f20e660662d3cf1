#pragma once

#include "engine/Engine.h"
#include "player/PetAttribute.h"

#include <vector>

Label* createPetName(const std::string& petID, TextStyle style); // with "+1", in the colour of its quality

struct AttributeLine
{
    int attribute; // 0: its place stays empty
    std::string value;
};
struct AttributeLook
{
    int columns = 2;
    Vec2 step{240, 30};
    float gap = 20;         // between name and value
    float valueColumn = 0;  // if set, values stand in line there
    const char* colon = ""; // behind each name
    TextStyle name = {}, value = {};
};

// Placed by the left end of the first name.
//
//     pane->add(createAttributeLines({{PET_HP, "+100"}, {PET_CRIT, attributeText(PET_CRIT, 0.125f)}}, {.columns = 1}));
Node* createAttributeLines(const std::vector<AttributeLine>& lines, const AttributeLook& look);
