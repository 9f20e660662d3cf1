#include "Kinds.h"

#include <algorithm>
#include <cmath>

namespace
{
// Lettering: word 0 its colour, each other word a line.
void title(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double high = box.h / (picture.words.size() - 1);
    for (size_t i = 1; i < picture.words.size(); ++i)
        letters(brush, picture.word(i), {box.x, box.y + (i - 1) * high, box.w, high},
                {.size = high * 0.72, .top = paint.lighter(0.75), .bottom = paint, .outlineWidth = high * 0.08 + 1});
}

// Signs of a number as single strokes on a field of 12 by 18, so that they come out round and friendly.
const std::map<std::string, std::string> STROKES = {
    {"0", "M 6 2 C 9 2 10 5 10 9 C 10 13 9 16 6 16 C 3 16 2 13 2 9 C 2 5 3 2 6 2 Z"},
    {"1", "M 3.5 5 L 7 2 L 7 16"},
    {"2", "M 2.5 5.5 C 2.5 0.8 9.7 0.8 9.7 5.6 C 9.7 9 3.5 12 2.3 16 L 10 16"},
    {"3", "M 2.5 3.4 C 5 1 9.6 1.8 9.6 5.3 C 9.6 8.3 6.5 8.7 5 8.7 C 7.3 8.7 10 9.4 10 12.3 C 10 16.7 4.5 17 2 14.4"},
    {"4", "M 8 16 L 8 2 L 2 12 L 10.6 12"},
    {"5", "M 9.5 2 L 3.6 2 L 3 8.4 C 5.3 6.6 10.2 7 10.2 11.6 C 10.2 16.7 4.5 17 2 14.5"},
    {"6", "M 8.9 2.3 C 4.5 3.6 2 7.6 2 11.5 C 2 17.5 10 17.5 10 11.7 C 10 6.8 3.6 6.8 2.2 11"},
    {"7", "M 2 2 L 10 2 C 7.5 6 5.6 11 5.2 16"},
    {"8", "M 6 8.6 C 2 8 2 2 6 2 C 10 2 10 8 6 8.6 C 0.9 9.4 0.9 16 6 16 C 11.1 16 11.1 9.4 6 8.6 Z"},
    {"9", "M 3.1 15.7 C 7.5 14.4 10 10.4 10 6.5 C 10 0.5 2 0.5 2 6.3 C 2 11.2 8.4 11.2 9.8 7"},
    {"fen", "M 9.5 1.5 L 2.5 16.5"},
    {"fu", "M 2.5 9.5 L 9.5 9.5"},
    {"fu-12", "M 1.8 9.5 L 10.2 9.5 M 6 5.3 L 6 13.7"},
    {"dian", "M 6 15.5 L 6 15.6"},
    {"aifen", "M 9.7 2.5 L 2.3 15.5 M 3 4 L 3 4.1 M 9 14 L 9 14.1"},
    {"x", "M 2.5 6 L 9.5 13.5 M 9.5 6 L 2.5 13.5"},
};

void stroke(Brush& brush, const Box& box, const std::string& sign, const Colour& paint)
{
    const double thick = box.h * 0.15, outline = std::max(1.5, box.h * 0.075);
    const Box field = box.inset(thick * 0.25 + outline * 0.4, thick * 0.1);
    brush.path(STROKES.at(sign), field, 12, 18)
        .line(colour("ink"), thick + 2 * outline)
        .line(paint.darker(0.12), thick);

    // The upper half is lighter.
    cairo_save(brush.cairo());
    cairo_new_path(brush.cairo());
    cairo_rectangle(brush.cairo(), box.x, box.y, box.w, box.h * 0.5);
    cairo_clip(brush.cairo());
    brush.path(STROKES.at(sign), field, 12, 18).line(paint.lighter(0.45), thick);
    cairo_restore(brush.cairo());
}

// A sign of a number, or a number of several digits: the run's own, or word 1.
void digit(Brush& brush, const Box& box, const Picture& picture)
{
    const std::string number = picture.word(1, picture.mark);
    const Colour paint = picture.shade(0, "gold");
    if (STROKES.count(number))
        return stroke(brush, box, number, paint);
    const double wide = box.w / number.size();
    for (size_t i = 0; i < number.size(); ++i)
        stroke(brush, {box.x + i * wide, box.y, wide, box.h}, {number[i]}, paint);
}

// A sign alone.
void icon(Brush& brush, const Box& box, const Picture& picture)
{
    sign(brush, picture.word(0), box.inset(1));
    if (picture.words.size() > 1)
        sign(brush, picture.word(1), {box.midX(), box.midY(), box.w * 0.48, box.h * 0.48});
}

void gem(Brush& brush, const Box& box, const Colour& paint, double radius)
{
    brush.round(box, radius).fillDown(paint.darker(0.25), paint.darker(0.62));
    brush.fillGlow(box.midX(), box.midY(), box.w * 0.62, paint.lighter(0.3).fade(0.85), paint.fade(0));
}

// A round badge: word 0 its colour, word 1 a sign or a text.
void badge(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "blue");
    const Box disc = box.inset(1.5);
    brush.oval(disc).fillDown(colour("cream"), colour("honey")).line(colour("ink"), 2);
    const Box face = disc.inset(box.w * 0.08);
    brush.oval(face).fillDown(paint.lighter(0.2), paint.darker(0.35)).line(colour("ink").fade(0.6), 1);
    brush.oval({face.x + face.w * 0.15, face.y + 2, face.w * 0.7, face.h * 0.4}).fill({1, 1, 1, 0.25});
    const Box middle = face.inset(face.w * 0.1);
    if (picture.word(2) == "text")
        letters(brush, picture.word(1), middle, {.size = box.h * 0.5, .bottom = colour("cream"), .outlineWidth = 2});
    else if (!picture.word(1).empty())
        sign(brush, picture.word(1), middle);
}

// The ground of an item: a jewel in a frame of the quality's colour.
void slot(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "white");
    brush.round(box.inset(1), 13).fillDown(paint.lighter(0.45), paint.darker(0.2)).line(colour("ink"), 2).bevel(2);
    gem(brush, box.inset(6), paint, 8);
    brush.round(box.inset(6), 8).line(colour("ink").fade(0.8), 1.5);
}

// A jewel tile with a sign, to play with.
void tile(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    brush.round(box.inset(1), 18).fill(paint.darker(0.5)).line(colour("ink"), 2);
    const Box face{box.x + 3, box.y + 2, box.w - 6, box.h - 9};
    brush.round(face, 16).fillDown(paint.lighter(0.35), paint.darker(0.15)).bevel(3);
    sign(brush, picture.word(1), face.inset(box.w * 0.14));
    brush.round({face.x + 8, face.y + 5, face.w - 16, face.h * 0.22}, 9).fill({1, 1, 1, 0.3});
}

// The ground behind a pet's head.
void jewel(Brush& brush, const Box& box, const Picture& picture)
{
    gem(brush, box.inset(4), picture.shade(0, "white"), 14);
}

// The ring that lies over a pet's head or a piece of equipment: open in the middle, a pearl for each step.
void ring(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "white");
    const int steps = std::stoi(picture.word(1, "0"));
    const double wide = box.w * 0.075;
    const Box middle = box.inset(1 + wide / 2);
    brush.round(middle, 14).line(colour("ink"), wide + 2).line(paint.darker(0.1), wide);
    brush.round(middle.inset(-wide * 0.2), 15).line(paint.lighter(0.55), wide * 0.25);
    brush.round(middle.inset(wide / 2), 11).line(colour("gold").fade(0.8), 1.5);
    const double pearl = box.w * 0.055;
    for (int i = 0; i < steps; ++i)
    {
        const double x = box.midX() + (i - (steps - 1) / 2.0) * pearl * 2.5;
        brush.circle(x, box.y + wide * 0.9, pearl).fillDown(colour("cream"), paint).line(colour("ink"), 1.5);
    }
}

// As many stars in a row as there is room for.
void stars(Brush& brush, const Box& box, const Picture& picture)
{
    const int number = std::max(1, int(std::round(box.w / box.h)));
    const Colour paint = picture.shade(0, "gold");
    for (int i = 0; i < number; ++i)
    {
        const double side = box.w / number;
        brush.star(box.x + side * (i + 0.5), box.midY() + side * 0.04, side * 0.44, 5, 0.52);
        brush.line(colour("ink"), 3.5).fillDown(paint.lighter(0.6), paint.darker(0.1)).line(paint.darker(0.2), 0.7);
    }
}

// A medal with a ribbon and a place: word 0 its metal, word 1 the number.
void medal(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const std::string ribbon = "M 2 0 L 8 0 L 10 9 L 12 0 L 18 0 L 13 12 L 7 12 Z";
    brush.path(ribbon, {box.x + 4, box.y + 2, box.w - 8, box.h * 0.6}, 20, 12);
    brush.line(colour("ink"), 3).fillDown(colour("red"), colour("red").darker(0.35));
    const double radius = box.w * 0.32;
    const double y = box.bottom() - radius - 3;
    brush.star(box.midX(), y, radius * 1.12, 12, 0.88).line(colour("ink"), 3.5);
    brush.fillDown(paint.lighter(0.6), paint.darker(0.25));
    brush.circle(box.midX(), y, radius * 0.74).fillDown(paint.darker(0.2), paint.lighter(0.25));
    Picture number = picture;
    number.words = {"cream", picture.word(1, picture.mark)};
    digit(brush, {box.midX() - radius * 0.45, y - radius * 0.65, radius * 0.9, radius * 1.3}, number);
}

// A rubber stamp, a little askew: word 0 its colour, word 1 the text.
void stamp(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.midX(), box.midY());
    cairo_rotate(brush.cairo(), -0.12);
    const Box sheet{-box.w * 0.46, -box.h * 0.34, box.w * 0.92, box.h * 0.68};
    brush.round(sheet, 8).fill(colour("ink").fade(0.45)).line(paint.lighter(0.15), 3);
    brush.round(sheet.inset(5), 5).line(paint.lighter(0.15).fade(0.7), 1);
    letters(brush, picture.word(1), sheet.inset(7, 0),
            {.size = box.h * 0.4, .top = paint.lighter(0.5), .bottom = paint.lighter(0.25), .outlineWidth = 2});
    cairo_restore(brush.cairo());
}

// A small flag with a text: word 0 its colour, word 1 the text.
void flag(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    brush.round(box.inset(1), box.h * 0.3).fillDown(paint.lighter(0.25), paint.darker(0.2)).line(colour("ink"), 2);
    brush.round(box.inset(2.5), box.h * 0.25).rim(colour("cream").fade(0.5), 1);
    letters(brush, picture.word(1), box.inset(5, 1),
            {.size = box.h * 0.62, .bottom = colour("cream"), .outlineWidth = 2, .boldness = 0.6});
}

// A red dot that says: something waits here.
void dot(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    brush.oval(box.inset(1.5)).fillDown(paint.lighter(0.35), paint.darker(0.2)).line(colour("cream"), 2.5);
    brush.line(colour("ink").fade(0.7), 0.8);
    brush.oval({box.x + box.w * 0.3, box.y + box.h * 0.2, box.w * 0.3, box.h * 0.22}).fill({1, 1, 1, 0.7});
}

// An ornament beside a heading, its stem to the right.
void flourish(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const std::string curl = "M 58 10 L 26 10 C 14 10 12 2 20 3 C 26 4 23 11 16 10 C 9 9 6 14 2 12";
    brush.path(curl, box, 60, 20).line(colour("ink"), 5).line(paint, 2.5);
    brush.star(box.right() - 12, box.midY(), 7, 4, 0.45).line(colour("ink"), 3).fill(paint.lighter(0.4));
}

// An element: a jewel ball with its sign.
void element(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    brush.oval(box.inset(1.5)).fillDown(paint.lighter(0.35), paint.darker(0.35)).line(colour("ink"), 2);
    brush.oval(box.inset(2.5)).rim(colour("cream").fade(0.7), 1.5);
    sign(brush, picture.word(1), box.inset(box.w * 0.17));
    brush.oval({box.x + box.w * 0.24, box.y + box.h * 0.09, box.w * 0.52, box.h * 0.26}).fill({1, 1, 1, 0.35});
}
}

const Kinds& markKinds()
{
    static const Kinds kinds = {
        {"title", title},       // paint, lines of text
        {"digit", digit},       // paint, number
        {"icon", icon},         // sign, small second sign
        {"badge", badge},       // paint, sign or text, "text"
        {"slot", slot},         // quality
        {"tile", tile},         // paint, sign
        {"jewel", jewel},       // quality
        {"ring", ring},         // quality, steps
        {"stars", stars},       // paint; as many as are as wide as the picture is high
        {"medal", medal},       // metal, number
        {"stamp", stamp},       // paint, text
        {"flag", flag},         // paint, text
        {"dot", dot},           // paint
        {"flourish", flourish}, // paint
        {"element", element},   // paint, sign
    };
    return kinds;
}
