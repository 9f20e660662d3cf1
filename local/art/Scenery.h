#pragma once

#include "Brush.h"

// What landscapes are made of.

// The same scattering on every machine and in every run.
class Scatter
{
public:
    explicit Scatter(unsigned seed) : state(seed * 2654435761u + 1) {}
    double next(double from, double to)
    {
        state = state * 1664525u + 1013904223u;
        return from + (to - from) * (state >> 8) / double(1 << 24);
    }

private:
    unsigned state;
};

Colour shadowed(const Colour& paint, double share); // outside, shadows are blue

void cloud(Brush& brush, double x, double y, double size, const Colour& paint);
void mountain(Brush& brush, double x, double foot, double width, double height, const Colour& paint);
void tree(Brush& brush, double x, double foot, double size, const Colour& paint);
