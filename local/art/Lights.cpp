#include "Kinds.h"

#include <algorithm>
#include <cmath>

namespace
{
// Rises from 0 to 1 and falls back to 0 while a run passes.
double swell(double phase)
{
    return std::sin(phase * M_PI);
}

// The same for what goes round: it begins as softly as it ends.
double breath(double phase)
{
    return std::pow(swell(phase), 2);
}

// Rays in a circle, to be turned behind a prize: each lies where the next one was after 15 degrees.
void rays(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double radius = std::min(box.w, box.h) / 2;
    for (int i = 0; i < 24; ++i)
    {
        constexpr double HALF = 0.06;
        const double angle = i * M_PI / 12;
        cairo_new_path(brush.cairo());
        cairo_move_to(brush.cairo(), box.midX(), box.midY());
        cairo_arc(brush.cairo(), box.midX(), box.midY(), radius, angle - HALF, angle + HALF);
        cairo_close_path(brush.cairo());
        brush.fillGlow(box.midX(), box.midY(), radius, paint.lighter(0.5).fade(0.85), paint.fade(0));
    }
    brush.oval(box).fillGlow(box.midX(), box.midY(), radius * 0.75, colour("cream").fade(0.8), paint.fade(0));
}

void glow(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.midX(), box.midY());
    cairo_scale(brush.cairo(), box.w / 2, box.h / 2);
    brush.circle(0, 0, 1).fillGlow(0, 0, 1, paint.lighter(0.6), paint.fade(0));
    cairo_restore(brush.cairo());
}

// A ring of light, soft on both sides.
void halo(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double radius = std::min(box.w, box.h) / 2;
    for (int i = 0; i < 6; ++i)
        brush.circle(box.midX(), box.midY(), radius * 0.78)
            .line(paint.lighter(i * 0.12).fade(0.22), radius * (0.42 - i * 0.065));
}

// A flash that opens into a ring with sparks.
void burst(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double phase = (picture.index + 0.5) / picture.count, radius = std::min(box.w, box.h) / 2;
    const double reach = radius * std::sqrt(phase), left = 1 - phase;
    brush.circle(box.midX(), box.midY(), reach)
        .fillGlow(box.midX(), box.midY(), std::max(1.0, reach), colour("cream").fade(left), paint.fade(left * 0.1));
    brush.circle(box.midX(), box.midY(), reach * 0.86).line(paint.lighter(0.5).fade(left), 2 + 8 * left);
    for (int i = 0; i < 10; ++i)
    {
        const double angle = i * M_PI / 5 + 0.3, far = reach * (i % 2 ? 0.92 : 0.7);
        brush
            .star(box.midX() + far * std::cos(angle), box.midY() + far * std::sin(angle), 3 + radius * 0.09 * left, 4,
                  0.35)
            .fill(colour("cream").fade(std::min(1.0, left * 1.5)));
    }
}

// A strip of light that flashes up across the picture.
void strip(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double phase = (picture.index + 0.5) / picture.count, strength = swell(phase);
    const double high = box.h * (0.15 + 0.85 * strength), wide = box.w * (0.4 + 0.6 * phase);
    const Box beam{box.midX() - wide / 2, box.midY() - high / 2, wide, high};
    for (const double part : {1.0, 0.55, 0.25})
    {
        cairo_push_group(brush.cairo());
        glow(brush, {beam.x, beam.midY() - high * part / 2, beam.w, high * part}, picture);
        cairo_pop_group_to_source(brush.cairo());
        cairo_paint_with_alpha(brush.cairo(), strength * 0.8);
    }
    brush.oval({beam.x, beam.midY() - 1.5, beam.w, 3}).fill(paint.lighter(0.8).fade(strength));
}

// A light that runs along an edge.
void sweep(Brush& brush, const Box& box, const Picture& picture)
{
    const double middle = box.x + box.w * (picture.phase() * 1.3 - 0.15);
    glow(brush, {middle - box.w * 0.16, box.y, box.w * 0.32, box.h}, picture);
    glow(brush, {middle - box.w * 0.07, box.midY() - box.h * 0.2, box.w * 0.14, box.h * 0.4}, picture);
}

// An icon over which a light passes: word 0 the sign.
void gleam(Brush& brush, const Box& box, const Picture& picture)
{
    cairo_push_group(brush.cairo());
    sign(brush, picture.word(0), box.inset(1));
    cairo_set_operator(brush.cairo(), CAIRO_OPERATOR_ATOP);
    const double x = box.x - box.w * 0.5 + box.w * 2 * picture.phase();
    brush.path("M 4 0 L 8 0 L 4 10 L 0 10 Z", {x, box.y, box.w * 0.45, box.h}, 8, 10).fill({1, 1, 1, 0.6});
    cairo_pop_group_to_source(brush.cairo());
    cairo_paint(brush.cairo());
}

// A call across the whole screen: it flies in, stays and fades.
void shout(Brush& brush, const Box& box, const Picture& picture)
{
    const double phase = picture.phase(), come = std::min(1.0, phase * 4), go = std::min(1.0, (1 - phase) * 5);
    const Colour paint = picture.shade(0, "orange");
    cairo_push_group(brush.cairo());
    const double high = box.h * 0.62 * come;
    brush.round({box.x, box.midY() - high / 2, box.w, high}, 0)
        .fillAcross(paint.fade(0), paint.darker(0.4).fade(0.9), paint.fade(0));
    const double size = box.h * (0.9 - 0.4 * come);
    letters(brush, picture.word(1), box,
            {.size = size, .bottom = paint.lighter(0.2), .outlineWidth = 4, .boldness = 2});
    cairo_pop_group_to_source(brush.cairo());
    cairo_paint_with_alpha(brush.cairo(), std::min(come, go));
}

// A sign that appears in a swell of light, for what befalls a fighter.
void spell(Brush& brush, const Box& box, const Picture& picture)
{
    const double phase = (picture.index + 0.5) / picture.count, strength = swell(phase);
    cairo_push_group(brush.cairo());
    glow(brush, box, picture);
    const double side = box.w * (0.35 + 0.25 * strength);
    sign(brush, picture.word(1),
         {box.midX() - side / 2, box.midY() - side / 2 + box.h * 0.2 * (0.5 - phase), side, side});
    cairo_pop_group_to_source(brush.cairo());
    cairo_paint_with_alpha(brush.cairo(), strength);
}

// The same for as long as it lasts: it breathes and never goes out.
void state(Brush& brush, const Box& box, const Picture& picture)
{
    const double strength = breath(picture.phase());
    glow(brush, box.inset(box.w * (0.2 - 0.08 * strength)), picture);
    sign(brush, picture.word(1), box.inset(box.w * (0.32 - 0.03 * strength)));
}

// A frame whose light swells and fades.
void glimmer(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double strength = picture.count == 1 ? 1 : 0.45 + 0.55 * breath(picture.phase());
    const double wide = std::min(box.w, box.h) * 0.11;
    for (int i = 0; i < 5; ++i)
        brush.round(box.inset(wide), wide * 1.6)
            .line(paint.lighter(i * 0.2).fade(0.35 * strength), wide * (1.8 - i * 0.35));
}

// Lettering that breathes.
void pulse(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double strength = breath(picture.phase());
    letters(brush, picture.word(1), box,
            {.size = box.h * (0.56 + 0.08 * strength),
             .top = paint.lighter(0.5 + 0.4 * strength),
             .bottom = paint,
             .outlineWidth = 3});
}

// Rays that breathe around something precious.
void shimmer(Brush& brush, const Box& box, const Picture& picture)
{
    const double strength = breath(picture.phase());
    rays(brush, box.inset(box.w * 0.12 * (1 - strength)), picture);
}

// A whirl of light that one could step into.
void portal(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "purple");
    glow(brush, box, picture);
    cairo_save(brush.cairo());
    cairo_translate(brush.cairo(), box.midX(), box.midY());
    cairo_scale(brush.cairo(), box.w / 2, box.h / 2);
    for (int arm = 0; arm < 5; ++arm)
    {
        cairo_new_path(brush.cairo());
        for (double way = 0; way <= 1; way += 0.1)
        {
            const double angle = 2 * M_PI * (arm / 5.0 + picture.phase() / 5) + way * 2.4;
            cairo_line_to(brush.cairo(), 0.85 * way * std::cos(angle), 0.85 * way * std::sin(angle));
        }
        brush.line(paint.lighter(0.35).fade(0.7), 0.12).line(colour("cream").fade(0.8), 0.04);
    }
    cairo_restore(brush.cairo());
}

// A column of light that widens upwards from a point.
void beamUp(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    for (const double part : {1.0, 0.6, 0.3})
        brush.path("M 0 0 L 10 0 L 5 10 Z", {box.midX() - box.w * part / 2, box.y, box.w * part, box.h}, 10, 10)
            .fillDown(paint.lighter(0.4).fade(0), paint.lighter(0.6).fade(0.5));
}

// Sparks and beams that rise around somebody who grows.
void rise(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double phase = picture.phase(), left = swell((picture.index + 0.5) / picture.count);
    for (int i = 0; i < 9; ++i)
    {
        const double x = box.x + box.w * (0.1 + 0.1 * i), way = std::fmod(phase + i * 0.37, 1);
        const double y = box.bottom() - way * box.h;
        brush.round({x - 1.5, y, 3, box.h * 0.16}, 1.5).fillDown(colour("cream").fade(left), paint.fade(0));
        brush.star(x, y, box.w * 0.045, 4, 0.35).fill(colour("cream").fade(left));
    }
}

// A coin that turns around its upright axis.
void coin(Brush& brush, const Box& box, const Picture& picture)
{
    const double wide = std::max(0.14, std::abs(std::cos(picture.phase() * M_PI)));
    const Box disc = Box{box.midX() - box.w * wide / 2, box.y, box.w * wide, box.h}.inset(1.5);
    brush.oval(disc).fillDown(colour("cream"), colour("honey")).line(colour("ink"), 2);
    brush.oval(disc.inset(disc.w * 0.14, disc.h * 0.14)).fillDown(colour("honey"), colour("gold"));
    if (wide > 0.5)
        brush.star(box.midX(), box.midY(), box.h * 0.22 * wide).fill(colour("cream"));
}

// Sparkles and a warm rim around a prize that waits to be taken.
void shine(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double phase = picture.phase(), strength = 0.55 + 0.45 * breath(phase);
    const Box edge = box.inset(box.w * 0.1);
    for (int i = 0; i < 4; ++i)
        brush.round(edge, box.w * 0.14).line(paint.lighter(i * 0.2).fade(0.28 * strength), box.w * (0.14 - i * 0.03));
    for (int i = 0; i < 4; ++i)
    {
        const double way = std::fmod(phase + i * 0.25, 1) * 4, part = way - std::floor(way);
        const Vec corner[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0, 0}};
        const Vec from = corner[int(way)], to = corner[int(way) + 1];
        brush
            .star(edge.x + edge.w * (from.x + (to.x - from.x) * part),
                  edge.y + edge.h * (from.y + (to.y - from.y) * part), box.w * 0.085, 4, 0.3)
            .fill(colour("cream"));
    }
}

// A disc in a ring, around which a spark runs: word 1 is a sign on it.
void charge(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "gold");
    const double radius = std::min(box.w, box.h) / 2, x = box.midX(), y = box.midY();
    brush.circle(x, y, radius).fillGlow(x, y, radius, paint.lighter(0.3), paint.fade(0));
    brush.circle(x, y, radius * 0.62).fillDown(paint.darker(0.35), paint.darker(0.7));
    brush.circle(x, y, radius * 0.66).line(colour("ink"), radius * 0.18).line(paint, radius * 0.11);
    for (int i = 0; i < 9; ++i)
    {
        const double angle = 2 * M_PI * (picture.phase() - i * 0.035);
        brush
            .circle(x + 0.66 * radius * std::cos(angle), y + 0.66 * radius * std::sin(angle),
                    radius * (0.15 - i * 0.012))
            .fill(colour("cream").fade(1 - i * 0.11));
    }
    if (!picture.word(1).empty())
        letters(brush, picture.word(1), box.inset(radius * 0.44), {.size = radius * 0.6, .bottom = paint.lighter(0.4)});
}

// A plus sign in a ring that breathes: here something can be placed.
void invite(Brush& brush, const Box& box, const Picture& picture)
{
    const double strength = breath(picture.phase());
    brush.oval({box.x + 2, box.bottom() - box.h * 0.3, box.w - 4, box.h * 0.28}).fill(colour("ink").fade(0.3));
    brush.line(colour("gold").fade(0.4 + 0.6 * strength), 2);
    const double side = box.w * (0.44 + 0.06 * strength);
    const Box cross{box.midX() - side / 2, box.y + box.h * 0.12 - 3 * strength, side, side};
    brush.path("M 5 1 L 5 9 M 1 5 L 9 5", cross, 10, 10).line(colour("ink"), side * 0.36);
    brush.line(colour("gold"), side * 0.24).line(colour("cream").fade(0.4 + 0.5 * strength), side * 0.1);
}
}

const Kinds& lightKinds()
{
    static const Kinds kinds = {
        {"rays", rays},       // paint
        {"glow", glow},       // paint
        {"halo", halo},       // paint
        {"burst", burst},     // paint; a run
        {"strip", strip},     // paint; a run
        {"sweep", sweep},     // paint; a run
        {"gleam", gleam},     // sign; a run
        {"shout", shout},     // paint, text; a run
        {"spell", spell},     // paint, sign; a run
        {"state", state},     // paint, sign; a run
        {"glimmer", glimmer}, // paint; a run
        {"pulse", pulse},     // paint, text; a run
        {"shimmer", shimmer}, // paint; a run
        {"portal", portal},   // paint; a run
        {"beam-up", beamUp},  // paint
        {"rise", rise},       // paint; a run
        {"coin", coin},       // a run
        {"shine", shine},     // paint; a run
        {"invite", invite},   // a run
        {"charge", charge},   // paint, text; a run
    };
    return kinds;
}
