/*
 * Takes a vector's length with std::hypot, whose squares don't overflow midway.
 */
#include "engine/base/Geometry.h"

#include <cmath>

float Vec2::length() const
{
    return std::hypot(x, y);
}
