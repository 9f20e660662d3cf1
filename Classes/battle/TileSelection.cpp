#include "battle/TileSelection.h"

#include <cmath>

namespace
{
constexpr float STEADY = 20; // a finger that moved less is still tapping
}

bool TileSelection::move(const std::vector<int>& types, int tile, Vec2 at)
{
    if (doing == NONE || doing == DISCARD || at.distance(down) <= STEADY)
        return false;
    if (doing == TAP && tile != start)
    {
        if (std::abs(at.x - down.x) > std::abs(at.y - down.y))
            doing = CHAIN;
        else if (at.y > down.y)
            doing = DISCARD;
    }
    if (doing != CHAIN || tile == NO_TILE)
        return false;

    // From the first tile on, so that a quick finger may leave some out.
    const int before = end, step = tile > start ? 1 : -1;
    for (end = start; end != tile && types[end + step] == types[start];)
        end += step;
    return end != before;
}
