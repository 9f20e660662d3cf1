/*
 * Turns a text into placed letters and draws them as textured quads. A change of text, outline or
 * maximum width goes through layOut, which breaks the lines, sets the node's size and puts a new
 * Letters in place of the old. Glyphs are fetched only in draw, because they depend on how many
 * pixels a point has in the current frame. A new colour needs neither step, as it is handed over
 * with each quad.
 */
#include "engine/scene/Label.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Font.h"
#include "engine/scene/TextLines.h"
#include "engine/system/Director.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr int DEFAULT_OUTLINE = 1;

struct Patch
{
    Ref<Texture> texture;
    Canvas::Corner corners[4];
};

// Any negative width counts as the default, while 0 stays 0 and means no outline.
int outlineWidth(const TextStyle& style)
{
    return style.outline.width < 0 ? DEFAULT_OUTLINE : style.outline.width;
}

Size sizeOf(const std::vector<TextLine>& lines, const TextStyle& style)
{
    const float outline = outlineWidth(style);
    float width = 0;
    for (const TextLine& line : lines)
        width = std::max(width, line.width);
    const float height = lines.size() * Font::find(style.font).lineHeight(style.size);
    const Size needed{width > 0 ? width + 2 * outline : 0, height + 2 * outline};
    return {style.box.width > 0 ? style.box.width : needed.width,
            style.box.height > 0 ? style.box.height : needed.height};
}

// The pen is rounded to a whole pixel before the glyph's own offset is added: pen.x 10.3 at 2
// pixels per point becomes 21, and with place.x 1 the left edge is 22 / 2 = 11. Node heights grow
// upwards but texture rows downwards, so the bottom corners take part.y + part.height.
Patch patch(const Glyph& glyph, Vec2 pen, float pixelsPerPoint)
{
    const float left = (std::round(pen.x * pixelsPerPoint) + glyph.place.x) / pixelsPerPoint;
    const float bottom = (std::round(pen.y * pixelsPerPoint) + glyph.place.y) / pixelsPerPoint;
    const float right = left + glyph.place.width / pixelsPerPoint;
    const float top = bottom + glyph.place.height / pixelsPerPoint;
    const Rect part = glyph.part;
    return {glyph.texture,
            {{{left, bottom}, {part.x, part.y + part.height}},
             {{right, bottom}, {part.x + part.width, part.y + part.height}},
             {{left, top}, {part.x, part.y}},
             {{right, top}, {part.x + part.width, part.y}}}};
}

// On whole pixels where the label stands upright in its own size; else its letters would blur.
Transform sharp(Transform toPixels, float pixelsPerPoint)
{
    const Transform& t = toPixels;
    if (t.a != pixelsPerPoint || t.b != 0 || t.c != 0 || t.d != pixelsPerPoint)
        return toPixels;
    return {t.a, 0, 0, t.d, std::round(t.tx), std::round(t.ty)};
}
}

struct Label::Letters
{
    std::vector<PlacedLetter> placed;

    // As they are drawn, once they have been.
    float pixelsPerPoint = 0;
    std::vector<Patch> outlines;
    std::vector<Patch> faces;

    // Needs pixelsPerPoint to be set first: size 20 at 2 pixels per point asks the font for 40.
    // Skipping a glyph without a texture closes no gap, since the pens are already fixed.
    std::vector<Patch> fetch(const TextStyle& style, float outline) const
    {
        Font& font = Font::find(style.font);
        std::vector<Patch> patches;
        for (const PlacedLetter& letter : placed)
        {
            const Glyph glyph = font.glyph(letter.character, style.size * pixelsPerPoint, outline * pixelsPerPoint);
            if (glyph.texture)
                patches.push_back(patch(glyph, letter.pen, pixelsPerPoint));
        }
        return patches;
    }
};

Label* Label::create(const std::string& text, const TextStyle& style)
{
    return make<Label>(text, style);
}

void Label::setDefaultFont(const std::string& file)
{
    Font::setDefault(file);
}

// Takes the same two steps as layOut, so the result equals the size of a label with this text and
// style.
Size Label::measure(const std::string& text, const TextStyle& style)
{
    return sizeOf(breakLines(text, style), style);
}

bool Label::init()
{
    setAnchor(CENTER);
    // Until this has run, letters is null, and draw uses it unchecked.
    layOut();
    return true;
}

void Label::setText(const std::string& text)
{
    // The same text again keeps the glyphs that were already fetched.
    if (text == shownText)
        return;
    shownText = text;
    layOut();
}

void Label::setColor(Color color)
{
    look.color = color;
}

void Label::setOutline(Outline outline)
{
    look.outline = outline;
    layOut();
}

void Label::setMaxWidth(float width)
{
    look.maxWidth = width;
    layOut();
}

void Label::layOut()
{
    Font& font = Font::find(look.font);
    const std::vector<TextLine> lines = breakLines(shownText, look);
    const float lineHeight = font.lineHeight(look.size);
    const float outline = outlineWidth(look);
    const Size size = sizeOf(lines, look);
    setSize(size);

    // Enums count from the left and from the top in halves of what is free.
    const float free = size.height - 2 * outline - lines.size() * lineHeight;
    // The baseline of the first line. With 76 free, CENTER (1) lowers the text by 38 and BOTTOM
    // (2) by 76. If the text is higher than its box, free is negative and CENTER lets it stick out
    // equally above and below.
    float y = size.height - outline - free * int(look.vertical) / 2 - font.baseline(look.size);

    // A new one starts with pixelsPerPoint 0, which makes the next draw fetch the glyphs again.
    letters = std::make_shared<Letters>();
    for (const TextLine& line : lines)
    {
        // Each line is aligned by its own width: 60 wide in a label of 100 with outline 1 leaves
        // 38, so CENTER starts it at 1 + 19 = 20.
        const float x = outline + (size.width - 2 * outline - line.width) * int(look.align) / 2;
        for (const PlacedLetter& letter : line.letters)
            letters->placed.push_back({letter.character, {x + letter.pen.x, y}});
        y -= lineHeight;
    }
}

void Label::draw(Canvas& canvas)
{
    const float pixelsPerPoint = Director::frameSize().width / Director::windowSize().width;
    // True at the first draw after layOut, and again when the frame's scale changes.
    if (letters->pixelsPerPoint != pixelsPerPoint)
    {
        letters->pixelsPerPoint = pixelsPerPoint;
        letters->faces = letters->fetch(look, 0);
        if (const int outline = outlineWidth(look))
            letters->outlines = letters->fetch(look, outline);
    }

    const Transform place = canvas.transform;
    canvas.transform = sharp(place, pixelsPerPoint);
    for (const Patch& patch : letters->outlines) // all of them first, so that none covers the letter beside it
        canvas.quad(patch.texture, patch.corners, look.outline.color);
    for (const Patch& patch : letters->faces)
        canvas.quad(patch.texture, patch.corners, look.color);
    // What is drawn afterwards must not inherit the rounded place.
    canvas.transform = place;
}
