/*
 * Draws nine-slices and progress bars from two tiny painted pictures and compares the result pixel
 * by pixel. The fixture paints the files before each test, and the tests then create nodes from
 * them by name. Sizes are checked as well, since they may come from the caller or from the
 * picture.
 */
#include "Drawing.h"

#include <cmath>

// Nine-slices and progress bars.
class PictureNodes : public Drawing
{
protected:
    PictureNodes()
    {
        paint("frame.png", {"RGB", //
                            "GWG", //
                            "BGR"});
        paint("edges.png", {"RGGB", //
                            "WRRW", //
                            "WRRW"});
    }

    // Shows the slice alone on a new root and looks at just its own area, so the returned rows
    // have the slice's size.
    Rows drawn(NineSlice* slice)
    {
        const Size size = slice->size();
        show()->add(slice, {.at = {0, 0}, .anchor = BOTTOM_LEFT});
        return seen({0, 0}, int(size.width), int(size.height));
    }
};

TEST_F(PictureNodes, StretchTheMiddleAndKeepTheEdges)
{
    // The picture is 3 x 3, so without given edges a third is one pixel. The corners stay single
    // while the middle grows to 2 x 3.
    const Rows thirds{"RGGB", "GWWG", "GWWG", "GWWG", "BGGR"};
    EXPECT_EQ(drawn(NineSlice::create("frame.png", {4, 5})), thirds);
    EXPECT_EQ(drawn(NineSlice::create("frame.png", {4, 5}, Rect{1, 1, 1, 1})), thirds);
    // No bottom edge is named, so the lower two rows stretch together to three.
    EXPECT_EQ(drawn(NineSlice::create("edges.png", {6, 4}, {.top = 1, .left = 1, .right = 1})),
              (Rows{"RGGGGB", "WRRRRW", "WRRRRW", "WRRRRW"}));

    NineSlice* mirrored = NineSlice::create("edges.png", {6, 2}, {.top = 1, .left = 1, .right = 1});
    mirrored->setMirrored(true);
    EXPECT_EQ(drawn(mirrored), (Rows{"BGGGGR", "WRRRRW"}));
    mirrored->setPicture("frame.png");
    EXPECT_EQ(mirrored->size(), (Size{6, 2}));

    EXPECT_EQ(drawn(NineSlice::create("frame.png", {2, 2})), (Rows{"RB", "BR"})); // no room but for the edges
    EXPECT_EQ(NineSlice::create("frame.png")->size(), (Size{3, 3}));
    // The size asked for is dropped when there is no such picture.
    EXPECT_EQ(NineSlice::create("none.png", {9, 9})->size(), Size{});
}

TEST_F(PictureNodes, FillFromTheLeft)
{
    ProgressBar* bar = show()->add(ProgressBar::create("edges.png"), {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    const struct
    {
        // `kept` is what the bar reports afterwards: the percentage limited to 0 to 100, with NaN
        // taken as 0. The picture is cut off rather than squeezed, so half of WRRW is WR.
        float percent, kept;
        const char* seen;
    } CASES[] = {{0, 0, "...."},   {-5, 0, "...."},  {NAN, 0, "...."},
                 {50, 50, "WR.."}, {75, 75, "WRR."}, {300, 100, "WRRW"}};
    for (const auto& [percent, kept, row] : CASES)
    {
        bar->setPercent(percent);
        EXPECT_EQ(bar->percent(), kept);
        EXPECT_EQ(seen({0, 0}, 4, 1), Rows{row});
    }
}
