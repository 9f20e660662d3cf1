/*
 * Plays finger movements over a row of tiles and checks whether they end as a tap, a chain, a
 * discard or nothing. Each Drag gives the tile where the finger lands, the tiles it then crosses
 * and a last movement up or down. These become one constructor call and a series of move calls,
 * after which gesture, first and length are read.
 */
#include "battle/TileSelection.h"

#include <gtest/gtest.h>

namespace
{
// From the right: 3 3 5 3 3 3. Tiles lie side by side, a hundred apart; the finger goes from the middle of one to that
// of another, or up and down from where it is.
const std::vector<int> ROW{3, 3, 5, 3, 3, 3};

struct Drag
{
    const char* what;
    int start;
    std::vector<int> over; // tiles
    float up = 0;          // in the end
    TileSelection::Gesture gesture;
    // The chain runs from its lowest index, not from where the finger began: from 5 to 3 it is
    // first 3 and length 3.
    int first, length;
};

const Drag DRAGS[] = {
    {"a tap", 2, {}, 0, TileSelection::TAP, 2, 1},
    {"to the left, as far as the type reaches", 0, {1, 2, 3}, 0, TileSelection::CHAIN, 0, 2},
    {"to the right", 5, {4, 3}, 0, TileSelection::CHAIN, 3, 3},
    {"a quick finger leaves tiles out", 5, {3}, 0, TileSelection::CHAIN, 3, 3},
    {"back by one", 3, {4, 5, 4}, 0, TileSelection::CHAIN, 3, 2},
    {"back over the start and on", 4, {5, 4, 3}, 0, TileSelection::CHAIN, 3, 2},
    {"off the row, then up", 3, {4}, 100, TileSelection::CHAIN, 3, 2},
    {"up", 2, {}, 100, TileSelection::DISCARD, 2, 1},
    {"up, but still on the tile", 2, {}, 40, TileSelection::TAP, 2, 1},
    {"down", 2, {}, -100, TileSelection::TAP, 2, 1},
    {"beside the row", TileSelection::NO_TILE, {0, 1}, 0, TileSelection::NONE, 0, 0},
};
}

TEST(TileSelection, AFingerChainsOrThrowsAway)
{
    for (const Drag& drag : DRAGS)
    {
        SCOPED_TRACE(drag.what);
        const auto middle = [](int tile) { return Vec2{-100.f * float(tile), 0}; };
        TileSelection selection(drag.start, middle(drag.start));
        int tile = drag.start;
        // Remembers the last tile, since the movement up or down starts from its middle.
        for (const int next : drag.over)
            selection.move(ROW, tile = next, middle(next));
        if (drag.up != 0)
            selection.move(ROW, std::abs(drag.up) > 48 ? TileSelection::NO_TILE : tile,
                           middle(tile) + Vec2{0, drag.up});

        EXPECT_EQ(selection.gesture(), drag.gesture);
        EXPECT_EQ(selection.length(), drag.length);
        // Without a chain there is no first tile to ask for, so the table has 0 there.
        EXPECT_EQ(drag.length > 0 ? selection.first() : 0, drag.first);
    }
}
