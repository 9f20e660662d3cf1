#pragma once

#include "engine/scene/Node.h"

#include <vector>

struct LinePart
{
    Node* node;
    float gap = 0; // before it
};

// Texts and pictures side by side, their middles at one height. The line is as large as they are together and placed by
// its middle.
//
//     panel->add(createLine({{Label::create("120", VALUE)}, {Sprite::create("coin.png"), 3}}), {.at = {235, 90}});
Node* createLine(const std::vector<LinePart>& parts);
