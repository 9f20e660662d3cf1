#pragma once

#include "engine/scene/Label.h"

#include <string_view>
#include <vector>

struct PlacedLetter
{
    uint32_t character;
    Vec2 pen; // on the base line
};

struct TextLine
{
    std::vector<PlacedLetter> letters;
    float width = 0;
};

// A text as it is laid out: each line feed begins a line, and so does what has no room any more.
std::vector<TextLine> breakLines(std::string_view text, const TextStyle& style);
bool beginsNoLine(uint32_t character); // a mark that belongs to what stands before it
