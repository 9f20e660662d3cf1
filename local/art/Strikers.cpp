#include "Kinds.h"

#include <cmath>

// What a combo is made of: the ground of its intro, and what strikes the field, each drawn upright.
namespace
{
void band(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    brush.round(box, 0).fillDown(paint.darker(0.55).fade(0.96), paint.fade(0.96));
    for (const double y : {box.y, box.bottom() - 6})
        brush.round({box.x, y, box.w, 6}, 0).fill(paint.lighter(0.7));
}

void streaks(Brush& brush, const Box& box, const Picture&)
{
    for (int i = 0; i < 14; ++i)
    {
        const double wide = 90 + std::fmod(i * 83.0, 170), high = i % 3 ? 2.5 : 5;
        const Box streak{box.x + std::fmod(i * 131.0, box.w - wide), box.y + 8 + std::fmod(i * 47.0, 112), wide, high};
        brush.round(streak, high / 2)
            .fillAcross(colour("snow").fade(0), colour("snow").fade(0.75), colour("snow").fade(0));
    }
}

void comet(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double head = box.w * 0.36, x = box.midX(), y = box.bottom() - head - 4;
    brush.path("M 5 0 C 6 40 10 70 10 88 L 0 88 C 0 70 4 40 5 0 Z", {x - head, box.y, head * 2, y - box.y}, 10, 88)
        .fillDown(paint.fade(0), paint.lighter(0.2).fade(0.95));
    brush
        .path("M 5 0 C 6 40 8 70 8 88 L 2 88 C 2 70 4 40 5 0 Z",
              {x - head * 0.7, box.y + box.h * 0.3, head * 1.4, y - box.y - box.h * 0.3}, 10, 88)
        .fillDown(colour("cream").fade(0), colour("cream").fade(0.9));
    brush.circle(x, y, head + 3).fillGlow(x, y + 2, head + 3, colour("snow"), paint);
    brush.circle(x, y + head * 0.15, head * 0.6).fill(colour("snow").fade(0.85));
}

void blade(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    brush.path("M 3 0 L 7 0 L 6.4 15 L 3.6 15 Z", box, 10, 100).line(paint.darker(0.45), 5).fill(paint.darker(0.25));
    brush.path("M 2 15 L 8 15 L 7.4 74 L 5 100 L 2.6 74 Z", box, 10, 100);
    brush.line(paint.darker(0.45), 6).fillAcross(paint.lighter(0.7), paint.lighter(0.1), colour("snow"));
    brush.path("M 0 12 L 10 12 L 9 17 L 1 17 Z", box, 10, 100).line(paint.darker(0.45), 5).fill(paint);
}

void boulder(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    brush.path("M 30 8 L 62 4 L 90 26 L 96 62 L 74 92 L 36 96 L 8 72 L 6 34 Z", box.inset(4), 100, 100);
    brush.line(colour("ink"), 6).fillDown(paint.lighter(0.35), paint.darker(0.3));
    brush.path("M 34 18 L 60 14 L 52 40 L 26 46 Z", box.inset(4), 100, 100).fill(paint.lighter(0.55).fade(0.8));
    brush.path("M 64 48 L 82 40 L 84 64 L 66 78 Z", box.inset(4), 100, 100).fill(paint.darker(0.4).fade(0.6));
}

void bolt(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const std::string way = "M 58 0 L 24 34 L 48 38 L 14 66 L 40 69 L 30 100 L 86 58 L 58 55 L 84 30 L 60 27 L 82 0 Z";
    const Box place = box.inset(12, 2);
    for (const double wide : {20.0, 13.0, 7.0})
        brush.path(way, place, 100, 100).line(paint.fade(0.28), wide);
    brush.path(way, place, 100, 100).fillDown(colour("snow"), paint.lighter(0.65));
}

void wave(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    brush.path("M 100 100 C 100 40 74 6 38 6 C 14 6 2 24 4 40 C 12 28 26 28 34 38 C 44 52 34 78 10 100 Z", box.inset(5),
               100, 100);
    brush.line(paint.darker(0.35), 5).fillDown(colour("snow"), paint);
    brush.path("M 88 100 C 88 56 68 22 40 18 C 56 34 62 72 42 100 Z", box.inset(5), 100, 100)
        .fillDown(paint.lighter(0.75).fade(0.9), paint.lighter(0.2).fade(0.3));
    for (const double x : {6.0, 22.0, 44.0, 60.0})
        brush.circle(box.x + box.w * x / 100, box.y + 10 + 3 * std::sin(x), 5).fill(colour("snow").fade(0.9));
}

void petal(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    brush.path("M 50 2 C 92 20 100 66 52 98 C 2 70 6 22 50 2 Z", box.inset(4), 100, 100);
    brush.line(paint.darker(0.4), 4).fillAcross(paint.lighter(0.7), paint.lighter(0.2), paint);
    brush.path("M 50 12 C 54 40 54 64 52 90", box.inset(4), 100, 100).line(paint.lighter(0.8), 3);
}

void twister(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    for (int i = 0; i < 8; ++i)
    {
        const double up = i / 7.0, wide = box.w * (0.24 + 0.7 * up), high = box.h * (0.07 + 0.07 * up);
        const double x = box.midX() + std::sin(i * 1.7) * box.w * 0.04, y = box.bottom() - high - up * box.h * 0.8;
        const Box ring{x - wide / 2, y - high / 2, wide, high};
        brush.oval(ring).fill(paint.lighter(0.5).fade(0.35)).line(paint.lighter(0.1).fade(0.9), 7);
        brush.oval(ring.inset(wide * 0.06, high * 0.1)).line(colour("snow").fade(0.8), 3);
    }
}
}

const Kinds& strikerKinds()
{
    static const Kinds kinds = {
        {"combo-band", band}, // paint
        {"streaks", streaks}, // -
        {"comet", comet},     // paint, like all that follow
        {"blade", blade},     {"boulder", boulder}, {"bolt", bolt},
        {"wave", wave},       {"petal", petal},     {"twister", twister},
    };
    return kinds;
}
