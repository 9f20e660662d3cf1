#include "Kinds.h"
#include "Scenery.h"

#include <algorithm>
#include <cmath>
#include <vector>

// The campaign's map.
namespace
{
struct Region
{
    const char *ground, *trees, *lakes, *peaks;
};
constexpr Region REGIONS[] = {
    {"grass", "leaf", "water", "stone"},  {"sand", "green", "water", "earth"},   {"leaf", "green", "teal", "stone"},
    {"ice", "snow", "sky", "ice"},        {"stone", "purple", "dusk", "purple"}, {"earth", "wine", "lava", "black"},
    {"honey", "orange", "water", "wood"}, {"teal", "dusk", "night", "dusk"},
};

// Where the chapters stand, from the lower left corner as their table has it. The road leads from one to the next.
constexpr Vec ROAD[] = {{-100, 300}, {420, 230},  {850, 430},  {1340, 210}, {1690, 430},
                        {2100, 230}, {2520, 430}, {2950, 220}, {3330, 430}, {3850, 300}};

double roadAt(double x)
{
    int next = 1;
    while (next + 1 < int(std::size(ROAD)) && ROAD[next].x < x)
        ++next;
    const Vec from = ROAD[next - 1], to = ROAD[next];
    const double way = (1 - std::cos((x - from.x) / (to.x - from.x) * M_PI)) / 2;
    return from.y + (to.y - from.y) * way;
}

// What belongs to a place: regions flow into each other.
template <class Part> Colour regionAt(double share, Part part)
{
    const int last = int(std::size(REGIONS)) - 1;
    const double place = std::clamp(share * (last + 1) - 0.5, 0.0, double(last));
    const int left = int(place);
    return colour(REGIONS[left].*part).mix(colour(REGIONS[std::min(last, left + 1)].*part), place - left);
}

void road(Brush& brush, const Box& box)
{
    constexpr double STEP = 6;
    const auto line = [&](const Colour& paint, double width, double dash) {
        cairo_new_path(brush.cairo());
        for (double x = -STEP; x <= box.w + STEP; x += STEP)
            cairo_line_to(brush.cairo(), x, box.h - roadAt(x));
        cairo_set_line_cap(brush.cairo(), CAIRO_LINE_CAP_ROUND);
        cairo_set_dash(brush.cairo(), &dash, dash > 0 ? 1 : 0, 0);
        brush.line(paint, width);
        cairo_set_dash(brush.cairo(), nullptr, 0, 0);
    };
    line(colour("wood").fade(0.55), 40, 0);
    line(colour("sand"), 30, 0);
    line(colour("honey").fade(0.7), 5, 26);
}

void world(Brush& brush, const Box& box, const Picture&)
{
    constexpr double STRIP = 10, SHORE = 8;
    for (double x = 0; x < box.w; x += STRIP)
    {
        const Colour ground = regionAt(x / box.w, &Region::ground);
        brush.round({x, 0, STRIP + 1, box.h}, 0).fillDown(ground.mix(colour("teal"), 0.2), ground);
    }
    Scatter scatter(5);
    const auto everywhere = [&](int number, double fromRoad, auto draw) {
        for (int i = 0; i < number; ++i)
        {
            const double x = scatter.next(0, box.w), y = box.h * (i + scatter.next(0.2, 0.8)) / number,
                         size = scatter.next(0.7, 1.3);
            if (std::abs(box.h - y - roadAt(x)) > fromRoad)
                draw(x, y, size, x / box.w);
        }
    };
    everywhere(42, 0, [&](double x, double y, double size, double share) {
        brush.oval({x - 190 * size, y - 60 * size, 380 * size, 120 * size})
            .fill(regionAt(share, &Region::ground).darker(0.25).fade(0.3));
    });
    std::vector<Box> taken; // by lakes and mountains
    const auto isFree = [&](double x, double y, double reach) {
        return std::ranges::none_of(taken, [&](const Box& by) {
            return std::hypot((x - by.midX()) / (by.w / 2 + reach), (y - by.midY()) / (by.h / 2 + SHORE)) < 1;
        });
    };
    everywhere(16, 100, [&](double x, double y, double size, double share) {
        const Box& lake = taken.emplace_back(x - 110 * size, y - 38 * size, 220 * size, 76 * size);
        const Colour water = regionAt(share, &Region::lakes);
        brush.oval(lake).line(colour("sand"), 12).fillDown(water, water.lighter(0.25));
        brush.oval(lake.inset(40, 18)).line(colour("snow").fade(0.4), 2);
    });
    road(brush, box);
    everywhere(26, 110, [&](double x, double y, double size, double share) {
        const double wide = 170 * size, high = 100 * size;
        if (!isFree(x, y, wide / 2))
            return;
        taken.push_back({x - wide / 2, y - high, wide, high});
        brush.oval({x - wide * 0.58, y - high * 0.14, wide * 1.16, high * 0.28}).fill(colour("ink").fade(0.2));
        mountain(brush, x, y, wide, high, regionAt(share, &Region::peaks).mix(colour("dusk"), 0.3));
    });
    everywhere(260, 45, [&](double x, double y, double size, double share) {
        if (isFree(x, y, SHORE))
            tree(brush, x, y, 46 * size, regionAt(share, &Region::trees).mix(colour("grass"), (size - 0.7) / 3));
    });
}

// A bank of clouds that comes from the right, or from the left: whole on that side, ragged on the other.
void clouds(Brush& brush, const Box& box, const Picture& picture)
{
    constexpr int CLOUDS = 130;
    const bool fromRight = picture.index == 0;
    Scatter scatter(3 + picture.index);
    for (int i = 0; i < CLOUDS; ++i)
    {
        const double x = scatter.next(-0.05, 0.8), y = (i + 0.5) / CLOUDS * 1.1;
        cloud(brush, box.x + box.w * (fromRight ? 1 - x : x), box.y + box.h * y, scatter.next(60, 90),
              picture.shade(0, "cream"));
    }
}
}

const Kinds& worldKinds()
{
    static const Kinds kinds{
        {"world", world}, {"clouds", clouds}, // paint; a run
    };
    return kinds;
}
