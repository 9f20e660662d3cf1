#pragma once

#include <string>

// A colour with parts from 0 to 1.
struct Colour
{
    double r = 0, g = 0, b = 0, a = 1;

    Colour mix(const Colour& other, double share) const;
    Colour lighter(double share) const { return mix({1, 1, 1, a}, share); }
    Colour darker(double share) const { return mix({0.13, 0.07, 0.09, a}, share); }
    Colour fade(double alpha) const { return {r, g, b, a * alpha}; }
};

// The colours of the whole game, by name: "wood", "gold", "leaf"... An unknown name is an error of the list.
Colour colour(const std::string& name);
