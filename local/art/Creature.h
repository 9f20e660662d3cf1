#pragma once

#include "ArtList.h"
#include "Brush.h"

#include <string>

// A pet or monster: a big round head on a small body, told apart by colours, ears, tail, wings and face.
struct Creature
{
    explicit Creature(const Picture& line); // coat, belly, ears, tail, wings, face

    Colour coat, belly;
    std::string ears, tail, wings, face;
};

constexpr double FIGURE_WIDTH = 150, FIGURE_HEIGHT = 170; // it stands on the lower edge, in the middle

void drawCreature(Brush& brush, const Box& box, const Creature& creature);     // whole
void drawCreatureHead(Brush& brush, const Box& box, const Creature& creature); // its face fills the box
