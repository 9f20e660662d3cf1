#include "Shows.h"

#include <algorithm>
#include <map>

namespace
{
constexpr double NEVER = 0;

// A part that isn't there before its time.
std::vector<Step> appearing(double at, double seconds = 0.1)
{
    return {{0, NEVER}, {at, NEVER}, {at + seconds, 1}};
}

// Falls onto its place, larger at first, and bounces once.
Limb landing(const std::string& bone, double at)
{
    return {.bone = bone,
            .stretch = {{0, 3, 3}, {at, 3, 3}, {at + 0.15, 0.85, 0.85}, {at + 0.25, 1.08, 1.08}, {at + 0.35, 1, 1}},
            .fade = appearing(at)};
}
}

// The word falls onto its ribbon between two stars, in front of turning rays; sparks fly. Twice as long before the pets
// of the campaign are counted.
Show drawVictory(const Picture& line)
{
    std::vector<ShowPart> parts = {{"rays", "rays", {"gold"}, 620, 620, 0, 0},
                                   {"glow", "glow", {"orange"}, 520, 520, 0, 0},
                                   {"left", "stars", {"gold"}, 120, 120, -200, 95},
                                   {"right", "stars", {"gold"}, 120, 120, 200, 95},
                                   {"ribbon", "ribbon-full", {"red"}, 620, 130, 0, -20},
                                   {"word", "title", {"gold", line.word(0)}, 420, 120, 0, 0}};
    const std::vector<std::pair<double, double>> sparks = {{-300, 90}, {-180, 190}, {0, 230}, {180, 190}, {300, 90}};
    for (size_t i = 0; i < sparks.size(); ++i)
        parts.push_back({"spark" + std::to_string(i), "stars", {"gold"}, 56, 56, 0, 0});

    const auto motion = [&](const char* name, double length) {
        Motion motion{name, {}};
        motion.limbs = {
            {.bone = "rays",
             .stretch = {{0, 0.2, 0.2}, {0.35, 1, 1}, {length, 1.1, 1.1}},
             .turn = {{0, 0}, {length, length * 30}},
             .fade = {{0, 0}, {0.3, 1}}},
            {.bone = "glow", .stretch = {{0, 0.1, 0.1}, {0.3, 1.1, 1.1}, {length, 0.95, 0.95}}},
            {.bone = "ribbon",
             .stretch = {{0, 0, 1}, {0.1, 0, 1}, {0.3, 1.08, 1}, {0.4, 1, 1}},
             .fade = appearing(0.1, 0.02)},
            {.bone = "left", .move = {{0, 150, 0}, {0.25, 150, 0}, {0.5, 0, 0}}, .fade = appearing(0.25)},
            {.bone = "right", .move = {{0, -150, 0}, {0.25, -150, 0}, {0.5, 0, 0}}, .fade = appearing(0.25)},
            landing("word", 0.35)};
        for (size_t i = 0; i < sparks.size(); ++i)
        {
            const auto [x, y] = sparks[i];
            motion.limbs.push_back({.bone = "spark" + std::to_string(i),
                                    .move = {{0, 0, 0}, {0.5, 0, 0}, {0.9, x, y}, {1.5, x * 1.1, y * 0.8}},
                                    .turn = {{0, 0}, {0.5, 0}, {1.5, 200}},
                                    .fade = {{0, 0}, {0.5, 0}, {0.55, 1}, {1.2, 1}, {1.5, 0}}});
        }
        return motion;
    };
    // Then it makes room for them.
    Motion longer = motion("zhandoushengli_a", 6);
    const std::map<std::string, double> rising = {{"ribbon", 185}, {"word", 185}, {"left", 135}, {"right", 135}};
    for (Limb& limb : longer.limbs)
        if (const auto rise = rising.find(limb.bone); rise != rising.end())
        {
            limb.move.push_back({1.1, 0, 0});
            limb.move.push_back({1.4, 0, rise->second});
        }
    Show show = compose(parts, {longer, motion("zhandoushengli_b", 2)});
    show.sketch.mirrored = true;
    return show;
}

// What drifts over a battlefield: a sign, some of them near and large, some far and small.
Show drawDrift(const Picture& line)
{
    constexpr double LENGTH = 8;
    constexpr int COUNT = 9;
    std::vector<ShowPart> parts;
    Motion motion{"anim", {}};
    for (int i = 0; i < COUNT; ++i)
    {
        const int side = 16 + i * 7 % 5 * 5;
        const double startX = line.width * (i * 0.37 - int(i * 0.37)), startY = line.height * (0.45 + 0.06 * i);
        const double start = LENGTH * i / COUNT * 0.6, end = start + LENGTH * 0.4;
        const std::string name = "drift" + std::to_string(i);
        parts.push_back({name, "icon", {line.word(0)}, side, side, startX, startY});
        motion.limbs.push_back(
            {.bone = name,
             .move = {{0, 0, 0}, {start, 0, 0}, {(start + end) / 2, 90, -70.0 - side}, {end, 130, -190.0 - side * 2}},
             .turn = {{0, 0}, {start, 0}, {end, i % 2 ? 170.0 : -170.0}},
             .fade = {{0, 0}, {start, 0}, {start + 0.5, 0.9}, {end - 0.5, 0.9}, {end, 0}, {LENGTH, 0}}});
    }
    return compose(parts, {motion});
}
