#include "Kinds.h"

#include <algorithm>
#include <cmath>

namespace
{
double brightness(const Colour& paint)
{
    return 0.2126 * std::pow(paint.r, 2.2) + 0.7152 * std::pow(paint.g, 2.2) + 0.0722 * std::pow(paint.b, 2.2);
}

// So deep that white letters on it are read with ease.
Colour deep(Colour paint)
{
    constexpr double DEEP_ENOUGH = 0.2;
    while (brightness(paint) > DEEP_ENOUGH)
        for (double* part : {&paint.r, &paint.g, &paint.b})
            *part = std::pow(*part, 1.05) * 0.995;
    return paint;
}

// A chunky key: dark foot, coloured face, light upper edge.
void key(Brush& brush, const Box& box, const Colour& paint, double radius)
{
    brush.round(box.inset(1), radius).fill(paint.darker(0.55)).line(colour("ink"), 2);
    const Box face{box.x + 2, box.y + 2, box.w - 4, box.h - 8};
    brush.round(face, radius - 1).fillDown(paint.lighter(0.25), paint.darker(0.12)).bevel(1.5);
    brush.round({face.x + 5, face.y + 3, face.w - 10, face.h * 0.36}, radius - 4)
        .fillDown({1, 1, 1, 0.4}, {1, 1, 1, 0.08});
}

void button(Brush& brush, const Box& box, const Picture& picture)
{
    key(brush, box, deep(picture.shade(0, "orange")), 13);
    brush.round({box.x + 6, box.y + 5, box.w - 12, box.h - 14}, 9).rim(colour("gold").lighter(0.4).fade(0.45), 1.5);
}

// A button with its text or sign on it: word 1.
void labelled(Brush& brush, const Box& box, const Picture& picture)
{
    button(brush, box, picture);
    const Box face{box.x + 6, box.y + 3, box.w - 12, box.h - 12};
    letters(brush, picture.word(1), face, {.size = box.h * 0.5, .bottom = colour("cream"), .outlineWidth = 3});
}

// A round button with a stroke drawing on it.
void knob(Brush& brush, const Box& box, const Picture& picture, const std::string& drawing)
{
    const Box disc = box.inset(1);
    const Colour paint = picture.shade(0, "red");
    brush.oval(disc).fillDown(colour("cream"), colour("honey").darker(0.2)).line(colour("ink"), 2);
    const Box face = disc.inset(box.w * 0.1);
    brush.oval(face).fillDown(paint.lighter(0.25), paint.darker(0.3)).line(colour("ink").fade(0.7), 1);
    brush.path(drawing, face.inset(face.w * 0.27), 10, 10).line(colour("ink").fade(0.6), box.w * 0.17 + 2);
    brush.line(colour("cream"), box.w * 0.12);
}

void close(Brush& brush, const Box& box, const Picture& picture)
{
    knob(brush, box, picture, "M 1 1 L 9 9 M 9 1 L 1 9");
}

void plus(Brush& brush, const Box& box, const Picture& picture)
{
    knob(brush, box, picture, "M 5 0 L 5 10 M 0 5 L 10 5");
}

void minus(Brush& brush, const Box& box, const Picture& picture)
{
    knob(brush, box, picture, "M 0 5 L 10 5");
}

void turnPage(Brush& brush, const Box& box, const Picture& picture)
{
    const bool left = picture.word(1) == "left";
    knob(brush, box, picture, left ? "M 6.5 0 L 2 5 L 6.5 10" : "M 3.5 0 L 8 5 L 3.5 10");
}

// The way back at the top right of a full screen.
void back(Brush& brush, const Box& box, const Picture&)
{
    key(brush, box, colour("orange"), 12);
    const std::string arrow = "M 10 3 L 3 9 L 10 15 M 3.5 9 L 13 9 C 19 9 19 16 13 16";
    const Box face{box.x + box.w * 0.24, box.y + box.h * 0.13, box.w * 0.52, box.h * 0.62};
    brush.path(arrow, face, 20, 18).line(colour("ink").fade(0.75), 10).line(colour("cream"), 6);
}

// A tab that stands on the upper edge of a panel.
void tab(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wood");
    const Box shape{box.x + 1, box.y + 1, box.w - 2, box.h + 12};
    brush.round(shape, 12).fillDown(paint.lighter(0.2), paint.darker(0.25)).line(colour("ink"), 2);
    brush.round(shape.inset(2), 11).rim(colour("gold").fade(0.7), 1.5);
}

// A tab that stands beside a panel.
void sideTab(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wood");
    brush.round(box.inset(1), 10).fillDown(paint.lighter(0.18), paint.darker(0.25)).line(colour("ink"), 2);
    brush.round(box.inset(3), 8).rim(colour("gold").fade(0.7), 1.5);
}

// A sliding switch: word 0 its colour, word 1 on which side the knob lies, word 2 its text.
void slider(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "green");
    const bool right = picture.word(1) == "right";
    brush.round(box.inset(1), box.h / 2).fillDown(paint.darker(0.4), paint).line(colour("ink"), 2);
    brush.round(box.inset(2), box.h / 2).rim(colour("honey"), 2);
    const double disc = box.h - 8;
    const Box face{right ? box.right() - disc - 4 : box.x + 4, box.y + 4, disc, disc};
    brush.oval(face).fillDown(colour("cream"), colour("honey")).line(colour("ink"), 1.5);
    const Box text{right ? box.x + 6 : face.right(), box.y, box.w - disc - 10, box.h};
    letters(brush, picture.word(2), text, {.size = box.h * 0.48, .bottom = colour("cream"), .outlineWidth = 2});
}

// A free-standing arrow: word 0 its colour, word 1 where it points.
void arrow(Brush& brush, const Box& box, const Picture& picture)
{
    static const std::map<std::string, std::string> SHAPES = {
        {"right", "M 2 7 L 10 7 L 10 2 L 19 10 L 10 18 L 10 13 L 2 13 Z"},
        {"left", "M 18 7 L 10 7 L 10 2 L 1 10 L 10 18 L 10 13 L 18 13 Z"},
        {"up", "M 7 18 L 7 10 L 2 10 L 10 1 L 18 10 L 13 10 L 13 18 Z"},
        {"down", "M 7 2 L 7 10 L 2 10 L 10 19 L 18 10 L 13 10 L 13 2 Z"},
    };
    const Colour paint = picture.shade(0, "gold");
    brush.path(SHAPES.at(picture.word(1, "right")), box.inset(2), 20, 20).line(colour("ink"), 4);
    brush.fillDown(paint.lighter(0.4), paint.darker(0.15));
}

// A box to tick; word 1 "ticked" shows the tick alone.
void tick(Brush& brush, const Box& box, const Picture& picture)
{
    if (picture.word(1) != "ticked")
        brush.round(box.inset(2), 7).fill(colour("well")).line(colour("ink"), 3).line(colour("honey"), 2);
    if (picture.word(1) == "empty")
        return;
    brush.path("M 2 5.5 L 4.5 8 L 9 2", box.inset(box.w * 0.1), 10, 10).line(colour("cream"), box.w * 0.2 + 6);
    brush.line(colour("ink"), box.w * 0.2 + 3).line(picture.shade(0, "green").lighter(0.2), box.w * 0.2);
}

// A large card to tap: a sign, below it where it leads.
void link(Brush& brush, const Box& box, const Picture& picture)
{
    key(brush, box, picture.shade(0, "blue"), 16);
    sign(brush, picture.word(1), {box.x + 8, box.y + 6, box.w - 16, box.h - 50});
    letters(brush, picture.word(2), {box.x + 6, box.bottom() - 44, box.w - 12, 32}, {.size = 24, .outlineWidth = 3});
}

// A button of the hub: a sign on a coloured disc, its name below.
void hubButton(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "blue");
    const double side = std::min(box.w, box.h - 22) - 4;
    const Box disc{box.midX() - side / 2, box.y + 2, side, side};
    brush.oval(disc).fillDown(colour("cream"), colour("honey").darker(0.1)).line(colour("ink"), 2).bevel(1.5);
    brush.oval(disc.inset(4)).fillDown(paint.lighter(0.3), paint.darker(0.35)).line(colour("ink").fade(0.7), 1.5);
    sign(brush, picture.word(1), disc.inset(side * 0.13));
    letters(brush, picture.word(2), {box.x, box.bottom() - 22, box.w, 22},
            {.size = 18, .outlineWidth = 3, .boldness = 0.9});
}
}

const Kinds& buttonKinds()
{
    static const Kinds kinds = {
        {"button", button},        // paint
        {"labelled", labelled},    // paint, text
        {"close", close},          // paint
        {"plus", plus},            // paint
        {"minus", minus},          // paint
        {"page", turnPage},        // paint, left or right
        {"back", back},            //
        {"tab", tab},              // paint
        {"side-tab", sideTab},     // paint
        {"slider", slider},        // paint, left or right, text
        {"arrow", arrow},          // paint, direction
        {"tick", tick},            // paint, ticked or empty
        {"link", link},            // paint, sign, text
        {"hub-button", hubButton}, // paint, sign, text
    };
    return kinds;
}
