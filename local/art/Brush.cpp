/*
 * Draws shapes, text and emoji with cairo on a picture in memory. A shape call replaces the pen's
 * current path, and fills and lines keep it, so one shape can take several layers in a chain of
 * calls, each over the one before. Text becomes such a path too, while an emoji is drawn once as a
 * picture, kept, and then scaled into place. The surface is shared and may outlive its Brush; the
 * pen belongs to the Brush alone.
 */
#include "Brush.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>

namespace
{
struct Extent
{
    double x1, y1, x2, y2;
};

// The bounds of the bare path, without the width of any line. Gradients are laid along them, so a
// shape must be set before.
Extent extentOf(cairo_t* pen)
{
    Extent extent;
    cairo_path_extents(pen, &extent.x1, &extent.y1, &extent.x2, &extent.y2);
    return extent;
}

void addStop(cairo_pattern_t* pattern, double at, const Colour& colour)
{
    cairo_pattern_add_color_stop_rgba(pattern, at, colour.r, colour.g, colour.b, colour.a);
}

// Takes over the caller's reference to the pattern, which must not be used afterwards. The pen
// holds its own.
void fillWith(cairo_t* pen, cairo_pattern_t* pattern)
{
    cairo_set_source(pen, pattern);
    cairo_fill_preserve(pen);
    cairo_pattern_destroy(pattern);
}
}

Brush::Brush(int width, int height)
    : picture(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy),
      pen(cairo_create(picture.get()))
{
    cairo_set_line_join(pen, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(pen, CAIRO_LINE_CAP_ROUND);
}

Brush::~Brush()
{
    cairo_destroy(pen);
}

Brush& Brush::round(const Box& box, double radius)
{
    // A radius beyond half a side would make the corners overlap. A box of 40x20 with radius 13
    // gets 10, which makes both ends half circles.
    const double r = std::min({radius, box.w / 2, box.h / 2});
    cairo_new_path(pen);
    // Each arc is joined to the end of the one before by a straight line, which gives the sides
    // without calls of their own.
    cairo_arc(pen, box.right() - r, box.y + r, r, -M_PI / 2, 0);
    cairo_arc(pen, box.right() - r, box.bottom() - r, r, 0, M_PI / 2);
    cairo_arc(pen, box.x + r, box.bottom() - r, r, M_PI / 2, M_PI);
    cairo_arc(pen, box.x + r, box.y + r, r, M_PI, 3 * M_PI / 2);
    cairo_close_path(pen);
    return *this;
}

// A unit circle, stretched to the box, whose sides must not be zero. The scale is undone before
// anything is stroked, or lines would come out thicker along the longer side; the path itself
// keeps its stretched form.
Brush& Brush::oval(const Box& box)
{
    cairo_new_path(pen);
    cairo_save(pen);
    cairo_translate(pen, box.midX(), box.midY());
    cairo_scale(pen, box.w / 2, box.h / 2);
    cairo_arc(pen, 0, 0, 1, 0, 2 * M_PI);
    cairo_restore(pen);
    cairo_close_path(pen);
    return *this;
}

Brush& Brush::star(double x, double y, double radius, int points, double inner)
{
    cairo_new_path(pen);
    for (int i = 0; i < 2 * points; ++i)
    {
        // Starts at the top and alternates between outer and inner corners. Five points make ten
        // corners, 36 degrees apart.
        const double angle = i * M_PI / points - M_PI / 2;
        const double reach = i % 2 ? radius * inner : radius;
        cairo_line_to(pen, x + reach * std::cos(angle), y + reach * std::sin(angle));
    }
    cairo_close_path(pen);
    return *this;
}

Brush& Brush::path(const std::string& drawing, const Box& place, double unitsWide, double unitsHigh)
{
    cairo_new_path(pen);
    std::istringstream words(drawing);
    // Each call takes the next number from the text, so x and y must be called in turn. With a
    // place at 10, 40 wide and 20 units across, 5 lands at 10 + 5 * 40 / 20 = 20.
    const auto x = [&] {
        double value;
        words >> value;
        return place.x + value * place.w / unitsWide;
    };
    const auto y = [&] {
        double value;
        words >> value;
        return place.y + value * place.h / unitsHigh;
    };
    for (char step; words >> step;)
    {
        if (step == 'Z')
        {
            cairo_close_path(pen);
            continue;
        }
        double at[6];
        const int numbers = step == 'C' ? 6 : 2;
        for (int i = 0; i < numbers; i += 2)
        {
            at[i] = x();
            at[i + 1] = y();
        }
        if (step == 'M')
            cairo_move_to(pen, at[0], at[1]);
        else if (step == 'L')
            cairo_line_to(pen, at[0], at[1]);
        else
            cairo_curve_to(pen, at[0], at[1], at[2], at[3], at[4], at[5]);
    }
    return *this;
}

Brush& Brush::fill(const Colour& colour)
{
    cairo_set_source_rgba(pen, colour.r, colour.g, colour.b, colour.a);
    cairo_fill_preserve(pen);
    return *this;
}

Brush& Brush::fillDown(const Colour& top, const Colour& bottom)
{
    const Extent edge = extentOf(pen);
    cairo_pattern_t* pattern = cairo_pattern_create_linear(0, edge.y1, 0, edge.y2);
    addStop(pattern, 0, top);
    addStop(pattern, 1, bottom);
    fillWith(pen, pattern);
    return *this;
}

Brush& Brush::fillAcross(const Colour& left, const Colour& middle, const Colour& right)
{
    const Extent edge = extentOf(pen);
    cairo_pattern_t* pattern = cairo_pattern_create_linear(edge.x1, 0, edge.x2, 0);
    addStop(pattern, 0, left);
    addStop(pattern, 0.5, middle);
    addStop(pattern, 1, right);
    fillWith(pen, pattern);
    return *this;
}

// Outside the radius the edge colour goes on, so an edge that isn't transparent fills the rest of
// the path.
Brush& Brush::fillGlow(double x, double y, double radius, const Colour& centre, const Colour& edge)
{
    cairo_pattern_t* pattern = cairo_pattern_create_radial(x, y, 0, x, y, radius);
    addStop(pattern, 0, centre);
    addStop(pattern, 1, edge);
    fillWith(pen, pattern);
    return *this;
}

Brush& Brush::line(const Colour& colour, double width)
{
    cairo_set_source_rgba(pen, colour.r, colour.g, colour.b, colour.a);
    cairo_set_line_width(pen, width);
    cairo_stroke_preserve(pen);
    return *this;
}

Brush& Brush::rim(const Colour& colour, double width)
{
    // A line lies half on each side of the path. Clipping cuts off the outer half, so it is drawn
    // at double width. The restore lifts the clip again but leaves the path.
    cairo_save(pen);
    cairo_clip_preserve(pen);
    line(colour, 2 * width);
    cairo_restore(pen);
    return *this;
}

Brush& Brush::bevel(double width)
{
    const Extent edge = extentOf(pen);
    cairo_save(pen);
    cairo_clip_preserve(pen);
    cairo_pattern_t* light = cairo_pattern_create_linear(0, edge.y1, 0, edge.y2);
    // The sides are lit by height as well: they fade from white to almost nothing in the middle,
    // then to black.
    addStop(light, 0, {1, 1, 1, 0.55});
    addStop(light, 0.35, {1, 1, 1, 0.06});
    addStop(light, 0.65, {0, 0, 0, 0.06});
    addStop(light, 1, {0, 0, 0, 0.38});
    cairo_set_source(pen, light);
    cairo_set_line_width(pen, 2 * width);
    cairo_stroke_preserve(pen);
    cairo_pattern_destroy(light);
    cairo_restore(pen);
    return *this;
}

void Brush::image(const Surface& image, const Box& place, double turn)
{
    const double width = cairo_image_surface_get_width(image.get());
    const double height = cairo_image_surface_get_height(image.get());
    cairo_save(pen);
    // Read from the last step to the first: the image is centred on the origin, scaled, turned and
    // moved to the middle of the place. Scaling before turning keeps it from being skewed in a
    // place of other proportions.
    cairo_translate(pen, place.midX(), place.midY());
    cairo_rotate(pen, turn);
    cairo_scale(pen, place.w / width, place.h / height);
    cairo_set_source_surface(pen, image.get(), -width / 2, -height / 2);
    cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_GOOD);
    cairo_paint(pen);
    cairo_restore(pen);
}

Brush& shape(Brush& brush, const std::string& drawing)
{
    return brush.path(drawing, {0, 0, 100, 100}, 100, 100);
}

namespace
{
// The size is in pixels, not points. The caller owns the layout and has to release it with
// g_object_unref.
PangoLayout* layoutOf(cairo_t* pen, const std::string& text, const char* font, double size)
{
    PangoLayout* layout = pango_cairo_create_layout(pen);
    PangoFontDescription* description = pango_font_description_from_string(font);
    pango_font_description_set_absolute_size(description, size * PANGO_SCALE);
    pango_layout_set_font_description(layout, description);
    pango_layout_set_text(layout, text.c_str(), -1);
    pango_font_description_free(description);
    return layout;
}

// The sign at the font's own size, so that scaling stays smooth.
Surface signPicture(const std::string& emoji)
{
    static std::map<std::string, Surface> drawn;
    // The reference points into the map, so the assignment at the end fills the cache. Later calls
    // share that surface, which therefore must not be drawn on.
    Surface& picture = drawn[emoji];
    if (picture)
        return picture;

    Brush brush(136, 136);
    PangoLayout* layout = layoutOf(brush.cairo(), emoji, "Noto Color Emoji", 109);
    PangoRectangle size;
    pango_layout_get_pixel_extents(layout, nullptr, &size);
    cairo_move_to(brush.cairo(), (136 - size.width) / 2.0 - size.x, (136 - size.height) / 2.0 - size.y);
    pango_cairo_show_layout(brush.cairo(), layout);
    g_object_unref(layout);
    return picture = brush.surface();
}
}

void letters(Brush& brush, const std::string& text, const Box& box, Lettering style)
{
    const char* font = "WenQuanYi Micro Hei";
    PangoLayout* layout = layoutOf(brush.cairo(), text, font, style.size);
    PangoRectangle ink;
    pango_layout_get_pixel_extents(layout, &ink, nullptr);
    // The outline needs its width on both sides. A box 100 wide with an outline of 4 leaves 92;
    // ink 115 wide at size 20 is then set again at 20 * 92 / 115 = 16.
    const double room = box.w - 2 * style.outlineWidth;
    if (ink.width > room)
    {
        g_object_unref(layout);
        layout = layoutOf(brush.cairo(), text, font, style.size * room / ink.width);
        pango_layout_get_pixel_extents(layout, &ink, nullptr);
    }
    cairo_new_path(brush.cairo());
    // Centres what is seen, not the line with its spacing; ink.x and ink.y are the ink's offset
    // from the layout's origin.
    cairo_move_to(brush.cairo(), box.midX() - ink.width / 2.0 - ink.x, box.midY() - ink.height / 2.0 - ink.y);
    pango_cairo_layout_path(brush.cairo(), layout);
    g_object_unref(layout);
    // From the widest to the narrowest: the ink goes first, then the thickening stroke covers its
    // inner part, and the fill comes last.
    if (style.outlineWidth > 0)
        brush.line(colour("ink"), style.boldness + 2 * style.outlineWidth);
    brush.line(style.bottom, style.boldness).fillDown(style.top, style.bottom);
}

void sign(Brush& brush, const std::string& emoji, const Box& box, double turn)
{
    const double side = std::min(box.w, box.h);
    const Box place{box.midX() - side / 2, box.midY() - side / 2, side, side};
    const Surface picture = signPicture(emoji);

    // The shadow is the sign's own shape in ink.
    cairo_t* pen = brush.cairo();
    // The group is an empty layer of its own. IN keeps ink only where the layer already has the
    // sign; straight on the canvas it would wipe out everything around it. Closing the group also
    // brings back the normal operator for the last paint.
    cairo_push_group(pen);
    brush.image(picture, place.moved(0, side * 0.035), turn);
    cairo_set_operator(pen, CAIRO_OPERATOR_IN);
    const Colour ink = colour("ink");
    cairo_set_source_rgba(pen, ink.r, ink.g, ink.b, 0.5);
    cairo_paint(pen);
    cairo_pop_group_to_source(pen);
    cairo_paint(pen);

    brush.image(picture, place, turn);
}
