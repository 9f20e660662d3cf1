/*
 * Cuts a picture into three rows and three columns and draws each part into its place in the node.
 * Both are cut with the same edges, so the corners keep their size, the sides stretch one way and
 * the middle both ways. The cuts are worked out anew at each draw from the current picture and
 * size.
 */
#include "engine/scene/NineSlice.h"

#include "engine/draw/Canvas.h"

#include <algorithm>
#include <array>

namespace
{
// Where the two edges and the middle lie along one side. Edges that don't fit share what there is.
std::array<float, 4> cuts(float length, float first, float last)
{
    // Edges of 20 and 40 on a length of 30 are halved to 10 and 20, which leaves nothing for the
    // middle. The 0.001 prevents a division by zero when both edges are 0.
    const float fit = std::min(1.f, length / std::max(first + last, 0.001f));
    return {0, first * fit, length - last * fit, length};
}
}

NineSlice* NineSlice::create(const std::string& picture)
{
    NineSlice* slice = make<NineSlice>();
    slice->setPicture(picture);
    slice->setSize(slice->shownPicture.size);
    return slice;
}

NineSlice* NineSlice::create(const std::string& picture, Size size)
{
    NineSlice* slice = create(picture);
    // A picture that isn't found leaves the size as the simpler create set it.
    if (slice->found())
        slice->setSize(size);
    return slice;
}

NineSlice* NineSlice::create(const std::string& picture, Size size, Insets edges)
{
    NineSlice* slice = create(picture, size);
    slice->edges = edges;
    return slice;
}

NineSlice* NineSlice::create(const std::string& picture, Size size, Rect middle)
{
    NineSlice* slice = create(picture, size);
    const Size whole = slice->shownPicture.size;
    // In a picture of 60 by 40, a middle at (20, 10) of 30 by 20 leaves 20 on the left and 10 on
    // each other side.
    slice->edges = {.top = middle.y,
                    .bottom = whole.height - middle.y - middle.height,
                    .left = middle.x,
                    .right = whole.width - middle.x - middle.width};
    return slice;
}

bool NineSlice::init()
{
    setAnchor(CENTER);
    return true;
}

void NineSlice::setPicture(const std::string& picture)
{
    shownPicture = Picture::find(picture);
}

void NineSlice::draw(Canvas& canvas)
{
    if (!found() || width() <= 0 || height() <= 0)
        return;
    const Size whole = shownPicture.size;
    const float thirdAcross = whole.width / 3, thirdUp = whole.height / 3;
    const auto [top, bottom, left, right] = edges.value_or(Insets{thirdUp, thirdUp, thirdAcross, thirdAcross});

    // The picture is cut from its top left, the node from its lower left corner.
    const auto fromX = cuts(whole.width, left, right), toX = cuts(width(), left, right);
    const auto fromY = cuts(whole.height, top, bottom), toY = cuts(height(), bottom, top);

    const Transform outer = canvas.transform;
    // Maps x to width() - x, so the mirrored picture stays within the node's own box.
    if (mirrored)
        canvas.transform = outer * Transform{-1, 0, 0, 1, width(), 0};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
        {
            const Rect from{fromX[column], fromY[row], fromX[column + 1] - fromX[column], fromY[row + 1] - fromY[row]};
            // Row 0 is the top of the picture and belongs in the node's highest strip, number 2.
            const int up = 2 - row;
            canvas.part(shownPicture, from,
                        {toX[column], toY[up], toX[column + 1] - toX[column], toY[up + 1] - toY[up]});
        }
    canvas.transform = outer;
}
