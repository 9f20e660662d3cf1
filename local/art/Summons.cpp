#include "Kinds.h"

// What belongs to draws: the cards of the pools, and the egg out of which things come.
namespace
{
// A card with dark fields where prices and buttons stand. Words: paint, "front" or "back".
void poolCard(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "podium", {picture.word(0)});
    const auto field = [&](double top, double height) {
        brush.round({box.x + 26, box.y + top, box.w - 52, height}, 16)
            .fill(colour("ink").fade(0.5))
            .rim(colour("gold").fade(0.55), 1.5);
    };
    if (picture.word(1) == "front")
        return field(box.h - 132, 108);
    field(box.h - 370, 132);
    field(box.h - 172, 138);
}

// What a pool is about, below its name. Words: paint, sign, name.
void poolArt(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, {box.x, box.y + 56, box.w, box.h - 56}, "prize", picture.words);
    drawPart(brush, {box.x + 14, box.y + 6, box.w - 28, 66}, "title", {"gold", picture.word(2)});
}

void egg(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "purple");
    const char* shape = "M 5 0 C 8 0 10 4 10 6.6 C 10 9 7.6 10 5 10 C 2.4 10 0 9 0 6.6 C 0 4 2 0 5 0 Z";
    const Box shell = box.inset(4);
    brush.path(shape, shell, 10, 10).line(colour("ink"), 6).fillDown(paint.lighter(0.75), paint);
    cairo_save(brush.cairo());
    cairo_clip(brush.cairo());
    for (const Vec spot : {Vec{0.25, 0.42}, {0.72, 0.3}, {0.5, 0.66}, {0.9, 0.62}, {0.12, 0.78}, {0.74, 0.9}})
        brush.star(shell.x + shell.w * spot.x, shell.y + shell.h * spot.y, box.w * 0.12, 5, 0.55)
            .fill(colour("gold").lighter(0.3).fade(0.9));
    brush.oval({shell.x + shell.w * 0.22, shell.y + shell.h * 0.1, shell.w * 0.3, shell.h * 0.2}).fill({1, 1, 1, 0.5});
    cairo_restore(brush.cairo());
    brush.path(shape, shell, 10, 10).rim(colour("cream").fade(0.6), 3);
}
}

const Kinds& summonKinds()
{
    static const Kinds kinds = {
        {"pool-card", poolCard}, // paint, side
        {"pool-art", poolArt},   // paint, sign, name
        {"egg", egg},            // paint
    };
    return kinds;
}
