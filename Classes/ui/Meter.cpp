/*
 * Stacks a bar and a label on a ground picture, whose size becomes the meter's own. The show
 * methods set bar and label together, so the two don't drift apart.
 */
#include "ui/Meter.h"

#include "player/Numbers.h"

Meter* Meter::create(const Look& look)
{
    Sprite* ground = Sprite::create(look.ground);
    Meter* meter = make<Meter>();
    meter->setSize(ground->size());
    meter->setAnchor(CENTER);
    const Vec2 middle = meter->size().center();
    meter->add(ground, {.at = middle});
    meter->bar = meter->add(ProgressBar::create(look.filling), {.at = middle});
    meter->numbers = meter->add(Label::create("", look.text), {.at = middle});
    return meter;
}

void Meter::show(int64_t part, int64_t total)
{
    bar->setPercent(percentOf(part, total));
    numbers->setText(formatText("%d/%d", part, total));
}

void Meter::showPercent(int64_t part, int64_t total)
{
    bar->setPercent(percentOf(part, total));
    // Read back from the bar, so the text follows what the bar holds. The fraction is cut off:
    // 66.7 shows as 66%.
    numbers->setText(formatText("%d%%", int(bar->percent())));
}

void Meter::showFull(const std::string& text)
{
    bar->setPercent(100);
    numbers->setText(text);
}
