/*
 * Builds the two shows of a combo as lists of parts and keyframed motions, one motion for each
 * level from 1 to LEVELS, with a renamed twin in the intro. The intro lets a sign and its
 * companions cross an opening band; the strike show stacks volleys of glow, ring, strikers and
 * sparks, timed by timeOf. Limbs find their parts by name, so the numbers that addSeveral appends
 * must match those used in rushPast and addVolley. The parts are made for the highest level, and
 * each motion goes through hideOthers once its limbs are complete.
 */
#include "Combos.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace
{
using Parts = std::vector<ShowPart>;
using Steps = std::vector<Step>;

constexpr int LEVELS = 3;

void addSeveral(Parts& parts, const std::string& name, int count, const ShowPart& look)
{
    // The copy is pushed first and then renamed, so the name in look is only a placeholder; "glow"
    // with a count of 3 gives glow0 to glow2.
    for (int i = 0; i < count; ++i)
        parts.push_back(look), parts.back().name = name + std::to_string(i);
}

Steps seen(double from, double to, double fading = 0.12)
{
    // Keys must rise in time, so to - from has to exceed 0.04 + fading. A fall that hits at 0.36
    // calls seen(0.12, 0.52) and gets its keys at 0.12, 0.16, 0.4 and 0.52.
    return {{0, 0}, {from, 0}, {from + 0.04, 1}, {to - fading, 1}, {to, 0}};
}

// A light that spreads from where something strikes.
Limb spreads(const std::string& part, double time, Vec at, double from, double to, double flat = 1)
{
    // flat scales only the height: to = 3.8 with flat = 0.8 ends 3.8 wide and 3.04 high. The light
    // is gone 0.36 s after the strike, just after it stops growing.
    return {.bone = part,
            .move = {{0, at.x, at.y}},
            .stretch = {{0, from, from * flat}, {time, from, from * flat}, {time + 0.34, to, to * flat}},
            .fade = {{0, 0}, {time - 0.02, 0}, {time, 1}, {time + 0.36, 0}}};
}

// --- What strikes. Its foot lies at the point that it hits.

using Strike = Limb (*)(double time, Vec foot, double middle);

Limb falls(double time, Vec foot, double middle) // from the upper right
{
    return {
        .move = {{0, foot.x + 190, middle + 520}, {time - 0.24, foot.x + 190, middle + 520}, {time, foot.x, middle}},
        .turn = {{0, -20}},
        .fade = seen(time - 0.24, time + 0.16)};
}

Limb flickers(double time, Vec foot, double middle)
{
    return {.move = {{0, foot.x, middle}},
            .stretch = {{0, 1, 1}, {time, 1, 1}, {time + 0.08, -1.15, 1}, {time + 0.16, 1, 1}},
            .fade = {{0, 0}, {time - 0.04, 0}, {time, 1}, {time + 0.07, 0.35}, {time + 0.12, 1}, {time + 0.3, 0}}};
}

Limb floats(double time, Vec foot, double) // up from the ground, and turns
{
    return {.move = {{0, foot.x * 1.3, -150},
                     {time - 0.2, foot.x * 1.3, -150},
                     {time + 0.1, foot.x * 0.6, foot.y + 60},
                     {time + 0.55, foot.x * 1.5, foot.y + 230}},
            .turn = {{0, 0}, {time - 0.2, 0}, {time + 0.1, 150}, {time + 0.55, 290}},
            .fade = seen(time - 0.2, time + 0.55, 0.25)};
}

Limb sweeps(double time, Vec foot, double middle) // from right to left
{
    return {
        .move = {{0, foot.x + 420, middle}, {time - 0.3, foot.x + 420, middle}, {time + 0.35, foot.x - 330, middle}},
        .stretch = {{0, 0.6, 0.6}, {time - 0.3, 0.6, 0.6}, {time, 1.2, 1.15}, {time + 0.35, 1, 0.8}},
        .fade = seen(time - 0.3, time + 0.35, 0.25)};
}

struct Striker
{
    int width, height;
    Strike strike;
    bool isWide = false; // fewer of them, above each other
};

const std::map<std::string, Striker> STRIKERS = {
    {"comet", {110, 250, falls}},          {"blade", {64, 220, falls}}, {"boulder", {130, 130, falls}},
    {"bolt", {150, 420, flickers}},        {"petal", {80, 80, floats}}, {"wave", {250, 210, sweeps, true}},
    {"twister", {230, 300, sweeps, true}},
};

// Volleys hit at 0.36, 0.72 and 1.08 s; limbs and cues both take their times from here and so stay
// together.
double timeOf(int volley)
{
    return 0.36 + 0.36 * volley;
}

void addVolley(Motion& motion, int volley, const Striker& striker)
{
    const double time = timeOf(volley);
    const std::string number = std::to_string(volley);
    motion.limbs.push_back(spreads("glow" + number, time, {0, -40}, 2, 3.8, 0.8));
    motion.limbs.push_back(spreads("ring" + number, time, {0, -70}, 0.6, 3.2, 0.5));

    const int each = striker.isWide ? 2 : 3;
    for (int i = 0; i < each; ++i)
    {
        // Numbers advance by 3 per volley even when a wide striker uses only two, so pieces never
        // share a name: 0 and 1, then 3 and 4.
        const std::string piece = std::to_string(volley * 3 + i);
        // A step of 2.1 radians, about 120 degrees, spreads three strikes around the middle: in
        // volley 0 the first foot is at (115, -55), the second near (-58, 27).
        const double late = 0.05 * i, turned = i * 2.1 + volley * 1.2; // other places in each volley
        const Vec foot =
            striker.isWide ? Vec{0, -120 + 150.0 * i} : Vec{115 * std::cos(turned), -55 + 95 * std::sin(turned)};
        // The strike functions leave the bone unset, so it has to be named here before the limb is
        // added.
        Limb strike = striker.strike(time + late, foot, foot.y + striker.height / 2.0);
        strike.bone = "striker" + piece;
        motion.limbs.push_back(strike);
        motion.limbs.push_back(spreads("spark" + piece, time + late, {foot.x, foot.y + 30}, 0.8, 3.1));
    }
}

// --- The intro, in seconds

constexpr double IN = 0.16, ARRIVED = 0.26, OUT = 0.84, END = 1;
constexpr double UP = 45; // above the factor that the game shows

// From right to left, slowly while it is in the middle.
Steps passes(double place, double late = 0)
{
    // Adding the distance of place keeps a companion on the left from starting closer than the
    // sign. late delays only the arrival, which has to stay before OUT; the largest value used is
    // 0.2, giving 0.46.
    return {{0, 950 + std::abs(place), UP}, {ARRIVED + late, place + 28, UP}, {OUT, place - 28, UP}, {END, -950, UP}};
}

Steps opens(double wide, double high)
{
    return {{0, wide, 0}, {IN, wide, high}, {OUT, wide, high}, {END, wide, 0}};
}

Motion rushPast(int level)
{
    const double high = 1.9 + 0.3 * level, big = 0.78 + 0.08 * level;
    Motion motion{"combo" + std::to_string(level), {}, {}};
    motion.limbs = {
        {.bone = "band", .stretch = opens(3.6, high)},
        {.bone = "streaks0", .move = {{0, 900, 0}, {END, -700, 0}}, .stretch = opens(2.6, high)},
        {.bone = "streaks1", .move = {{0, 300, 10}, {END, -1900, 10}}, .stretch = opens(2.6, high)},
        {.bone = "rays",
         .move = {{0, 0, UP}},
         .stretch = {{0, 0, 0}, {IN, 1, 1}, {0.3, 1.9, 1.9}, {OUT, 2.1, 2.1}, {END, 0.4, 0.4}},
         .turn = {{0, 0}, {END, 70}},
         .fade = {{0, 0}, {IN, 1}, {OUT, 1}, {END, 0}}},
        {.bone = "sign",
         .move = passes(0),
         .stretch = {{0, 1.5 * big, 0.7 * big},
                     {ARRIVED, 0.9 * big, 1.15 * big},
                     {0.36, big, big},
                     {OUT, big, big},
                     {END, 1.5 * big, 0.7 * big}}},
        spreads("flash", 0.24, {0, UP}, 0.8, 4.5),
    };
    for (int i = 0; i < 2 * level; ++i)
    {
        // Companions come in pairs, right then left: i / 2 drops the remainder, so their places
        // are 178, -178, 278, -278 and so on outwards.
        const double side = i % 2 ? -1 : 1, late = 0.04 * i;
        motion.limbs.push_back({.bone = "friend" + std::to_string(i),
                                .move = passes(side * (178 + 100 * (i / 2)), late),
                                .turn = {{0, 0}, {ARRIVED + late, 12 * side}, {OUT, -12 * side}}});
    }
    return motion;
}
}

// A band across the screen, on which the element's sign rushes past with as many small ones as fighters join in.
Show drawComboIntro(const Picture& line)
{
    const std::string paint = line.word(0, "gold"), sign = line.word(1);
    Parts parts = {{"band", "combo-band", {paint}, 512, 128}};
    addSeveral(parts, "streaks", 2, {"", "streaks", {}, 512, 128});
    parts.push_back({"rays", "rays", {paint}, 300, 300});
    addSeveral(parts, "friend", 2 * LEVELS, {"", "tile", {paint, sign}, 90, 90});
    parts.push_back({"sign", "tile", {paint, sign}, 210, 210});
    parts.push_back({"flash", "glow", {"snow"}, 200, 200});

    std::vector<Motion> motions;
    for (int level = 1; level <= LEVELS; ++level)
    {
        Motion motion = rushPast(level);
        hideOthers(motion, parts);
        motions.push_back(motion);
        // The vector already holds a copy, so renaming affects only the second entry, combo1_l
        // beside combo1.
        motion.name += "_l";
        motions.push_back(motion);
    }
    return compose(parts, motions);
}

// Up to three volleys, in which some strike around the middle. Each animation has as many hits as the strongest combo:
// the last volley brings what is left.
Show drawComboStrike(const Picture& line)
{
    const std::string paint = line.word(0, "gold");
    // at throws std::out_of_range for a word that STRIKERS lacks; the same word also names the
    // striker's picture.
    const Striker& striker = STRIKERS.at(line.word(1));
    Parts parts;
    addSeveral(parts, "glow", LEVELS, {"", "glow", {paint}, 200, 200});
    addSeveral(parts, "ring", LEVELS, {"", "halo", {paint}, 220, 220});
    addSeveral(parts, "striker", 3 * LEVELS, {"", line.word(1), {paint}, striker.width, striker.height});
    addSeveral(parts, "spark", 3 * LEVELS, {"", "rays", {paint}, 150, 150});

    std::vector<Motion> motions;
    for (int level = 1; level <= LEVELS; ++level)
    {
        Motion& motion = motions.emplace_back(Motion{"combo_skill" + std::to_string(level), {}, {}});
        for (int volley = 0; volley < level; ++volley)
            addVolley(motion, volley, striker);
        // There are three cues at any level: hits beyond the last volley follow it 0.2 s apart.
        // Level 1 gives 0.36, 0.56 and 0.76, level 2 gives 0.36, 0.72 and 0.92.
        for (int hit = 0; hit < LEVELS; ++hit)
            motion.cues.push_back({timeOf(std::min(hit, level - 1)) + 0.2 * std::max(0, hit - level + 1), "atkframe"});
        hideOthers(motion, parts);
    }
    return compose(parts, motions);
}
