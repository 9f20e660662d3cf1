/*
 * Shows progress by stretching a mask over a fill that keeps its full width, so the picture is
 * uncovered and not squeezed. init() builds frame, fill and mask, and must run before setPer() or
 * setToComplete(), which both change the mask's horizontal scale.
 */
#include "ui/LoadBar.h"

namespace
{
constexpr float MARGIN = 95; // beside the fill
constexpr float FILL_Y = 24;
constexpr float FRAME_HEIGHT = 104;
constexpr NineSlice::Insets FRAME_EDGES{.left = 210, .right = 170};

// The frame and the fill are drawn as one half, which the other side mirrors.
Node* createFrameHalf(float width, bool mirrored)
{
    NineSlice* half = NineSlice::create("loadingbar1.png", {width, FRAME_HEIGHT}, FRAME_EDGES);
    half->setMirrored(mirrored);
    return half;
}

Node* createFillHalf(float width, bool mirrored)
{
    Sprite* half = Sprite::create("loadingbar3.png");
    if (half->found())
        half->setScale((mirrored ? -width : width) / half->width(), 1);
    return half;
}
}

bool LoadBar::init()
{
    const float middle = width() / 2;
    add(Sprite::create("loadingbar2.png"), {.at = {middle, 51}, .anchor = BOTTOM_CENTER});
    add(createFrameHalf(middle, false), {.anchor = BOTTOM_LEFT});
    add(createFrameHalf(middle, true), {.at = {middle, 0}, .anchor = BOTTOM_LEFT});

    Clipper* fill = add(Clipper::create());
    // Both halves hang by their right edge at the middle. The negative scale turns the mirrored
    // one over that edge, so it covers the right side.
    for (const bool mirrored : {false, true})
        fill->add(createFillHalf(middle - MARGIN, mirrored), {.at = {middle, FILL_Y}, .anchor = BOTTOM_RIGHT});
    fillMask = Sprite::create("loadingbar5.png");
    fill->addMask(fillMask, {.at = {MARGIN, 20}, .anchor = BOTTOM_LEFT});
    setPer(0);
    return true;
}

// How far the mask must stretch to uncover that much.
float LoadBar::maskScale(float percent) const
{
    // Taken from the window, so the bar is expected to be as wide as that. In a window of 1190 the
    // fill is 1000 wide, and a mask of 100 needs scale 5 for 50 percent.
    const float full = Director::windowSize().width - 2 * MARGIN;
    return fillMask->width() > 0 ? full / fillMask->width() * percent / 100 : 0;
}

void LoadBar::setPer(float percent)
{
    fillMask->stopActions();
    fillMask->setScale(maskScale(percent), 1);
}

void LoadBar::setToComplete(float duration, int percent)
{
    // A fill still running would go on changing the same scale. The new one starts from wherever
    // the mask stands.
    fillMask->stopActions();
    fillMask->run(scaleTo(duration, maskScale(float(percent)), 1));
}
