#include "Kinds.h"

#include <algorithm>
#include <cmath>

namespace
{
// A tall panel with light from above, for what stands out of a list.
void podium(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wine");
    const Box panel = box.inset(8, 1);
    brush.round(panel, 12).fillDown(paint.darker(0.3), paint.darker(0.65)).line(colour("ink"), 2);
    brush.round(panel.inset(1), 11).rim(colour("gold"), 2);
    cairo_save(brush.cairo());
    brush.round(panel.inset(3), 10);
    cairo_clip(brush.cairo());
    for (const double lean : {-0.22, 0.0, 0.22})
        brush.path("M 4.4 0 L 5.6 0 L 9 10 L 1 10 Z", {box.x + lean * box.w, box.y, box.w, box.h * 0.62}, 10, 10)
            .fillDown(colour("cream").fade(0.15), colour("cream").fade(0));
    cairo_restore(brush.cairo());
}

// What holds a part of a chest together: planks, and over them two straps with rivets.
void boards(Brush& brush, const Box& part, const Colour& wood)
{
    const double wide = part.w * 0.1;
    cairo_save(brush.cairo());
    cairo_clip(brush.cairo());
    for (const double y : {0.34, 0.67})
        brush.round({part.x, part.y + part.h * y, part.w, wide * 0.16}, 0).fill(wood.darker(0.6));
    for (const double x : {0.2, 0.8})
    {
        const Box strap{part.x + part.w * x - wide / 2, part.y, wide, part.h};
        brush.round(strap, 0).line(colour("ink").fade(0.6), wide * 0.2);
        brush.fillAcross(colour("gold"), colour("gold").lighter(0.2), colour("honey"));
        for (const double y : {0.22, 0.78})
            brush.circle(strap.midX(), part.y + part.h * y, wide * 0.22).fill(colour("cream"));
    }
    cairo_restore(brush.cairo());
}

// A treasure chest; word 0 "open" shows what is in it.
void chest(Brush& brush, const Box& box, const Picture& picture)
{
    const bool open = picture.word(0) == "open";
    const Colour wood = picture.shade(1, "wood");
    const Box body{box.x + box.w * 0.1, box.y + box.h * 0.5, box.w * 0.8, box.h * 0.44};
    const Box lid = open ? Box{body.x, box.y + box.h * 0.1, body.w, box.h * 0.3}
                         : Box{body.x - 2, box.y + box.h * 0.2, body.w + 4, box.h * 0.36};
    brush.oval({box.x + 4, box.bottom() - box.h * 0.12, box.w - 8, box.h * 0.11}).fill(colour("ink").fade(0.3));
    brush.path("M 0 10 L 0 5 C 0 1 2 0 5 0 C 8 0 10 1 10 5 L 10 10 Z", lid, 10, 10).line(colour("ink"), 4);
    brush.fillDown(open ? wood.darker(0.5) : wood.lighter(0.25), wood).rim(colour("gold"), box.w * 0.035);
    boards(brush, lid, wood);
    if (open)
    {
        brush.oval({body.x + 4, body.y - box.h * 0.16, body.w - 8, box.h * 0.34})
            .fillGlow(box.midX(), body.y, body.w * 0.5, colour("cream"), colour("gold"));
        for (const double x : {0.28, 0.5, 0.72})
            sign(brush, x == 0.5 ? "💎" : "🪙",
                 {box.x + box.w * x - box.w * 0.13, body.y - box.h * 0.17, box.w * 0.26, box.w * 0.26});
    }
    brush.round(body, 6)
        .line(colour("ink"), 4)
        .fillDown(wood.lighter(0.1), wood.darker(0.3))
        .rim(colour("gold"), box.w * 0.035);
    boards(brush, body, wood);
    const double lock = box.w * 0.085;
    brush.circle(box.midX(), body.y + lock * (open ? 1.6 : 0.8), lock)
        .line(colour("ink"), 3)
        .fillDown(colour("cream"), colour("gold"));
}

// A closed chest that hops and glows because it can be opened.
void restlessChest(Brush& brush, const Box& box, const Picture& picture)
{
    const double hop = std::sin(picture.phase() * M_PI);
    drawPart(brush, box, "glow", {"gold"});
    drawPart(brush, box.inset(box.w * 0.1).moved(0, -hop * 6), "chest", {});
}

// A precious thing on its stand.
void relic(Brush& brush, const Box& box, const Picture& picture)
{
    constexpr double STILL = 22; // the thing above that moves
    const double side = std::min(box.w, box.h - STILL);
    const Box thing{box.midX() - side / 2, box.bottom() - STILL - side, side, side};
    drawPart(brush, thing, "glow", {"gold"});
    drawPart(brush, {box.midX() - side * 0.45, box.bottom() - STILL, side * 0.9, STILL}, "platform", {});
    sign(brush, picture.word(0), thing.inset(side * 0.1));
}

// The news that a battle is won.
void victory(Brush& brush, const Box& box, const Picture& picture)
{
    const double wide = box.h * 1.87;
    drawPart(brush, {box.midX() - wide / 2, box.y, wide, box.h}, "laurels", {});
    const Box ribbon{box.x, box.h * 0.42, box.w, box.h * 0.42};
    drawPart(brush, ribbon, "ribbon-full", {"red"});
    drawPart(brush, ribbon.inset(box.w * 0.16, 0).moved(0, -box.h * 0.04), "title", {"gold", picture.word(0)});
}

// What a draw can give: prizes before rays.
void prize(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "rays", picture.words);
    const double side = box.h * 0.62;
    sign(brush, "🎁", {box.midX() - side * 0.95, box.h * 0.42, side * 0.7, side * 0.7}, -0.12);
    sign(brush, "🎁", {box.midX() + side * 0.25, box.h * 0.42, side * 0.7, side * 0.7}, 0.12);
    sign(brush, picture.word(1), {box.midX() - side / 2, box.h * 0.2, side, side});
}

void hillsAtFoot(Brush& brush, const Box& box, const Colour& paint)
{
    for (const double x : {0.2, 0.8, 0.5})
        brush.oval({box.x + box.w * (x - 0.5), box.bottom() - box.h * (x == 0.5 ? 0.16 : 0.24), box.w, box.h * 0.6})
            .fillDown(paint.mix(colour("leaf"), 0.4).darker(0.2), colour("night"));
}

// What stands for a whole place or mode: a large sign, or several, before rays, its name beside or above it.
void poster(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "blue");
    brush.round(box.inset(2), 16)
        .fillDown(paint.lighter(0.15), paint.mix(colour("night"), 0.65))
        .line(colour("ink"), 3);
    cairo_save(brush.cairo());
    cairo_clip(brush.cairo());
    const bool tall = box.h > box.w;
    const double side = tall ? box.w * 0.62 : box.h * 0.8;
    const Box place = tall ? Box{box.midX() - side / 2, box.y + box.h * 0.24, side, side}
                           : Box{box.x + box.h * 0.3, box.midY() - side / 2, side, side};
    drawPart(brush, place.inset(-side * 0.45), "rays", {"gold"});
    hillsAtFoot(brush, box, paint);
    drawPart(brush, place, "pile", {picture.word(1), picture.word(3, "1")});
    cairo_restore(brush.cairo());
    brush.round(box.inset(4), 14).line(colour("gold"), 3);
    const Box name =
        tall ? Box{box.x, box.y + 14, box.w, 56} : Box{place.right(), box.y, box.right() - place.right() - 10, box.h};
    letters(brush, picture.word(2), name.inset(12, 0),
            {.size = tall ? 36.0 : std::min(44.0, box.h * 0.4), .outlineWidth = 4, .boldness = 1.6});
    letters(brush, picture.word(4), name.inset(12, 0).moved(0, 48),
            {.size = 22, .bottom = colour("cream"), .outlineWidth = 3, .boldness = 0.6});
}

// What can be given: its name at the top, a sign beside the numbers that the game writes on it.
void offering(Brush& brush, const Box& box, const Picture& picture)
{
    podium(brush, box, picture);
    letters(brush, picture.word(2), Box{box.x, box.y + 14, box.w, 48}.inset(12, 0), {.size = 32, .outlineWidth = 4});
    sign(brush, picture.word(1), {box.x + 14, box.y + 80, 46, 46});
}

// A field for prizes whose left end says what they are for; the rest stretches.
void tray(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "well", {picture.word(0)});
    letters(brush, picture.word(1), {box.x + 12, box.y, 104, box.h}, {.size = 26, .outlineWidth = 4});
}

// The panel of an event, with its name on a ribbon and, if it is about one, with a pet at the left.
void event(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wine");
    const Box panel{box.x + 2, box.y + 26, box.w - 4, box.h - 28};
    brush.round(panel, 22)
        .fillDown(paint.mix(colour("ink"), 0.35), paint.mix(colour("ink"), 0.75))
        .line(colour("ink"), 4)
        .rim(colour("gold"), 5);
    brush.round(panel.inset(10), 14).line(colour("gold").fade(0.4), 1.5);
    if (picture.word(1).empty())
        return;
    const Box ribbon{box.midX() - 190, box.y, 380, 80};
    drawPart(brush, ribbon, "ribbon-full", {"red"});
    letters(brush, picture.word(1), ribbon.inset(50, 8).moved(0, -6), {.size = 36, .outlineWidth = 4, .boldness = 1.5});
    if (picture.words.size() <= 2)
        return;
    drawPart(brush, {box.x - 60, box.midY() - 190, 440, 440}, "rays", {"gold"});
    drawPart(brush, {box.x + 24, box.bottom() - 340, 272, 310}, "pet",
             {picture.words.begin() + 2, picture.words.end()});
}

// A red packet with a seal.
void packet(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paper = colour("red");
    const Box sheet = box.inset(box.w * 0.05);
    brush.round(sheet, box.w * 0.08)
        .fillDown(paper.lighter(0.1), paper.darker(0.3))
        .line(colour("ink"), 3)
        .rim(colour("gold"), 3);
    brush.path("M 0 0 L 10 0 L 10 2 C 8 5 2 5 0 2 Z", {sheet.x + 3, sheet.y + 3, sheet.w - 6, sheet.h * 0.55}, 10, 5);
    brush.fillDown(paper.lighter(0.25), paper).line(colour("gold"), 2);
    const double seal = box.w * 0.24;
    drawPart(brush, {box.midX() - seal, sheet.y + sheet.h * 0.5 - seal, 2 * seal, 2 * seal}, "badge", picture.words);
}

// The picture of the first-recharge gift: friends on the left, room for prizes on the right.
void gift(Brush& brush, const Box& box, const Picture& picture)
{
    const Box sheet{box.x + 60, box.y + 44, box.w - 84, box.h - 52};
    brush.round(sheet, 24).fillDown(colour("dusk"), colour("night")).line(colour("ink"), 6).line(colour("gold"), 3);
    cairo_save(brush.cairo());
    brush.round(sheet.inset(4), 20);
    cairo_clip(brush.cairo());
    drawPart(brush, {-170, -110, 720, 720}, "rays", {"gold"});
    cairo_restore(brush.cairo());
    brush.round({box.w * 0.46, box.h - 176, box.w * 0.5, 92}, 14)
        .fill(colour("ink").fade(0.45))
        .line(colour("gold").fade(0.6), 1.5);

    drawPart(brush, {0, 90, 170, 200}, "pet", {"blue", "snow", "fin", "fish", "-", "happy"});
    drawPart(brush, {200, 96, 170, 200}, "pet", {"grass", "cream", "leaf", "leaf", "-", "happy"});
    drawPart(brush, {80, 118, 215, 252}, "pet", {"flame", "cream", "horn", "flame", "bat", "happy"});
    letters(brush, picture.word(0), {box.w * 0.45, 58, box.w * 0.49, 76},
            {.size = 56, .bottom = colour("orange"), .outlineWidth = 6, .boldness = 2});
    letters(brush, picture.word(1), {box.w * 0.45, 140, box.w * 0.49, 34},
            {.size = 23, .bottom = colour("cream"), .outlineWidth = 3});
}
}

const Kinds& prizeKinds()
{
    static const Kinds kinds = {
        {"podium", podium},           // paint
        {"chest", chest},             // "open" or "-", wood
        {"chest-run", restlessChest}, // a run
        {"relic", relic},             // sign
        {"victory", victory},         // text
        {"prize", prize},             // paint, sign
        {"poster", poster},           // paint, sign, text, how many signs (as in a pile), a second line
        {"offering", offering},       // paint, sign, text
        {"tray", tray},               // paint, text
        {"event", event},             // paint, text, a pet
        {"packet", packet},           // paint, sign
        {"gift", gift},               // two lines of text
    };
    return kinds;
}
