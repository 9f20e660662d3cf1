/*
 * Draws people and pets. A person is painted in fixed coordinates, layer upon layer from back to
 * front, so the order of the steps decides what covers what. Trainer and portrait differ only in
 * how they scale and place this one drawing, while pets are read into a Creature and drawn
 * elsewhere. The table at the end makes the four kinds known by name.
 */
#include "Creature.h"
#include "Kinds.h"

#include <algorithm>

namespace
{
// The numbers in person, face and HAIR all count in this space; scaled turns them into the units
// of the picture.
constexpr double WIDE = 150, HIGH = 240; // of a person's own drawing

// Chosen by word 2 of the picture. An unknown cut makes at() throw, so a new name has to be added
// here first.
const std::map<std::string, std::string> HAIR = {
    {"short", "M 30 84 C 20 44 44 16 78 18 C 112 18 128 48 120 84 C 116 70 112 62 104 56 C 88 66 66 64 56 54 C 44 62 "
              "36 70 30 84 Z"},
    {"long", "M 24 122 C 12 60 36 14 76 16 C 116 14 140 60 126 122 C 120 127 113 120 117 88 C 114 70 106 56 94 42 C 86 "
             "54 70 62 52 62 C 42 66 34 78 33 94 C 37 120 30 127 24 122 Z"},
    {"wild",
     "M 28 90 C 12 74 18 58 26 56 C 18 40 32 30 42 32 C 44 14 64 8 76 18 C 90 4 108 14 110 30 C 126 30 134 46 126 58 C "
     "136 68 132 82 122 90 C 118 72 112 62 102 54 C 96 64 84 64 78 56 C 70 66 58 64 54 54 C 42 62 34 74 28 90 Z"},
    {"spiky",
     "M 29 92 L 18 80 L 24 70 L 9 58 L 25 48 L 15 26 L 38 29 L 42 9 L 60 19 L 77 4 L 90 18 L 110 9 L 112 29 L 135 27 L "
     "125 48 L 141 59 L 126 70 L 132 80 L 121 92 C 120 78 115 68 107 60 L 94 69 L 88 56 L 69 72 L 62 57 L 45 68 L "
     "42 61 C 35 70 31 80 29 92 Z"},
};

void solid(Brush& brush, const Colour& paint)
{
    // The fill comes after the line and hides its inner half: of the 5 units about 2.5 stay
    // visible outside the shape.
    brush.line(colour("ink"), 5).fillDown(paint.lighter(0.2), paint.darker(0.18));
}

void friendly(Brush& brush, const Colour& brows)
{
    // The same two x as for the eyes in face, so the brows sit right above them; move both
    // together.
    for (const double x : {47.0, 83.0})
        brush.path("M 0 6 C 5 0 14 0 19 5", {x, 65, 20, 6}, 20, 6).line(brows, 3.5);
    shape(brush, "M 65 111 C 70 114 80 114 85 111 C 83 123 67 123 65 111 Z").line(colour("ink"), 3).fill(colour("red"));
}

void proud(Brush& brush, const Colour& brows)
{
    // Both brows are one path and fall towards the nose, from 70 to 80.
    shape(brush, "M 42 70 L 69 80 M 108 70 L 81 80").line(brows, 6);
    shape(brush, "M 64 115 C 72 119 82 117 88 109").line(colour("ink"), 3.5);
}

// Everything is mirrored about x = 75, the middle of a person; the brows and mouth are left to
// friendly or proud.
void face(Brush& brush, const Colour& skin, const Colour& eyes)
{
    brush.oval({30, 32, 90, 102});
    brush.line(colour("ink"), 5).fillDown(skin.lighter(0.25), skin);
    shape(brush, "M 73 104 C 74 106 77 106 78 104").line(skin.darker(0.35), 2.5);
    for (const double x : {47.0, 83.0})
    {
        brush.oval({x, 76, 20, 27}).fill(colour("ink"));
        brush.oval({x + 2, 82, 16, 19}).fillDown(eyes.darker(0.55), eyes.lighter(0.35));
        // The same offset in both eyes, not mirrored, so that the light seems to come from one
        // side.
        brush.circle(x + 6.5, 83.5, 4.6).fill(colour("snow"));
        brush.circle(x + 13, 95, 2.2).fill(colour("snow").fade(0.9));
        // The cheeks lie outside the eyes: 47 - 9 gives 38 to 54 and 83 + 13 gives 96 to 112, both
        // 21 to 37 away from the middle.
        brush.oval({x + (x < 60 ? -9 : 13), 103, 16, 9}).fill(colour("pink").fade(0.7));
    }
}

// Coat, hair colour, hair, cap colour or "-", "proud".
void person(Brush& brush, const Picture& picture)
{
    const Colour coat = picture.shade(0, "blue"), hair = picture.shade(1, "walnut"),
                 skin = colour("sand").mix(colour("pink"), 0.25).lighter(0.35);
    const std::string cut = picture.word(2, "short");

    shape(brush,
          "M 52 196 L 50 232 C 44 240 68 240 70 232 L 72 204 L 78 204 L 80 232 C 82 240 106 240 100 232 L 98 196 Z");
    solid(brush, colour("dusk").darker(0.3));
    // Long hair needs a second piece behind the body, so it is painted before arms, coat and face.
    if (cut == "long")
    {
        shape(brush, "M 24 70 C 12 110 20 148 10 164 C 30 178 58 176 75 168 C 92 176 120 178 140 164 C 130 148 138 110 "
                     "126 70 Z");
        solid(brush, hair.darker(0.15));
    }
    // Hands come before the arms, whose sleeves then cover the wrists. One hangs down, the other
    // is raised.
    for (const Vec hand : {Vec{36, 192}, Vec{131, 110}})
    {
        brush.circle(hand.x, hand.y, 8);
        solid(brush, skin);
    }
    for (const char* arm : {"M 48 140 C 30 148 24 174 30 190 C 36 196 44 192 46 184 L 56 156 Z",
                            "M 102 140 C 120 146 132 132 136 116 C 134 108 124 106 120 114 C 116 124 108 128 98 132 Z"})
    {
        shape(brush, arm);
        solid(brush, coat);
    }
    shape(brush, "M 46 138 C 56 128 94 128 104 138 L 108 206 C 90 214 60 214 42 206 Z");
    solid(brush, coat);
    shape(brush, "M 64 132 L 75 152 L 86 132 L 90 136 L 82 211 L 68 211 L 60 136 Z");
    solid(brush, colour("cream"));
    shape(brush, "M 60 132 C 70 142 80 142 90 132 L 94 140 C 82 152 68 152 56 140 Z");
    solid(brush, colour("red"));

    face(brush, skin, coat.mix(colour("blue"), 0.75));
    (picture.word(4) == "proud" ? proud : friendly)(brush, hair.darker(0.35));
    // The hair's own outline, moved down by 5; the hair painted next leaves only the strip below
    // its edge in view.
    brush.path(HAIR.at(cut), {0, 5, 100, 100}, 100, 100).fill(colour("ink").fade(0.14)); // its shadow
    shape(brush, HAIR.at(cut));
    solid(brush, hair);
    shape(brush, "M 36 50 C 46 30 62 24 80 24 C 94 24 106 30 112 40 C 98 32 84 31 74 33 C 58 35 46 41 36 50 Z")
        .fill(colour("snow").fade(0.3));
    // The cap is the topmost layer, so a person without one is finished here. Whatever everybody
    // wears must be drawn before this.
    if (picture.word(3).empty())
        return;
    shape(brush, "M 28 62 C 26 20 50 6 78 6 C 108 8 126 26 122 62 C 100 50 50 50 28 62 Z");
    solid(brush, picture.shade(3, "red"));
    shape(brush, "M 20 66 C 44 44 106 44 132 64 C 134 74 126 74 118 70 C 92 58 56 60 34 72 C 24 76 18 74 20 66 Z");
    solid(brush, colour("cream"));
    brush.star(75, 33, 13).line(colour("ink"), 3).fill(colour("gold"));
}

void scaled(Brush& brush, const Picture& picture, double scale, double x, double y)
{
    cairo_save(brush.cairo());
    // Moved before it is scaled, so x and y count in units of the picture and not of the person.
    cairo_translate(brush.cairo(), x, y);
    cairo_scale(brush.cairo(), scale, scale);
    person(brush, picture);
    cairo_restore(brush.cairo());
}

void trainer(Brush& brush, const Box& box, const Picture& picture)
{
    // The smaller ratio lets the whole person fit. A box of 300 by 240 gives min(2, 1) = 1, with
    // 75 left free on either side; spare height stays above the head.
    const double scale = std::min(box.w / WIDE, box.h / HIGH);
    scaled(brush, picture, scale, box.midX() - scale * WIDE / 2, box.bottom() - scale * HIGH);
}

// Head and shoulders on a ground of the coat's colour.
void portrait(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "blue");
    brush.round(box, box.w * 0.12).fillDown(paint.lighter(0.65), paint.lighter(0.15));
    cairo_save(brush.cairo());
    // Clips to the rounded ground, whose path is still current after the fill. The restore below
    // lifts the clip again.
    cairo_clip(brush.cairo());
    // Less than WIDE, so the sides are cut: in a square box of 134 the scale is 1, 8 units are
    // lost on each side and only the upper 128 or so of 240 are seen.
    const double scale = box.w / 134;
    scaled(brush, picture, scale, box.midX() - scale * WIDE / 2, box.y + box.h * 0.04);
    cairo_restore(brush.cairo());
}

void pet(Brush& brush, const Box& box, const Picture& picture)
{
    // The box ends higher by this much, so that the line under the feet isn't cut off.
    const double belowFeet = 3 * creatureScale(box); // half of their outline
    drawCreature(brush, {box.x, box.y, box.w, box.h - belowFeet}, Creature(picture));
}

void petHead(Brush& brush, const Box& box, const Picture& picture)
{
    drawCreatureHead(brush, box, Creature(picture));
}
}

const Kinds& figureKinds()
{
    static const Kinds kinds = {
        {"trainer", trainer},   // coat, hair colour, hair (short, long, wild, spiky), cap, "proud"
        {"portrait", portrait}, // the same
        {"pet", pet},           // coat, belly, ears, tail, wings, face, fire of the tail
        {"pet-head", petHead},  // the same
    };
    return kinds;
}
