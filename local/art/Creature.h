#pragma once

#include "ArtList.h"
#include "Brush.h"

#include <string>

// A pet or monster: a big round head on a small body, told apart by colours, ears, tail, wings and face.
struct Creature
{
    explicit Creature(const Picture& line); // coat, belly, ears, tail, wings, face, fire of its tail

    Colour coat, belly, fire;
    std::string ears, tail, wings, face;
};

constexpr double FIGURE_WIDTH = 150, FIGURE_HEIGHT = 170; // it stands on the lower edge, in the middle

void drawCreature(Brush& brush, const Box& box, const Creature& creature); // whole

// What moves by itself, back to front, and where it hangs in the figure.
struct CreatureLimb
{
    const char* bone;
    const char* kind;
    int side; // -1: the left one, 1: the right one, 0: there is only one
    double x, y;
};
constexpr CreatureLimb CREATURE_LIMBS[] = {
    {"wing1", "wing", -1, 52, 128}, {"wing2", "wing", 1, 98, 128}, {"tail", "tail", 0, 96, 148},
    {"legs", "legs", 0, 75, 170},   {"body", "body", 0, 75, 85},   {"face", "face", 0, 75, 112},
    {"arm1", "arm", -1, 51, 120},   {"arm2", "arm", 1, 99, 120},
};
void drawCreatureLimb(Brush& brush, const Box& box, const Creature& creature, const CreatureLimb& limb);
double creatureScale(const Box& box);                                          // of the figure's own units
void drawCreatureHead(Brush& brush, const Box& box, const Creature& creature); // its face fills the box
