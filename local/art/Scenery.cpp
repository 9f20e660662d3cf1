/*
 * Draws single pieces of landscape straight onto the brush, each layer over the last, and tints
 * their shadows. For mountain and tree, x is the middle and foot the ground line, so both grow
 * upwards from foot.
 */
#include "Scenery.h"

// A share of 0 leaves the paint as it is and 1 gives the full blue-green shadow.
Colour shadowed(const Colour& paint, double share)
{
    return paint.mix(colour("dusk").mix(colour("teal"), 0.5).darker(0.2), share);
}

void cloud(Brush& brush, double x, double y, double size, const Colour& paint)
{
    const double puffs[][3] = {
        {-1.1, 0.15, 0.5}, {-0.5, -0.1, 0.7}, {0.2, -0.3, 0.85}, {0.9, 0, 0.62}, {1.5, 0.2, 0.4}};
    // The puffs overlap, so they are painted opaque into a group and made translucent together.
    // Fading each one alone would show a seam at every overlap.
    cairo_push_group(brush.cairo());
    for (const auto& puff : puffs)
        brush.circle(x + puff[0] * size, y + puff[1] * size, puff[2] * size)
            .fillDown(paint, paint.mix(colour("sky"), 0.2));
    cairo_pop_group_to_source(brush.cairo());
    cairo_paint_with_alpha(brush.cairo(), 0.85);
}

void mountain(Brush& brush, double x, double foot, double width, double height, const Colour& paint)
{
    const Box place{x - width / 2, foot - height, width, height};
    brush.path("M 0 10 L 4 2 L 5 0 L 6.5 3 L 10 10 Z", place, 10, 10).fillDown(paint.lighter(0.25), paint);
    brush.path("M 5 0 L 6.5 3 L 10 10 L 6 10 L 5.6 4 Z", place, 10, 10).fill(colour("dusk").fade(0.22));
    brush.path("M 3.75 2.5 L 5 0 L 6.3 2.6 L 5.7 3.3 L 5.1 2.5 L 4.5 3.4 Z", place, 10, 10)
        .fill(colour("snow").fade(0.9));
}

void tree(Brush& brush, double x, double foot, double size, const Colour& paint)
{
    brush.oval({x - size * 0.42, foot - size * 0.07, size * 0.84, size * 0.16}).fill(colour("ink").fade(0.2));
    brush.round({x - size * 0.06, foot - size * 0.4, size * 0.12, size * 0.42}, 3)
        .fillDown(colour("wood"), colour("walnut"));
    // The top crown comes last and so covers the inner edges of the lower two.
    const double crowns[][3] = {{-0.2, -0.5, 0.27}, {0.2, -0.52, 0.26}, {0, -0.76, 0.3}};
    for (const auto& crown : crowns)
        brush.circle(x + crown[0] * size, foot + crown[1] * size, crown[2] * size)
            .fillGlow(x + (crown[0] - 0.1) * size, foot + (crown[1] - 0.12) * size, crown[2] * size * 1.3,
                      paint.lighter(0.38), shadowed(paint, 0.3));
}
