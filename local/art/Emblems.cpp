#include "Kinds.h"

#include <cmath>

namespace
{
// Lines of text below each other; the first of several is a heading. Word 0 is the colour.
void notice(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "cream");
    const size_t lines = picture.words.size() - 1;
    const double high = box.h / lines;
    for (size_t i = 0; i < lines; ++i)
        letters(brush, picture.words[i + 1], {box.x, box.y + i * high, box.w, high},
                {.size = high * (i == 0 && lines > 1 ? 0.72 : 0.56),
                 .top = paint,
                 .bottom = paint,
                 .outlineWidth = lines > 1 ? 0.0 : 2,
                 .boldness = 0.5});
}

void spinner(Brush& brush, const Box& box, const Picture&)
{
    for (int i = 0; i < 8; ++i)
    {
        const double angle = i * M_PI / 4, far = box.w * 0.36;
        brush.circle(box.midX() + far * std::cos(angle), box.midY() + far * std::sin(angle),
                     box.w * (0.055 + i * 0.0065));
        brush.line(colour("ink").fade(0.3 + i * 0.1), 4).fill(colour("gold").lighter(0.3).fade(0.2 + i * 0.115));
    }
}

// One to six pieces of the same sign on a heap.
void pile(Brush& brush, const Box& box, const Picture& picture)
{
    const std::map<int, std::vector<Vec>> PLACES = {
        {1, {{0.5, 0.5}}},
        {2, {{0.33, 0.45}, {0.66, 0.58}}},
        {3, {{0.5, 0.3}, {0.29, 0.66}, {0.71, 0.66}}},
        {4, {{0.31, 0.3}, {0.69, 0.3}, {0.31, 0.7}, {0.69, 0.7}}},
        {5, {{0.33, 0.27}, {0.67, 0.27}, {0.22, 0.66}, {0.78, 0.66}, {0.5, 0.7}}},
        {6, {{0.5, 0.23}, {0.35, 0.46}, {0.65, 0.46}, {0.22, 0.74}, {0.5, 0.74}, {0.78, 0.74}}},
    };
    const int number = std::stoi(picture.word(1, "1"));
    const double side = box.w * (number == 1 ? 0.9 : number == 2 ? 0.68 : number == 3 ? 0.58 : 0.5);
    for (const Vec& place : PLACES.at(number))
        sign(brush, picture.word(0),
             {box.x + place.x * box.w - side / 2, box.y + place.y * box.h - side / 2, side, side});
}

// The name of the game: a ribbon with the second line under large letters.
void emblem(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "glow", picture.words);
    for (const int side : {-1, 1})
        sign(brush, "🌿", {box.midX() + side * box.w * 0.4 - 45, box.h * 0.36, 90, 90}, side < 0 ? -0.4 : 1.2);
    sign(brush, "🔔", {box.midX() - 34, 0, 68, 68});
    letters(
        brush, picture.word(1), {box.x, box.h * 0.2, box.w, box.h * 0.52},
        {.size = box.h * 0.5, .top = colour("cream"), .bottom = colour("orange"), .outlineWidth = 9, .boldness = 3});
    const std::string ribbon =
        "M 0 4 L 10 4 L 10 0 L 90 0 L 90 4 L 100 4 L 96 10 L 100 16 L 86 16 L 86 12 L 14 12 L 14 16 L 0 16 L 4 10 Z";
    brush.path(ribbon, {box.w * 0.2, box.h * 0.77, box.w * 0.6, box.h * 0.21}, 100, 16).line(colour("ink"), 5);
    brush.fillDown(colour("red").lighter(0.2), colour("red").darker(0.25));
    letters(brush, picture.word(2), {box.w * 0.27, box.h * 0.765, box.w * 0.46, box.h * 0.17},
            {.size = box.h * 0.115, .outlineWidth = 2});
}

// Behind the per cent of the loading bar, on which it stands: its lower edge isn't to be seen.
void plaque(Brush& brush, const Box& box, const Picture&)
{
    const Box board{box.x + 2, box.y + 2, box.w - 4, box.h + 20};
    brush.round(board, 14).fillDown(colour("cream"), colour("honey").darker(0.2)).line(colour("ink"), 2);
    brush.round(board.inset(5), 10).fill(colour("wine")).line(colour("ink"), 1.5);
}

// A hand that taps; every second picture of the run shows the touch.
void hand(Brush& brush, const Box& box, const Picture& picture)
{
    const bool touches = picture.index % 2;
    if (touches)
        brush.star(box.w * 0.2, box.h * 0.2, box.w * 0.2, 8, 0.45).line(colour("orange"), 3).fill(colour("cream"));
    const double away = touches ? 0 : 4;
    sign(brush, "👆", {away, away, box.w - 4, box.h - 4}, -0.6);
}

// The player's own panel in the hub: a window for the head, a plate for the level, room for name, power and clock.
void playerPanel(Brush& brush, const Box& box, const Picture&)
{
    const double x = 72, y = box.h - 93;
    const Box plate{x, 3, box.w - x - 3, box.h - 68};
    brush.round(plate, 14).fillDown(colour("wood").fade(0.95), colour("walnut").fade(0.95)).line(colour("ink"), 2);
    brush.round(plate.inset(2), 13).rim(colour("gold").fade(0.8), 1.5);
    brush.round({150, box.h - 106, 128, 22}, 11).fill(colour("ink").fade(0.55));
    letters(brush, "VIP", {162, box.h - 132, 46, 24}, {.size = 17, .outlineWidth = 2.5});

    brush.circle(x, y, 56).fillDown(colour("cream"), colour("honey")).line(colour("ink"), 2.5).bevel(2);
    brush.circle(x, y, 47).line(colour("ink"), 2);
    cairo_set_operator(brush.cairo(), CAIRO_OPERATOR_CLEAR); // the head is drawn below this picture
    brush.circle(x, y, 46).fill({});
    cairo_set_operator(brush.cairo(), CAIRO_OPERATOR_OVER);

    brush.star(x, box.h - 30, 24, 10, 0.86)
        .line(colour("ink"), 4)
        .fillDown(colour("blue").darker(0.2), colour("blue").darker(0.6));
    brush.circle(x, box.h - 30, 20).line(colour("gold"), 2);
}

void disc(Brush& brush, const Box& box, const Picture& picture)
{
    brush.oval(box).fill(picture.shade(0, "snow"));
}

// A ring of light on the ground on which a pet stands.
void platform(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const Box ring = box.inset(4, 3);
    brush.oval(ring).fill(colour("ink").fade(0.22)).line(paint.fade(0.35), 7).line(paint.lighter(0.35), 2.5);
    brush.oval(ring.inset(box.w * 0.12, box.h * 0.12)).line(paint.lighter(0.5).fade(0.7), 1.5);
    for (int i = 0; i < 8; ++i)
        brush
            .star(ring.midX() + ring.w * 0.435 * std::cos(i * M_PI / 4),
                  ring.midY() + ring.h * 0.43 * std::sin(i * M_PI / 4), 4, 4, 0.4)
            .fill(colour("cream"));
}

// The same ring on a stone, on whose front a name can stand.
void pedestal(Brush& brush, const Box& box, const Picture& picture)
{
    const Box top{box.x, box.y, box.w, box.h * 0.54};
    const Box stone{box.x + 4, top.midY(), box.w - 8, box.bottom() - top.midY() - 2};
    brush.path("M 0 0 L 0 6.3 C 0 11.2 10 11.2 10 6.3 L 10 0 Z", stone, 10, 10)
        .fillDown(colour("walnut"), colour("ink"))
        .rim(colour("gold").fade(0.5), 1.5);
    brush.oval(top.inset(4, 3)).fill(colour("walnut").lighter(0.08));
    platform(brush, top, picture);
}

// A shield between laurels, over whose lower half a panel lies and on whose upper half a title.
void laurels(Brush& brush, const Box& box, const Picture&)
{
    for (const int side : {-1, 1})
        for (int i = 0; i < 6; ++i)
        {
            const double angle = 0.25 + i * 0.24, far = box.w * 0.36;
            sign(brush, "🌿",
                 {box.midX() + side * far * std::cos(angle) - 30, box.h * 0.56 - far * 0.72 * std::sin(angle) - 30, 60,
                  60},
                 side < 0 ? -0.2 - angle * 0.4 : 1.5 + angle * 0.4);
        }
    const std::string shield = "M 0 1 C 3 2 4 1 5 0 C 6 1 7 2 10 1 C 10 7 8 9 5 11 C 2 9 0 7 0 1 Z";
    brush.path(shield, {box.midX() - 92, 18, 184, 216}, 10, 11);
    brush.line(colour("ink"), 10)
        .fillDown(colour("cream"), colour("honey").darker(0.1))
        .rim(colour("gold").lighter(0.5), 4);
    brush.path(shield, {box.midX() - 76, 38, 152, 180}, 10, 11);
    brush.fillDown(colour("red").lighter(0.1), colour("red").darker(0.4)).line(colour("ink").fade(0.7), 2);
    brush.star(box.midX(), 22, 24).line(colour("ink"), 5).fillDown(colour("cream"), colour("gold"));
}

// What a finger pulls a drawer by.
void handle(Brush& brush, const Box& box, const Picture&)
{
    brush.round({box.x - 12, box.y + 1, box.w + 11, box.h - 2}, 12)
        .fillAcross(colour("wood"), colour("honey"), colour("wood"))
        .line(colour("ink"), 2);
    brush.path("M 7 1 L 2 5 L 7 9", {box.x + 6, box.midY() - 13, 20, 26}, 10, 10)
        .line(colour("ink"), 9)
        .line(colour("cream"), 5);
}

// A ribbon across the upper left corner; numbers are laid on its middle.
void corner(Brush& brush, const Box& box, const Picture& picture)
{
    brush.path("M 0 6.4 L 6.4 0 L 10 0 L 0 10 Z", box, 10, 10)
        .line(colour("ink"), 2)
        .fillDown(picture.shade(0, "red").lighter(0.2), picture.shade(0, "red").darker(0.2));
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.w * 0.18, box.h * 0.66);
    cairo_rotate(brush.cairo(), -M_PI / 4);
    const Lettering small{.size = 17, .bottom = colour("cream"), .outlineWidth = 2, .boldness = 0.5};
    letters(brush, picture.word(2, "V"), {-8, -9, 14, 18}, small);
    letters(brush, picture.word(1), {28, -9, 30, 18}, small);
    cairo_restore(brush.cairo());
}

// A page of a calendar whose number is laid on later. Words: what is counted.
void day(Brush& brush, const Box& box, const Picture& picture)
{
    brush.round(box.inset(2, 6), 9).fillDown(colour("cream"), colour("parchment")).line(colour("ink"), 2.5);
    brush.round({box.x + 2, box.y + 6, box.w - 4, 20}, 8)
        .fillDown(colour("red").lighter(0.2), colour("red").darker(0.2))
        .line(colour("ink"), 2);
    for (const double x : {0.28, 0.72})
        brush.round({box.x + box.w * x - 3, box.y + 1, 6, 14}, 3).fill(colour("honey")).line(colour("ink"), 1.5);
    letters(brush, picture.word(0, "天"), {box.x, box.bottom() - 27, box.w, 18},
            {.size = 16, .top = colour("wood"), .bottom = colour("wood"), .outlineWidth = 0, .boldness = 0.5});
}

// Red light from the edges.
void alarm(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    brush.round(box, 0).fillGlow(box.midX(), box.midY(), box.w * 0.6, paint.fade(0), paint.darker(0.2).fade(0.75));
}

// Black and yellow stripes that run on without a seam.
void hazard(Brush& brush, const Box& box, const Picture&)
{
    brush.round(box, 0).fill(colour("gold"));
    const double wide = box.w / 12;
    for (int i = -1; i < 12; ++i)
        brush.path("M 5 0 L 10 0 L 5 10 L 0 10 Z", {box.x + i * wide, box.y, wide, box.h}, 10, 10)
            .fill(colour("black"));
    for (const double y : {box.y, box.bottom() - 4})
        brush.round({box.x, y, box.w, 4}, 0).fill(colour("red"));
}

// Steps from one place to the next, upwards or downwards.
void footprints(Brush& brush, const Box& box, const Picture& picture)
{
    const bool up = picture.word(0) == "up";
    for (int i = 0; i < 4; ++i)
    {
        const double way = (i + 0.5) / 4, y = up ? 1 - way : way;
        brush.oval({box.x + way * box.w - 9, box.y + box.h * (0.2 + 0.6 * y) - 5, 18, 10})
            .line(colour("ink"), 3)
            .fill(colour("gold").lighter(0.3));
    }
}

// A place in a formation, with its number.
void place(Brush& brush, const Box& box, const Picture& picture)
{
    platform(brush, box, picture);
    const double high = box.h * 0.46;
    drawPart(brush, {box.midX() - high * 0.36, box.midY() - high / 2, high * 0.72, high}, "digit", picture.words);
}

// Between two names.
void versus(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "plate", picture.words);
    letters(brush, "VS", {box.midX() - 30, box.y, 60, box.h}, {.size = 26, .outlineWidth = 4});
}

// A plate for a number, which is written over the text.
void factor(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wine");
    brush.round(box.inset(2), 16).fillDown(paint.fade(0.92), paint.darker(0.45).fade(0.92)).line(colour("ink"), 2.5);
    brush.round(box.inset(4), 14).rim(colour("gold"), 2);
    letters(brush, picture.word(1), {box.x + 10, box.bottom() - 36, box.w - 20, 28}, {.size = 20, .outlineWidth = 3});
}
}

const Kinds& emblemKinds()
{
    static const Kinds kinds = {
        {"notice", notice},            // paint, lines of text
        {"spinner", spinner},          //
        {"pile", pile},                // sign, number: 1 to 6
        {"emblem", emblem},            // glow, name of the game, second line
        {"plaque", plaque},            //
        {"hand", hand},                // a run
        {"player-panel", playerPanel}, //
        {"disc", disc},                // paint
        {"platform", platform},        // paint
        {"pedestal", pedestal},        // paint
        {"laurels", laurels},          //
        {"handle", handle},            //
        {"corner", corner},            // paint, text, what stands before it
        {"day", day},                  //
        {"alarm", alarm},              // paint
        {"hazard", hazard},            //
        {"footprints", footprints},    // up or down
        {"versus", versus},            // body, edge
        {"factor", factor},            // paint, text
        {"place", place},              // paint, number
    };
    return kinds;
}
