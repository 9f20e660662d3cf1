/*
 * Paints whole backdrops from back to front, so the order of calls is the depth of the picture:
 * sky, clouds and mountains first, then hills, trees and buildings, then the ground and whoever
 * stands on it. Most scenes turn their first word into a Weather, whose horizon colour is mixed
 * into distant layers as haze. Each helper that scatters things has its own Scatter, so a change
 * in one doesn't shift the others. Several scenes measure from box.w and box.h without adding
 * box.x or box.y, and expect a box that starts at the origin. Callers reach the scenes by name
 * through sceneKinds().
 */
#include "Kinds.h"
#include "Scenery.h"

#include <algorithm>
#include <cmath>

namespace
{
// The three colours travel together through a scene: sky() uses all of them, while hills and
// crowds borrow low as haze.
struct Weather
{
    Colour high, low, light; // sky above, sky at the horizon, what the light adds to everything
};

// Names are compared one after the other, and whatever matches none of them, "day" included, gets
// the colours of the last line.
Weather weather(const std::string& name)
{
    if (name == "dusk")
        return {colour("dusk"), colour("orange").lighter(0.35), colour("orange")};
    // The light of the night is half transparent, and later fades multiply that: fade(0.25) in
    // meadow() leaves an opacity of 0.125.
    if (name == "night")
        return {colour("night").darker(0.4), colour("dusk"), colour("dusk").fade(0.5)};
    if (name == "cave")
        return {colour("black"), colour("purple").darker(0.5), colour("purple").darker(0.3)};
    return {colour("sky").darker(0.05).mix(colour("blue"), 0.45), colour("ice").lighter(0.35), colour("cream")};
}

void sky(Brush& brush, const Box& box, const Weather& air)
{
    brush.round(box, 0).fillDown(air.high, air.low);
    const double x = box.x + box.w * 0.76, y = box.y + box.h * 0.2;
    const Colour shine = air.light.lighter(0.7);
    // The glow ends in the same colour at opacity 0 and so melts into the sky without a rim. The
    // disc drawn last is pale gold in every weather; only its halo follows the light.
    brush.round(box, 0).fillGlow(x, y, box.w * 0.32, shine.fade(0.7), shine.fade(0));
    brush.circle(x, y, box.h * 0.075).fill(shine.fade(0.35));
    brush.circle(x, y, box.h * 0.055).fill(colour("gold").lighter(0.65));
}

// A rolling line from edge to edge, filled down to the lower edge.
void hills(Brush& brush, const Box& box, double level, double height, const Colour& paint, unsigned seed)
{
    // The seed decides nothing but where the two waves start. Two calls with the same seed
    // therefore give parallel lines, which is why layers of one scene use different seeds.
    Scatter scatter(seed);
    const double a = scatter.next(0, 6), b = scatter.next(0, 6);
    cairo_new_path(brush.cairo());
    cairo_move_to(brush.cairo(), box.x, box.bottom());
    // The loop runs up to 8 beyond the right edge so that the line gets there even if the width is
    // no multiple of 8. With a width of 100 the last point is at 104; stopping at 96 would cut off
    // the corner.
    for (double x = box.x; x <= box.right() + 8; x += 8)
    {
        const double way = (x - box.x) / box.w * 2 * M_PI;
        // The weights 0.6 and 0.4 add up to 1, so the line stays within height above and below
        // level. With level 300 and height 20 it lies between 280 and 320.
        const double y = std::sin(way * 1.3 + a) * 0.6 + std::sin(way * 2.9 + b) * 0.4;
        cairo_line_to(brush.cairo(), x, level - height * y);
    }
    cairo_line_to(brush.cairo(), box.right(), box.bottom());
    cairo_close_path(brush.cairo());
    // The path was built on the cairo context directly, and the brush fills what stands there.
    // Starting another shape before this line would lose the hills.
    brush.fillDown(paint.lighter(0.2), shadowed(paint, 0.3));
}

// Here x is the middle, foot the ground line and size the width, from which everything else
// follows. The roof is wider than the walls, 1.1 of size against 0.8.
void house(Brush& brush, double x, double foot, double size, const Colour& roof)
{
    const double w = size, h = size * 0.62;
    brush.oval({x - w * 0.62, foot - size * 0.06, w * 1.24, size * 0.15}).fill(colour("ink").fade(0.2));
    brush.round({x - w * 0.4, foot - h, w * 0.8, h}, 3).fillDown(colour("cream"), colour("parchment").darker(0.12));
    // The chimney comes before the roof, which then hides its lower end.
    brush.round({x + w * 0.2, foot - h * 1.85, w * 0.11, h * 0.5}, 2).fill(colour("stone"));
    brush.path("M 0 10 L 2.4 0 L 7.6 0 L 10 10 C 7 11 3 11 0 10 Z", {x - w * 0.55, foot - h * 1.68, w * 1.1, h * 0.78},
               10, 10);
    brush.fillDown(roof.lighter(0.25), roof.darker(0.2)).line(roof.darker(0.4), 1.5);
    brush.round({x - w * 0.09, foot - h * 0.58, w * 0.2, h * 0.58}, w * 0.09)
        .fill(colour("wood"))
        .line(colour("walnut"), 1.5);
    for (const double side : {-0.27, 0.24})
        brush.round({x + w * side - w * 0.065, foot - h * 0.66, w * 0.14, h * 0.3}, 3)
            .fillDown(colour("gold").lighter(0.3), colour("gold"))
            .line(colour("wood"), 2);
}

// Size is the height of the wall alone; with roof and flag the tower reaches 1.82 times as high. A
// caller has to leave that much room above foot.
void tower(Brush& brush, double x, double foot, double size, const Colour& roof)
{
    const double w = size * 0.3;
    brush.round({x - w / 2, foot - size, w, size}, 2).fillAcross(colour("cream"), colour("parchment"), colour("stone"));
    brush.round({x - w * 0.62, foot - size * 1.06, w * 1.24, size * 0.1}, 2).fill(colour("parchment").darker(0.2));
    brush.path("M 5 0 C 6 5 8 8 10 10 L 0 10 C 2 8 4 5 5 0 Z", {x - w * 0.75, foot - size * 1.65, w * 1.5, size * 0.62},
               10, 10);
    brush.fillAcross(roof.lighter(0.3), roof, roof.darker(0.25));
    brush.path("M 0 0 L 10 3 L 0 6 Z", {x, foot - size * 1.82, w * 0.7, size * 0.16}, 10, 6).fill(colour("gold"));
    brush.path("M 0 0 L 0 10", {x, foot - size * 1.82, 1, size * 0.2}, 1, 10).line(colour("walnut"), 2);
    for (const double up : {0.72, 0.4})
        brush.round({x - w * 0.13, foot - size * up, w * 0.26, size * 0.15}, w * 0.13).fill(colour("dusk").darker(0.3));
}

void grove(Brush& brush, const Box& box, double level, int number, double size, unsigned seed)
{
    Scatter scatter(seed);
    for (int i = 0; i < number; ++i)
    {
        // Every tree has its own slot, a number-th part of the width, and stays between 0.1 and
        // 0.9 of it. Trunks so never change places or coincide, yet the row doesn't look planted:
        // of 10 trees over 1000, the third stands between 210 and 290.
        const double x = box.x + box.w * (i + scatter.next(0.1, 0.9)) / number;
        tree(brush, x, level + scatter.next(-12, 12), size * scatter.next(0.8, 1.25),
             colour("leaf").mix(colour("grass"), scatter.next(0, 0.7)));
    }
}

void flowers(Brush& brush, const Box& part, int number, unsigned seed)
{
    static const char* const PAINTS[] = {"snow", "pink", "gold", "red", "purple"};
    Scatter scatter(seed);
    for (int i = 0; i < number; ++i)
    {
        const double x = scatter.next(part.x, part.right()), y = scatter.next(part.y, part.bottom());
        // Flowers grow from 2 at the upper edge of the part to 5 at its lower edge, because what
        // is lower is nearer.
        const double size = 2 + 3 * (y - part.y) / part.h;
        // 1.257 is about a fifth of a full turn, so five petals close the ring; the factor 0.7
        // flattens it as if seen at a slant.
        for (int leaf = 0; leaf < 5; ++leaf)
            brush.circle(x + size * std::cos(leaf * 1.257), y + size * 0.7 * std::sin(leaf * 1.257), size * 0.6)
                .fill(colour(PAINTS[i % 5]));
        brush.circle(x, y, size * 0.45).fill(colour("gold"));
    }
}

void background(Brush& brush, const Box& box, const Weather& air, unsigned seed)
{
    Scatter scatter(seed);
    sky(brush, box, air);
    for (int i = 0; i < 6; ++i)
        cloud(brush, box.x + box.w * (i + scatter.next(0.1, 0.9)) / 6, box.y + box.h * scatter.next(0.08, 0.3),
              scatter.next(16, 36), air.low.lighter(0.8));
    // The mountains stand at 0.56 of the box's height and end there in a straight line. The scene
    // has to lay hills or tiers over these feet afterwards.
    for (int i = 0; i < 5; ++i)
        mountain(brush, box.x + box.w * (i + scatter.next(0.2, 0.8)) / 5, box.y + box.h * 0.56,
                 box.w * scatter.next(0.2, 0.34), box.h * scatter.next(0.16, 0.3), colour("dusk").mix(air.low, 0.5));
}

// The hub: a small town on the hills and, before it, a round square on which the pets stand.
void town(Brush& brush, const Box& box, const Picture& picture)
{
    const Weather air = weather(picture.word(0));
    background(brush, box, air, 3);
    hills(brush, box, box.h * 0.52, 18, colour("leaf").mix(air.low, 0.4), 5);
    hills(brush, box, box.h * 0.57, 16, colour("grass").mix(air.low, 0.2), 8);
    grove(brush, box, box.h * 0.56, 16, 52, 4);

    const double ground = box.h * 0.615;
    // The middle tower and its two neighbours are drawn before the blue house, which covers their
    // feet and makes one castle of them.
    tower(brush, box.w * 0.5, ground, box.h * 0.2, colour("blue"));
    for (const double side : {-1.0, 1.0})
        tower(brush, box.w * (0.5 + side * 0.055), ground, box.h * 0.14, colour("red"));
    house(brush, box.w * 0.5, ground + 6, 120, colour("blue"));
    // Each row holds a share of the width, an offset from the ground line and a size. The gap
    // between 0.39 and 0.62 is kept for the castle. ROOFS runs parallel to it, and the loop counts
    // to 8, so all three change together.
    const double places[][3] = {{0.11, 0, 92},  {0.2, -8, 84}, {0.3, 2, 98},  {0.39, -10, 70},
                                {0.62, -8, 76}, {0.71, 4, 98}, {0.8, -8, 84}, {0.9, 2, 94}};
    static const char* const ROOFS[] = {"red", "orange", "teal", "red", "purple", "red", "teal", "orange"};
    for (int i = 0; i < 8; ++i)
        house(brush, box.w * places[i][0], ground + places[i][1], places[i][2], colour(ROOFS[i]));

    hills(brush, box, box.h * 0.635, 5, colour("grass"), 12);
    // The oval reaches from 0.665 to 1.285 of the height, with its middle at 0.975. Only its upper
    // half is in view, which makes it look like a wide square seen from its edge.
    const Box square{-box.w * 0.08, box.h * 0.665, box.w * 1.16, box.h * 0.62};
    brush.oval(square).fillDown(colour("sand").lighter(0.15), colour("sand").mix(colour("earth"), 0.45));
    brush.line(colour("earth").fade(0.6), 5);
    for (const double in : {0.07, 0.2, 0.34})
        brush.oval(square.inset(square.w * in, square.h * in)).line(colour("earth").fade(0.22), 3);
    // The road widens towards the viewer and ends inside the square, so no grass shows between
    // them.
    brush.path("M 4.3 0 L 5.7 0 L 6.5 10 L 3.5 10 Z", {box.w * 0.35, ground + 4, box.w * 0.3, box.h * 0.07}, 10, 10)
        .fill(colour("sand"));
    flowers(brush, {0, box.h * 0.645, box.w, box.h * 0.03}, 70, 6);
    tree(brush, box.w * 0.02, box.h * 0.72, 150, colour("leaf"));
    tree(brush, box.w * 0.985, box.h * 0.72, 165, colour("leaf"));
}

// Pets that wait for the player, those behind first. The next picture of a run shows others.
void welcome(Brush& brush, const Box& box, int run)
{
    const std::vector<std::string> looks[] = {
        {"grass", "cream", "leaf", "leaf", "-", "happy"},    {"snow", "gold", "crown", "-", "fairy", "calm"},
        {"flame", "cream", "horn", "flame", "bat", "happy"}, {"blue", "snow", "fin", "fish", "-", "happy"},
        {"teal", "cream", "crest", "-", "bird", "beak"},     {"ice", "snow", "fox", "fox", "-", "calm"},
        {"earth", "sand", "bear", "puff", "-", "happy"},     {"pink", "snow", "rabbit", "puff", "fairy", "happy"},
    };
    const double places[][3] = {{0.198, 0.735, 141}, {0.812, 0.735, 141}, {0.292, 0.795, 165}, {0.722, 0.795, 165}};
    // Each run takes the next four looks and the modulo wraps around: run 0 shows looks 0 to 3,
    // run 1 shows 4 to 7, run 2 begins again at 0.
    size_t next = run * std::size(places);
    for (const auto& [middle, foot, wide] : places)
    {
        const double x = box.w * middle, y = box.h * foot, high = wide * 1.15;
        // The shadow lies around the line of the feet and must come before the pet that stands on
        // it.
        brush.oval({x - wide * 0.32, y - high * 0.06, wide * 0.64, high * 0.1}).fill(colour("ink").fade(0.2));
        drawPart(brush, {x - wide / 2, y - high, wide, high}, "pet", looks[next++ % std::size(looks)]);
    }
}

// A quiet meadow, for the splash and the login.
void meadow(Brush& brush, const Box& box, const Picture& picture)
{
    const Weather air = weather(picture.word(0));
    background(brush, box, air, 9);
    // From here each line of hills has less haze than the one behind it, 0.5, then 0.2, then none,
    // and the trees grow from 46 to 84 to 250. Both together give the depth.
    hills(brush, box, box.h * 0.53, 26, colour("leaf").mix(air.low, 0.5), 15);
    grove(brush, box, box.h * 0.55, 14, 46, 14);
    hills(brush, box, box.h * 0.6, 22, colour("leaf").mix(air.low, 0.2), 21);
    grove(brush, box, box.h * 0.64, 9, 84, 24);
    hills(brush, box, box.h * 0.72, 20, colour("grass"), 33);
    brush.path("M 5.6 0 C 3 3 7 5 3 10 L 8 10 C 9 6 5 4 6 0 Z", {box.w * 0.2, box.h * 0.7, box.w * 0.5, box.h * 0.3},
               10, 10);
    brush.fillDown(colour("sand").lighter(0.2), colour("sand").darker(0.08));
    flowers(brush, {0, box.h * 0.78, box.w, box.h * 0.2}, 130, 16);
    tree(brush, box.w * 0.06, box.h * 0.86, 250, colour("leaf"));
    tree(brush, box.w * 0.95, box.h * 0.84, 230, colour("leaf"));
    // The tint gets stronger towards the bottom. It comes before the pets so that they keep their
    // own colours.
    if (picture.word(0) != "day")
        brush.round(box, 0).fillDown(air.light.fade(0), air.light.fade(0.25));
    if (picture.word(1) == "pets")
        welcome(brush, box, picture.index);
}

// The calm wall behind lists and panels: wide soft shapes that don't draw the eye.
void wall(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "teal");
    const Colour deep = paint.mix(colour("night"), 0.72);
    brush.round(box, 0).fillDown(paint, deep);
    for (int i = 0; i < 14; ++i)
    {
        // Subtracting 6.5 centres the 14 beams: they run from -6.5 to 6.5 steps. The outermost
        // have their middles 0.78 of the width from the centre, beyond the edges, so the pattern
        // has no visible end.
        const double x = box.midX() + (i - 6.5) * box.w * 0.12;
        brush.path("M 4.7 0 L 5.3 0 L 9 10 L 1 10 Z", {x - box.w * 0.09, box.y, box.w * 0.18, box.h}, 10, 10)
            .fillDown(paint.lighter(0.35).fade(0.13), paint.fade(0));
    }
    Scatter scatter(7);
    for (int i = 0; i < 26; ++i)
        brush.star(scatter.next(0, box.w), scatter.next(0, box.h), scatter.next(4, 13), 4, 0.3)
            .fill(colour("cream").fade(scatter.next(0.04, 0.16)));
    hills(brush, box, box.h * 0.8, 20, deep.mix(paint, 0.25), 4);
    hills(brush, box, box.h * 0.88, 16, deep, 11);
}

// A ground to fight on: the middle stays free.
void field(Brush& brush, const Box& box, const Picture& picture)
{
    const Weather air = weather(picture.word(0));
    const Colour ground = picture.shade(1, "grass");
    // The third word has to be a number, since std::stoi throws on anything else. It varies only
    // the clouds and mountains here; the hills and trees keep their seeds.
    background(brush, box, air, std::stoi(picture.word(2, "2")));
    hills(brush, box, box.h * 0.5, 16, ground.mix(air.low, 0.45), 3);
    if (picture.word(0) != "cave")
        grove(brush, box, box.h * 0.51, 18, 58, 44);
    hills(brush, box, box.h * 0.56, 8, ground, 18);
    brush.oval({-box.w * 0.05, box.h * 0.6, box.w * 1.1, box.h * 0.5})
        .fillDown(ground.lighter(0.25).fade(0.8), ground.fade(0));
}

// Soft patches and tufts: without them a wide ground looks empty.
void litter(Brush& brush, const Box& part, const Colour& ground, unsigned seed)
{
    Scatter scatter(seed);
    for (int i = 0; i < 16; ++i)
    {
        const double wide = scatter.next(70, 210), y = scatter.next(part.y, part.bottom());
        // Even patches are shadowed and odd ones lighter, so on the whole the ground keeps its
        // brightness.
        brush.oval({scatter.next(part.x, part.right()) - wide / 2, y, wide, wide * 0.2})
            .fill((i % 2 ? ground.lighter(0.3) : shadowed(ground, 0.4)).fade(0.28));
    }
    for (int i = 0; i < 70; ++i)
    {
        const double y = scatter.next(part.y, part.bottom()), size = 7 + 9 * (y - part.y) / part.h;
        brush
            .path("M 0 10 C 1 5 1 3 0 0 C 3 3 4 6 4.5 10 C 5 5 6 3 9 1 C 8 4 7 7 7 10 Z",
                  {scatter.next(part.x, part.right()), y, size, size * 0.8}, 9, 10)
            .fill(shadowed(ground, 0.45).fade(0.6));
    }
}

// Seen from a little above: fighters stand as far up as two thirds of the window, and none of them in the sky.
void battlefield(Brush& brush, const Box& box, const Picture& picture)
{
    const Weather air = weather(picture.word(0));
    const Colour ground = picture.shade(1, "grass");
    const int variant = std::stoi(picture.word(2, "2"));
    // The background gets only the upper 0.66 of the box, which puts the feet of the mountains at
    // 0.66 * 0.56, about 0.37 of the height. The hills at 0.345 cover them and leave the rest to
    // the fighters.
    background(brush, {box.x, box.y, box.w, box.h * 0.66}, air, variant);
    hills(brush, box, box.h * 0.345, 12, ground.mix(air.low, 0.45), variant);
    if (picture.word(0) != "cave")
        grove(brush, box, box.h * 0.355, 20, 50, variant + 40);
    // The variant also feeds hills, trees and litter. The added 11 keeps this line from repeating
    // the shape of the hills behind it.
    hills(brush, box, box.h * 0.385, 5, ground, variant + 11);
    brush.oval({box.w * 0.05, box.h * 0.42, box.w * 0.9, box.h * 0.4})
        .fillDown(ground.lighter(0.3).fade(0.6), ground.lighter(0.1).fade(0));
    litter(brush, {box.x, box.h * 0.41, box.w, box.h * 0.5}, ground, variant);
}

// Tiers full of spectators around a ring of sand.
void stadium(Brush& brush, const Box& box, const Picture& picture)
{
    const Weather air = weather(picture.word(0));
    const Colour ground = picture.shade(1, "sand");
    background(brush, {box.x, box.y, box.w, box.h * 0.5}, air, 4);
    static const char* const SHIRTS[] = {"red", "gold", "teal", "snow", "purple", "orange"};
    Scatter scatter(12);
    for (int tier = 0; tier < 4; ++tier)
    {
        const double y = box.h * (0.17 + tier * 0.05);
        // Each tier is laid over the lower part of the one behind it, and the haze falls from 0.3
        // to 0.06 towards the front. What hangs down from the last tier disappears behind the wall
        // and the sand.
        brush.round({box.x, y, box.w, box.h * 0.3}, 0).fill(colour("walnut").mix(air.low, 0.3 - tier * 0.08));
        for (double x = scatter.next(0, 14); x < box.w; x += scatter.next(20, 30))
        {
            // Scatter stays below its upper bound, so the index is at most 5 and fits the six
            // shirts.
            brush.circle(x, y + 2, 9).fill(colour(SHIRTS[int(scatter.next(0, 6))]).mix(air.low, 0.25));
            brush.circle(x, y - 10, 6.5).fill(colour("parchment").mix(air.low, 0.2));
        }
    }
    const Box wall{box.x, box.h * 0.35, box.w, box.h * 0.05};
    brush.round(wall, 0).fillDown(colour("wood"), colour("walnut"));
    for (double x = box.w * 0.04; x < box.w; x += box.w * 0.115)
        brush.path("M 0 0 L 10 0 L 10 8 L 5 11 L 0 8 Z", {x, wall.y - 6, 46, 44}, 10, 11)
            .fillDown(colour("red"), colour("wine"))
            .line(colour("gold"), 2);
    brush.round({box.x, wall.bottom(), box.w, box.bottom() - wall.bottom()}, 0)
        .fillDown(ground.lighter(0.15), shadowed(ground, 0.25));
    // What is added at the left and top is taken twice from width and height, so both lines share
    // one centre: the outer runs from 0.03 to 0.97 of the width, the inner from 0.042 to 0.958.
    for (const double in : {0.0, 0.012})
        brush.oval({box.w * (0.03 + in), box.h * (0.44 + in), box.w * (0.94 - 2 * in), box.h * (0.44 - 2 * in)})
            .line(colour("snow").fade(0.35), 4);
    litter(brush, {box.x, box.h * 0.43, box.w, box.h * 0.48}, ground, 5);
}

// A house of the guild's yard with its name on a board.
void building(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour roof = picture.shade(0, "red");
    // Pictures 0, 3, 6 and so on of a run get two towers, drawn first so that the house stands
    // before them.
    if (picture.index % 3 == 0)
        for (const double x : {0.16, 0.84})
            tower(brush, box.w * x, box.h * 0.84, box.h * 0.42, roof);
    house(brush, box.midX(), box.h * 0.86, box.w * 0.72, roof);
    const Box board{box.midX() - 56, box.bottom() - 36, 112, 34};
    brush.round(board, 9).fillDown(colour("honey"), colour("wood")).line(colour("ink"), 2.5);
    letters(brush, picture.word(1), board.inset(6, 0), {.size = 22, .bottom = colour("cream"), .outlineWidth = 3});
}

// Soft darkness at the edges brings the middle forward; every landscape ends with it.
template <Draw scene> void framed(Brush& brush, const Box& box, const Picture& picture)
{
    // The scene is a template argument, so each framed<...> is a plain function of its own that
    // fits into the table like an unframed one. The darkness comes after the scene and lies over
    // everything in it, pets included.
    scene(brush, box, picture);
    brush.round(box, 0).fillGlow(box.midX(), box.midY(), box.w * 0.72, {0, 0, 0, 0}, colour("night").fade(0.28));
}
}

// The table is built at the first call and lives until the program ends, so the reference stays
// valid. The notes beside the entries give the words in the order in which the scene reads them by
// position.
const Kinds& sceneKinds()
{
    static const Kinds kinds = {
        {"town", framed<town>},               // weather: day, dusk, night
        {"meadow", framed<meadow>},           // weather, "pets"
        {"wall", framed<wall>},               // paint
        {"building", building},               // roof, text; a run
        {"field", framed<field>},             // weather or "cave", ground, variant
        {"battlefield", framed<battlefield>}, // the same
        {"stadium", framed<stadium>},         // weather, ground
    };
    return kinds;
}
