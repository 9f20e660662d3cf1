/*
 * Draws only the left part of a picture, cut off rather than squeezed.
 */
#include "engine/scene/ProgressBar.h"

#include "engine/draw/Canvas.h"

#include <algorithm>

ProgressBar* ProgressBar::create(const std::string& picture)
{
    ProgressBar* bar = make<ProgressBar>();
    bar->shownPicture = Picture::find(picture);
    bar->setSize(bar->shownPicture.size);
    return bar;
}

bool ProgressBar::init()
{
    setAnchor(CENTER);
    return true;
}

void ProgressBar::setPercent(float percent)
{
    // A NaN fails the comparison and so becomes 0.
    filled = percent > 0 ? std::min(percent, 100.f) : 0; // 0 / 0 of a table too
}

void ProgressBar::draw(Canvas& canvas)
{
    const Size whole = shownPicture.size;
    // Source and target are the same: 25 percent of 200 points draws the first 50.
    const Rect part{0, 0, whole.width * filled / 100, whole.height};
    canvas.part(shownPicture, part, part);
}
