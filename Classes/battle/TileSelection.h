#pragma once

#include "engine/base/Geometry.h"

#include <vector>

// One finger on a row of tiles, from the touch to its end. Tiles are told by their place in the row, 0 at the right.
// Sideways it chains neighbours of the type that it touched first; upwards it throws that tile away.
class TileSelection
{
public:
    static constexpr int NO_TILE = -1;
    enum Gesture
    {
        NONE,   // lies on no tile
        TAP,    // has not left its tile, or only downwards
        CHAIN,  // sideways
        DISCARD // upwards
    };

    TileSelection() = default;
    TileSelection(int tile, Vec2 at) : start(tile), end(tile), down(at), doing(tile == NO_TILE ? NONE : TAP) {}

    // The finger is at that point, over that tile or NO_TILE. True if other tiles are selected now.
    bool move(const std::vector<int>& types, int tile, Vec2 at);

    Gesture gesture() const { return doing; }
    int first() const { return start < end ? start : end; }
    int last() const { return start < end ? end : start; }
    int length() const { return doing == NONE ? 0 : last() - first() + 1; }
    bool has(int tile) const { return doing != NONE && tile >= first() && tile <= last(); }

private:
    int start = NO_TILE;
    int end = NO_TILE;
    Vec2 down;
    Gesture doing = NONE;
};
