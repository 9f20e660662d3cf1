#include "Kinds.h"

namespace
{
// The window of every dialog: walnut in a honey-coloured frame with a gold line and four studs.
void frame(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "walnut"), wood = picture.shade(1, "honey");
    brush.round(box.inset(1), 17).fillDown(wood.lighter(0.15), wood.darker(0.3)).line(colour("ink"), 2);
    brush.round(box.inset(2), 16).bevel(2);
    brush.round(box.inset(8), 11).fill(colour("ink"));
    brush.round(box.inset(9), 10).fill(body).rim(colour("gold").fade(0.75), 1.5);
    brush.round(box.inset(11), 8).rim({0, 0, 0, 0.25}, 3);
    for (const double x : {box.x + 8.5, box.right() - 8.5})
        for (const double y : {box.y + 8.5, box.bottom() - 8.5})
            brush.circle(x, y, 5).fillDown(colour("cream"), colour("honey")).line(colour("ink"), 1.5);
}

// A sunken field inside a window.
void well(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "well");
    brush.round(box, 8).fill(colour("honey").fade(0.45));
    brush.round(box.inset(1), 7).fill(body);
    brush.round(box.inset(1), 7).rim({0, 0, 0, 0.35}, 2);
    brush.round(box.inset(1).moved(0, -1.5), 7).rim({1, 1, 1, 0.05}, 1);
}

// A raised row of a list.
void card(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "walnut"), edge = picture.shade(1, "honey");
    brush.round(box.inset(1), 9).fill(edge).line(colour("ink"), 2);
    brush.round(box.inset(1), 9).bevel(1.5);
    brush.round(box.inset(4), 6).fill(body).bevel(1.5);
}

// A strip that fades towards its ends.
void band(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "ink");
    brush.round(box, 0).fillAcross(body.fade(0), body.fade(0.9), body.fade(0));
    for (const double y : {box.y, box.bottom() - 2})
        brush.round({box.x, y, box.w, 2}, 0).fillAcross(colour("gold").fade(0), colour("gold"), colour("gold").fade(0));
}

// A strip with round ends, under a heading or a number.
void plate(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "well");
    brush.round(box.inset(1), box.h / 2).fill(body.fade(0.88)).line(colour("ink").fade(0.8), 2);
    brush.round(box.inset(2), box.h / 2).rim(picture.shade(1, "honey").fade(0.8), 1.5);
}

// A speech bubble whose tail points to the left.
void bubble(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "blue").darker(0.35);
    const Box inside{box.x + 9, box.y + 1, box.w - 10, box.h - 2};
    const std::string tail = "M 0 13 L 12 6 L 12 20 Z";
    brush.round(inside, 7).fill(colour("cream")).line(colour("ink"), 1.5);
    brush.path(tail, {box.x, box.y, 12, 20}, 12, 20).fill(colour("cream"));
    brush.round(inside.inset(2), 6).fill(body);
}

// The left half of a wide ribbon across the screen; its mirror image is the right half.
void ribbon(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour body = picture.shade(0, "walnut").darker(0.3), edge = picture.shade(1, "gold");
    const auto half = [&](const Box& part, const Colour& paint) {
        brush.round(part, 0).fillAcross(paint.fade(0), paint.fade(0.92), paint);
    };
    half(box, body);
    half({box.x, box.y + 3, box.w, 3}, edge);
    half({box.x, box.y + 9, box.w, 1}, edge.fade(0.7));
    half({box.x, box.bottom() - 5, box.w, 3}, edge);
}

// The same in one piece, with a place for a title in its middle.
void fullRibbon(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "red");
    const std::string tails = "M 0 5 L 14 3 L 14 9 L 0 10 L 4 7.5 Z M 100 5 L 86 3 L 86 9 L 100 10 L 96 7.5 Z";
    brush.path(tails, box, 100, 12).line(colour("ink"), 5).fillDown(paint.darker(0.2), paint.darker(0.5));
    brush.path("M 10 1.5 C 30 0.5 70 0.5 90 1.5 L 90 9 C 70 8 30 8 10 9 Z", box, 100, 12).line(colour("ink"), 6);
    brush.fillDown(paint.lighter(0.2), paint.darker(0.25)).rim(colour("gold"), 3);
}

// A dark floor that is stretched sideways, with a bright upper edge.
void pane(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "walnut");
    brush.round(box, 0).fill(paint.darker(0.35).fade(0.94));
    brush.round({box.x, box.y, box.w, 4}, 0).fillDown(colour("cream"), colour("honey"));
    brush.round({box.x, box.y + 4, box.w, 3}, 0).fill(colour("ink"));
}

// A small plate with its caption in the upper part and room for a number below.
void label(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wine");
    brush.round(box.inset(1), 12).fillDown(paint, paint.darker(0.45)).line(colour("ink"), 2);
    brush.round(box.inset(2), 11).rim(colour("gold").fade(0.8), 1.5);
    letters(brush, picture.word(1), {box.x + 4, box.y + 3, box.w - 8, 26},
            {.size = 18, .bottom = colour("cream"), .outlineWidth = 2, .boldness = 0.6});
}

// The sign board at the top left of a full screen, on which the title lies.
void board(Brush& brush, const Box& box, const Picture&)
{
    const std::string shape = "M 0 0 L 300 0 L 262 58 C 260 61 257 62 253 62 L 0 62 Z";
    brush.path(shape, box, 300, 64).fillDown(colour("red").lighter(0.12), colour("red").darker(0.45));
    brush.rim(colour("ink"), 4).rim(colour("gold"), 2.5);
    const Box inner{box.x - 8, box.y - 8, box.w - 8, box.h + 1};
    brush.path(shape, inner, 300, 64).line(colour("gold").fade(0.45), 1);
}

// The beam across the top of a full screen; it is stretched sideways.
void beam(Brush& brush, const Box& box, const Picture&)
{
    brush.round({box.x, box.y, box.w, box.h - 6}, 0).fillDown(colour("wood").darker(0.25), colour("walnut"));
    brush.round({box.x, box.bottom() - 10, box.w, 4}, 0).fillDown(colour("gold"), colour("honey"));
    brush.round({box.x, box.bottom() - 6, box.w, 6}, 0).fillDown({0, 0, 0, 0.45}, {0, 0, 0, 0});
}

// The floor under the buttons at the bottom of the hub.
void floor(Brush& brush, const Box& box, const Picture&)
{
    brush.round(box, 0).fillDown(colour("wood"), colour("walnut").darker(0.3));
    brush.round({box.x, box.y, box.w, 3}, 0).fillDown(colour("gold"), colour("honey"));
}

void track(Brush& brush, const Box& box, const Picture& picture)
{
    brush.round(box.inset(1), box.h / 2).fill(colour("well")).line(picture.shade(0, "honey"), 2);
    brush.round(box.inset(2), box.h / 2).rim(colour("ink"), 1.5);
}

// What fills a track of the same size. It is darker where there is room for a number on it.
void filling(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "green");
    const Box inside = box.inset(box.h > 12 ? 4 : 1);
    const bool numbered = box.h > 16;
    brush.round(inside, box.h / 2)
        .fillDown(numbered ? paint.darker(0.3) : paint.lighter(0.45), paint.darker(numbered ? 0.55 : 0.15));
    brush.round({inside.x + 4, inside.y + 1.5, inside.w - 8, inside.h * 0.3}, box.h / 2)
        .fill({1, 1, 1, numbered ? 0.12 : 0.35});
}

// A plain rectangle, for masks.
void block(Brush& brush, const Box& box, const Picture& picture)
{
    const double opacity = std::stod(picture.word(2, "1"));
    brush.round(box, std::stod(picture.word(1, "0"))).fill(picture.shade(0, "snow").fade(opacity));
}

// Dims the picture of what is missing, most of all below, where it says how much.
void dimmer(Brush& brush, const Box& box, const Picture&)
{
    brush.round(box, 13).fillDown(colour("ink").fade(0.45), colour("black").fade(0.95));
}

// A thin line that fades at both ends; lies or stands as its size says.
void divider(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "honey");
    brush.round(box, 0);
    if (box.w > box.h)
        brush.fillAcross(paint.fade(0.1), paint, paint.fade(0.1));
    else
        brush.fillDown(paint, paint.darker(0.3));
}

// Darkness that fades towards both sides.
void shade(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "ink");
    brush.round(box, 0).fillAcross(paint.fade(0), paint.fade(0.85), paint.fade(0));
}

// A sheet of darkness between two gold lines.
void veil(Brush& brush, const Box& box, const Picture& picture)
{
    brush.round(box, 0).fill(picture.shade(0, "ink").fade(0.6));
    for (const double y : {box.y, box.bottom() - 2})
        brush.round({box.x, y, box.w, 2}, 0).fill(colour("gold").fade(0.6));
}

// The left half of the loading bar's frame: vines around a track. It stretches between 210 and 170 from its ends.
void loadingFrame(Brush& brush, const Box& box, const Picture&)
{
    const Box rail{box.x + 86, box.y + 52, box.w, 34};
    brush.round(rail, 11).fillDown(colour("cream"), colour("honey").darker(0.2)).line(colour("ink"), 2);
    brush.round({rail.x + 5, rail.y + 4, rail.w, rail.h - 8}, 7).fill(colour("well")).line(colour("ink"), 2);
    sign(brush, "🌿", {box.x + 14, box.y + 12, 84, 84}, -0.5);
    sign(brush, "🍀", {box.x + 62, box.y + 52, 44, 44});
}

// What fills the loading bar; it is stretched sideways.
void liquid(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "orange");
    brush.round(box, 0).fillDown(paint.lighter(0.45), paint.darker(0.12));
    brush.round({box.x, box.y + box.h * 0.14, box.w, box.h * 0.22}, 0).fill({1, 1, 1, 0.4});
}
}

const Kinds& panelKinds()
{
    static const Kinds kinds = {
        {"frame", frame},            // body, wood
        {"well", well},              // body
        {"card", card},              // body, edge
        {"band", band},              // body
        {"plate", plate},            // body, edge
        {"bubble", bubble},          // body
        {"ribbon", ribbon},          // body, edge
        {"ribbon-full", fullRibbon}, // paint
        {"pane", pane},              // paint
        {"label", label},            // paint, text
        {"board", board},            //
        {"beam", beam},              //
        {"floor", floor},            //
        {"track", track},            // edge
        {"filling", filling},        // paint
        {"block", block},            // paint, radius, opacity
        {"dimmer", dimmer},          //
        {"divider", divider},        // paint
        {"shade", shade},            // paint
        {"veil", veil},              // paint
        {"loading-frame", loadingFrame},
        {"liquid", liquid}, // paint
    };
    return kinds;
}
