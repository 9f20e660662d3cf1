/*
 * Paints a body of some form and colour with a sign on it, and offers that drawing to others by
 * name. The table from materialKinds() leads to material(), which takes its colour from word 0,
 * looks up the form by word 1 and lays outline, light, shade and sign over one another. A form
 * holds paths but no colour, so one shape serves for many paints.
 */
#include "Kinds.h"

// What pets evolve by and equipment is made better with.
namespace
{
// The parts on which light falls and those in the shade, on a field of 20 by 20.
struct Form
{
    // Nothing clips light and shade to the outline, so their points must stay inside it or colour
    // spills past the edge.
    std::string outline, light, shade;
};

// The strings are matched by position: outline, light, shade. Swapped ones still compile.
const std::map<std::string, Form> FORMS = {
    {"flask",
     {"M 7 1 L 13 1 L 13 5 C 17 6.5 19 9 19 12.5 C 19 17 15 19 10 19 C 5 19 1 17 1 12.5 C 1 9 3 6.5 7 5 Z",
      "M 7 4 L 13 4 L 13 5 C 15 5.8 16.4 6.8 17.4 8 L 2.6 8 C 3.6 6.8 5 5.8 7 5 Z", "M 7 1 L 13 1 L 13 4 L 7 4 Z"}},
    {"pebble",
     {"M 1 13 C 1 8 4 3 9 2 C 13 1 17 3 18 7 C 20 11 19 16 16 17.5 C 12 19 7 19 4 18 C 2 17 1 15 1 13 Z",
      "M 3 10.5 C 3.5 7.5 5.5 4.5 9 3.5 C 10.5 3 11.5 3 12.5 3.5 C 8.5 4.5 5 7 3 10.5 Z",
      "M 18 7 C 20 11 19 16 16 17.5 C 12 19 7 19 4 18 C 9 18 17.5 16.5 18 7 Z"}},
    {"lump",
     {"M 1 13 L 3.5 5.5 L 9.5 1.5 L 15.5 3.5 L 19 11 L 17 17.5 L 9 19 L 3 17.5 Z",
      "M 3.5 5.5 L 9.5 1.5 L 12 6.5 L 12.5 12.5 L 9 19 L 6.5 9.5 Z",
      "M 15.5 3.5 L 19 11 L 17 17.5 L 9 19 L 12.5 12.5 L 12 6.5 Z"}},
    {"rhomb",
     {"M 10 0.5 L 18 10 L 10 19.5 L 2 10 Z", "M 2 10 L 10 0.5 L 10 5.5 L 14 10 L 10 14.5 L 6 10 Z",
      "M 18 10 L 10 19.5 L 10 14.5 L 14 10 Z"}},
    {"octagon",
     {"M 6.5 1 L 13.5 1 L 18 5.5 L 18 14.5 L 13.5 19 L 6.5 19 L 2 14.5 L 2 5.5 Z",
      "M 2 14.5 L 2 5.5 L 6.5 1 L 13.5 1 L 12 5 L 8 5 L 6 7 L 6 13 Z",
      "M 18 5.5 L 18 14.5 L 13.5 19 L 6.5 19 L 8 15 L 12 15 L 14 13 L 14 7 Z"}},
    {"moon",
     {"M 10 1 C 16 1 19 5.5 19 10 C 19 14.5 16 19 10 19 C 4 19 1 14.5 1 10 C 1 5.5 4 1 10 1 Z",
      "M 8.5 3 C 4.5 3.5 3 7 3 10 C 3 14.5 6 17 10 17 C 13 17 15.5 16 16.5 13.5 C 10 15.5 5.5 9 8.5 3 Z", ""}},
    {"flame",
     {"M 10 0.5 C 15 0.5 18 5 18 10 C 18 15 15 19.5 10 19.5 C 5 19.5 2 15 2 10 C 2 5 5 0.5 10 0.5 Z",
      "M 10 17 C 6 17 5 14 5 12 C 5 9 8 8 7 5 C 9 6 11 8 10 10 C 12 9 12 8 12 7 C 17 10 16 17 10 17 Z", ""}},
};

void material(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "stone");
    // at() throws std::out_of_range for a name that FORMS lacks, so add a form there before a
    // picture uses it.
    const Form& form = FORMS.at(picture.word(1));
    const Box body = box.inset(box.w * 0.06);
    // The line comes first, so the fill hides its inner half and about 2 of the 4 stay visible
    // around the body.
    brush.path(form.outline, body, 20, 20).line(colour("ink"), 4).fillDown(paint.lighter(0.2), paint.darker(0.2));
    brush.path(form.light, body, 20, 20).fill(colour("snow").fade(0.45));
    brush.path(form.shade, body, 20, 20).fill(colour("ink").fade(0.3));
    // Centred across but set low: on a body of 100 by 100 the sign spans 17 to 83 across and 24 to
    // 90 down, about where the flask's neck has ended.
    if (!picture.word(2).empty())
        sign(brush, picture.word(2), {body.x + body.w * 0.17, body.y + body.h * 0.24, body.w * 0.66, body.h * 0.66});
}
}

const Kinds& materialKinds()
{
    // Built on the first call and kept until the program ends, so the returned reference stays
    // good.
    static const Kinds kinds = {{"material", material}}; // paint, form, sign
    return kinds;
}
