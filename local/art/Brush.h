#pragma once

#include "Palette.h"

#include <cairo.h>

#include <memory>
#include <string>

struct Vec
{
    double x = 0, y = 0;
};

struct Box
{
    double x = 0, y = 0, w = 0, h = 0;

    double midX() const { return x + w / 2; }
    double midY() const { return y + h / 2; }
    double right() const { return x + w; }
    double bottom() const { return y + h; }
    Box inset(double by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
    Box inset(double byX, double byY) const { return {x + byX, y + byY, w - 2 * byX, h - 2 * byY}; }
    Box moved(double byX, double byY) const { return {x + byX, y + byY, w, h}; }
};

using Surface = std::shared_ptr<cairo_surface_t>;

// A canvas with the few strokes from which all the pictures are made. The origin is at the top left.
class Brush
{
public:
    Brush(int width, int height);
    ~Brush();
    Brush(const Brush&) = delete;
    Brush& operator=(const Brush&) = delete;

    Surface surface() const { return picture; }
    cairo_t* cairo() const { return pen; }

    // Shapes become the current path; the calls below fill or line it and keep it, until the next shape.
    Brush& round(const Box& box, double radius);
    Brush& oval(const Box& box);
    Brush& circle(double x, double y, double radius) { return oval({x - radius, y - radius, 2 * radius, 2 * radius}); }
    Brush& star(double x, double y, double radius, int points = 5, double inner = 0.5);
    Brush& path(const std::string& drawing, const Box& place, double unitsWide, double unitsHigh); // M, L, C, Z

    Brush& fill(const Colour& colour);
    Brush& fillDown(const Colour& top, const Colour& bottom); // from the path's upper to its lower edge
    Brush& fillAcross(const Colour& left, const Colour& middle, const Colour& right);
    Brush& fillGlow(double x, double y, double radius, const Colour& centre, const Colour& edge);
    Brush& line(const Colour& colour, double width);
    Brush& rim(const Colour& colour, double width); // a line that stays inside the path
    Brush& bevel(double width);                     // light from above: a bright upper, a dark lower inner edge

    void image(const Surface& image, const Box& place, double turn = 0);

private:
    Surface picture;
    cairo_t* pen;
};

// A path in the canvas's own units.
Brush& shape(Brush& brush, const std::string& drawing);

// How letters look. The outline lies around them in ink.
struct Lettering
{
    double size = 20;
    Colour top = colour("cream");
    Colour bottom = colour("gold");
    double outlineWidth = 4;
    double boldness = 1.2; // thickens the strokes
};

// Text centred in the box, made smaller when it is too wide for it.
void letters(Brush& brush, const std::string& text, const Box& box, Lettering style);

// A picture sign, as large as the box allows, with a soft shadow.
void sign(Brush& brush, const std::string& emoji, const Box& box, double turn = 0);
