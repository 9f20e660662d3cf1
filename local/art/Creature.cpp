/*
 * Paints a figure from the words on its picture line: path tables give ears, crowns, tails and
 * wings, and one paint function per kind of limb puts them on the brush in figure units.
 * drawCreature walks CREATURE_LIMBS and calls drawCreatureLimb, which fits the figure into the box
 * and picks the function through DRAW. drawCreatureHead sets up its own fit and calls wings, body
 * and head directly. The paint functions expect the transform to be in place, and their order
 * matters, since later shapes cover the roots of earlier ones.
 */
#include "Creature.h"

#include <cmath>
#include <map>
#include <string>

namespace
{
using Shapes = std::map<std::string, std::string>;

// All shapes show the right half; the left one is their mirror image. Tails have no mirror image.
const Shapes EARS = {
    {"cat", "M 84 48 C 86 28 100 14 116 10 C 122 26 122 48 113 62 Z"},
    {"fox", "M 84 46 C 88 20 104 4 122 3 C 129 26 127 50 115 64 Z"},
    {"rabbit", "M 82 46 C 78 14 90 1 102 4 C 114 8 112 38 102 54 Z"},
    {"bear", "M 94 46 C 92 22 124 18 126 44 C 126 56 120 64 112 66 Z"},
    {"flap", "M 106 48 C 128 44 140 70 133 98 C 124 108 112 98 112 78 Z"},
    {"horn", "M 90 46 C 96 34 106 26 112 8 C 122 28 118 48 108 58 Z"},
    {"fin", "M 116 64 C 130 46 144 44 148 50 C 142 58 147 64 147 70 C 139 72 138 82 144 88 C 134 94 122 92 116 88 Z"},
};
// Crowns span both sides of the middle, the one called crown from 46 to 104, so head draws them
// once without mirroring. A key that also stood in EARS would draw both, because head looks up the
// same word in both tables.
const Shapes CROWNS = {
    {"leaf", "M 75 44 C 70 26 46 26 42 8 C 62 4 76 14 76 32 C 78 16 92 8 108 12 C 106 28 86 30 79 44 Z"},
    {"flame", "M 58 48 C 52 32 62 26 60 12 C 70 16 72 22 74 26 C 78 18 78 10 76 3 C 92 12 100 30 92 48 Z"},
    {"crest", "M 62 46 C 62 28 52 22 50 14 C 60 14 66 18 70 24 C 70 14 74 8 80 4 C 82 12 80 18 80 24 C 86 18 94 16 102 "
              "18 C 94 24 90 32 88 46 Z"},
    {"crown", "M 50 44 L 46 18 L 62 30 L 75 10 L 88 30 L 104 18 L 100 44 Z"},
};
const Shapes TAILS = {
    {"fox", "M 94 146 C 122 156 147 140 143 110 C 140 94 130 88 125 92 C 130 110 112 118 96 126 Z"},
    {"lizard", "M 92 156 C 122 164 144 148 147 118 C 138 134 118 138 96 134 Z"},
    {"puff", "M 96 142 C 96 126 122 122 124 138 C 128 154 102 160 96 148 Z"},
    {"flame", "M 92 154 C 112 160 124 150 126 134 C 116 128 124 116 122 106 C 132 110 134 100 134 92 C 148 104 148 122 "
              "140 134 C 136 154 112 168 92 160 Z"},
    {"leaf", "M 94 150 C 112 150 116 140 118 128 C 122 108 136 100 148 98 C 150 122 142 142 122 142 C 116 156 104 160 "
             "94 158 Z"},
    {"fish", "M 94 140 C 114 142 124 130 128 112 C 136 120 146 118 149 108 C 151 128 147 152 130 160 C 132 150 120 152 "
             "94 156 Z"},
};
const Shapes WINGS = {
    {"bat",
     "M 96 126 C 104 100 128 82 149 86 C 143 94 146 102 140 110 C 133 108 129 114 128 122 C 120 120 112 126 106 136 Z"},
    {"bird", "M 96 126 C 106 100 132 90 149 97 C 143 103 146 110 138 114 C 139 122 130 124 128 128 C 122 136 108 138 "
             "100 138 Z"},
    {"fairy",
     "M 96 126 C 100 96 130 80 144 92 C 152 104 136 122 118 124 C 134 126 140 138 132 144 C 120 150 104 144 96 132 Z"},
};

constexpr double MIDDLE = FIGURE_WIDTH / 2;
constexpr double OUTLINE = 3;

// Maps x to 75 + side * (x - 75), so a point at 85 also lands at 65. paint runs twice, the
// mirrored side first, and must leave the cairo state balanced.
template <class Paint> void onBothSides(Brush& brush, const Paint& paint)
{
    for (const int side : {-1, 1})
    {
        cairo_save(brush.cairo());
        cairo_translate(brush.cairo(), MIDDLE, 0);
        cairo_scale(brush.cairo(), side, 1);
        cairo_translate(brush.cairo(), -MIDDLE, 0);
        paint();
        cairo_restore(brush.cairo());
    }
}

// Works on the path just set, so the shape comes first. The stroke is centred on the edge and the
// fill covers its inner half, which leaves OUTLINE units of ink outside.
void furry(Brush& brush, const Colour& paint)
{
    brush.line(colour("ink"), OUTLINE * 2).fillDown(paint.lighter(0.3), paint.darker(0.14));
}

void tail(Brush& brush, const Creature& creature)
{
    // A word with no entry in the table means no tail; wings follows the same rule.
    const auto found = TAILS.find(creature.tail);
    if (found == TAILS.end())
        return;
    const bool glowing = creature.tail == "flame";
    shape(brush, found->second);
    brush.line(colour("ink"), OUTLINE * 2)
        .fillDown(glowing ? creature.fire.lighter(0.3) : creature.belly, creature.coat);
}

void wings(Brush& brush, const Creature& creature)
{
    const auto found = WINGS.find(creature.wings);
    if (found == WINGS.end())
        return;
    onBothSides(brush, [&] {
        shape(brush, found->second).line(colour("ink"), OUTLINE * 2);
        brush.fillDown(creature.belly.lighter(0.3),
                       creature.wings == "bat" ? creature.coat.darker(0.3) : creature.belly);
    });
}

void feet(Brush& brush, const Creature& creature)
{
    for (const double x : {43.0, 77.0})
    {
        brush.oval({x, 151, 30, 17});
        furry(brush, creature.coat.darker(0.08));
    }
}

void body(Brush& brush, const Creature& creature)
{
    brush.oval({44, 102, 62, 60});
    furry(brush, creature.coat);
    brush.oval({55, 112, 40, 46}).fillDown(creature.belly.lighter(0.25), creature.belly.darker(0.06));
}

void arms(Brush& brush, const Creature& creature)
{
    onBothSides(brush, [&] {
        shape(brush, "M 98 118 C 106 116 116 126 117 136 C 116 144 106 144 103 138 C 100 132 96 126 98 118 Z");
        furry(brush, creature.coat);
    });
}

void eyes(Brush& brush, const Creature& creature)
{
    const bool sleepy = creature.face == "sleepy", fierce = creature.face == "fierce";
    onBothSides(brush, [&] {
        if (sleepy)
        {
            shape(brush, "M 85 84 C 89 91 98 91 102 84").line(colour("ink"), 3.5);
            // Leaves only the lambda, so that the other eye is still drawn; the check after the
            // block then ends the function before the highlights.
            return;
        }
        brush.oval({84, 72, 19, 24}).fill(colour("ink"));
        brush.oval({86, 83, 15, 11.5}).fill(creature.coat.mix(colour("blue"), 0.5).lighter(0.15));
        if (fierce)
            shape(brush, "M 80 74 L 104 64 L 106 70 L 82 82 Z").fill(creature.coat.darker(0.3));
    });
    if (sleepy)
        return;
    // The highlights stay outside onBothSides: mirrored, they would sit on opposite sides of the
    // two eyes. The step of 37 between the values is the distance between the eyes' centres, 56.5
    // and 93.5.
    for (const double x : {51.0, 88.0})
    {
        brush.circle(x + 3, 78.5, 4).fill(colour("snow"));
        brush.circle(x + 8, 89, 2).fill(colour("snow").fade(0.9));
    }
}

void mouth(Brush& brush, const Creature& creature)
{
    if (creature.face == "beak")
    {
        shape(brush, "M 63 92 C 70 86 80 86 87 92 C 84 102 78 106 75 106 C 72 106 66 102 63 92 Z");
        brush.line(colour("ink"), 3).fillDown(colour("gold"), colour("orange"));
        return;
    }
    if (creature.face == "fierce")
    {
        shape(brush, "M 62 100 C 68 95 82 95 88 100 C 84 110 66 110 62 100 Z").fill(colour("ink"));
        onBothSides(brush, [&] { shape(brush, "M 79 98 L 84 98.5 L 81 105 Z").fill(colour("snow")); });
        return;
    }
    // Any face other than beak and fierce gets this mouth, and happy adds to it.
    shape(brush, "M 66 98 C 67 104 75 104 75 98.5 C 75 104 83 104 84 98").line(colour("ink"), 2.6);
    brush.oval({71.5, 93, 7, 5}).fill(colour("ink"));
    if (creature.face == "happy")
        shape(brush, "M 70 103 C 72 111 78 111 80 103 C 78 104 76 103 75 101 C 74 103 72 104 70 103 Z")
            .fill(colour("red"));
}

void head(Brush& brush, const Creature& creature)
{
    // One word picks the ornament: mane, an entry of EARS or an entry of CROWNS. Mane and ears are
    // painted before the head, which hides their roots, and a crown after it, on top.
    const auto ear = EARS.find(creature.ears);
    const bool horn = creature.ears == "horn";
    if (creature.ears == "mane")
        brush.star(MIDDLE, 78, 62, 13, 0.82)
            .line(colour("ink"), OUTLINE * 2)
            .fillDown(creature.belly, creature.belly.darker(0.25));
    if (ear != EARS.end())
        onBothSides(brush, [&] {
            shape(brush, ear->second);
            furry(brush, horn ? colour("parchment") : creature.coat);
            if (horn)
                return;
            cairo_save(brush.cairo()); // the inside of the ear is a smaller copy
            cairo_translate(brush.cairo(), 106, 44);
            cairo_scale(brush.cairo(), 0.55, 0.6);
            // Shrinks around (106, 40) and moves that point to (106, 44): the cat's tip at (116,
            // 10) goes to (111.5, 26), inside the outer ear.
            cairo_translate(brush.cairo(), -106, -40);
            shape(brush, ear->second).fill(creature.belly.mix(colour("pink"), 0.35));
            cairo_restore(brush.cairo());
        });

    brush.oval({25, 35, 100, 86});
    furry(brush, creature.coat);
    brush.oval({40, 39, 70, 30}).fillDown({1, 1, 1, 0.28}, {1, 1, 1, 0});
    brush.oval({50, 86, 50, 32}).fill(creature.belly.fade(0.85));

    const auto crown = CROWNS.find(creature.ears);
    if (crown != CROWNS.end())
    {
        const Colour paint = creature.ears == "leaf"    ? colour("grass")
                             : creature.ears == "crown" ? colour("gold")
                                                        : creature.belly;
        shape(brush, crown->second).line(colour("ink"), OUTLINE * 2).fillDown(paint.lighter(0.3), paint.darker(0.1));
    }
    onBothSides(brush, [&] { brush.oval({100, 92, 15, 10}).fill(colour("pink").fade(0.75)); });
    eyes(brush, creature);
    mouth(brush, creature);
}
}

// The initialisers follow the declaration order of the members, while the numbers are positions on
// the line; hence 6 for fire comes before 2 for ears.
Creature::Creature(const Picture& line)
    : coat(line.shade(0, "flame")), belly(line.shade(1, "cream")), fire(line.shade(6, "gold")), ears(line.word(2)),
      tail(line.word(3)), wings(line.word(4)), face(line.word(5))
{
}

double creatureScale(const Box& box)
{
    // The smaller ratio wins, so that the whole figure fits. With its outline it takes 156 by 173
    // units, and a box of 312 by 346 gives a scale of 2.
    return std::min(box.w / (FIGURE_WIDTH + 2 * OUTLINE), box.h / (FIGURE_HEIGHT + OUTLINE));
}

void drawCreature(Brush& brush, const Box& box, const Creature& creature)
{
    for (const CreatureLimb& limb : CREATURE_LIMBS)
        drawCreatureLimb(brush, box, creature, limb);
}

void drawCreatureLimb(Brush& brush, const Box& box, const Creature& creature, const CreatureLimb& limb)
{
    // Every kind in CREATURE_LIMBS needs an entry here, because at throws on an unknown one.
    static const std::map<std::string, void (*)(Brush&, const Creature&)> DRAW = {
        {"wing", wings}, {"tail", tail}, {"legs", feet}, {"body", body}, {"arm", arms}, {"face", head}};
    const double scale = creatureScale(box);
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.midX() - scale * MIDDLE, box.bottom() - scale * FIGURE_HEIGHT);
    cairo_scale(brush.cairo(), scale, scale);
    if (limb.side != 0)
    {
        // The paint functions for wings and arms draw both sides, so the clip keeps one half: x
        // from -150 to 75 on the left, 75 to 300 on the right. These are figure units, so it has
        // to follow the scale; the restore at the end removes it.
        cairo_rectangle(brush.cairo(), limb.side < 0 ? -FIGURE_WIDTH : MIDDLE, -FIGURE_HEIGHT, MIDDLE + FIGURE_WIDTH,
                        3 * FIGURE_HEIGHT);
        cairo_clip(brush.cairo());
    }
    DRAW.at(limb.kind)(brush, creature);
    cairo_restore(brush.cairo());
}

void drawCreatureHead(Brush& brush, const Box& box, const Creature& creature)
{
    // Only the width sets the scale. Figure height 132 lies on the lower edge of the box, so the
    // body, which reaches 162, continues below it.
    const double scale = box.w / 138;
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.midX() - scale * MIDDLE, box.bottom() - scale * 132);
    cairo_scale(brush.cairo(), scale, scale);
    wings(brush, creature);
    body(brush, creature);
    head(brush, creature);
    cairo_restore(brush.cairo());
}
