/*
 * Finds fonts by name, measures their letters and draws them through FreeType into the shared
 * atlas. Measuring and drawing both go through letter(), which remembers which font has a
 * character and under which index; glyph() then passes the call on if that is the substitute.
 * Drawn glyphs are kept by index, size and outline, and refer to textures of the atlas, so both
 * are emptied together.
 */
#include "engine/draw/Font.h"

#include "engine/base/Log.h"
#include "engine/system/Files.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cmath>
#include <map>
#include <memory>

namespace
{
// Open fonts with all Chinese letters, where systems keep them. The first is the one that the set-up installs.
constexpr const char* SUBSTITUTES[] = {
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/wqy-microhei/wqy-microhei.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf",
};

// FreeType counts sizes and stroke widths in 64ths of a pixel.
constexpr float UNITS_PER_PIXEL = 64;
constexpr int MOST_TEXTURES = 8; // then all letters are drawn anew: some are of sizes that are no longer shown

std::map<std::string, std::unique_ptr<Font>> fonts; // by name; null for a missing one
std::unique_ptr<Font> substituteFont;
std::string defaultName;

FT_Library library()
{
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// Gives null for an empty path, a file that can't be opened and a font of bitmaps alone, as the
// measures here are fractions of units_per_EM, which need outlines.
FT_Face open(const std::string& path)
{
    FT_Face face = nullptr;
    if (path.empty() || FT_New_Face(library(), path.c_str(), 0, &face))
        return nullptr;
    if (FT_IS_SCALABLE(face))
        return face;
    FT_Done_Face(face);
    return nullptr;
}

Font& findSubstitute()
{
    if (substituteFont)
        return *substituteFont;
    FT_Face face = nullptr;
    for (const char* path : SUBSTITUTES)
        if ((face = open(path)))
            break;
    if (!face)
        logLine("This machine has no Chinese font: texts stay empty");
    // Made even without a face, so the search and its message come only once. Such a font has no
    // substitute of its own, gives every letter an advance of 0 and draws blanks.
    substituteFont = std::make_unique<Font>(face, nullptr);
    return *substituteFont;
}

// All its strokes wider by so many pixels on each side.
void grow(FT_Glyph& shape, float pixels)
{
    FT_Stroker pen = nullptr;
    // If no stroker can be made, the letter stays as it is, without its outline.
    if (FT_Stroker_New(library(), &pen))
        return;
    FT_Stroker_Set(pen, std::lround(pixels * UNITS_PER_PIXEL), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // The outer border replaces the shape, and the old one is freed.
    FT_Glyph_StrokeBorder(&shape, pen, false, true);
    FT_Stroker_Done(pen);
}

uint64_t key(unsigned index, float pixels, float outline)
{
    const auto units = [](float pixels) { return uint64_t(std::lround(pixels * UNITS_PER_PIXEL)); };
    // The index starts at bit 40, the size at bit 16, the outline at bit 0. Size 24 with outline 2
    // gives 1536 and 128 in the lower parts. An outline must stay below 1024 pixels, or it runs
    // into the size.
    return uint64_t(index) << 40 | units(pixels) << 16 | units(outline);
}
}

Font& Font::find(const std::string& file)
{
    const std::string& name = file.empty() ? defaultName : file;
    if (name.empty())
        return findSubstitute();

    // A font that can't be opened leaves its null entry behind, so it is searched for and logged
    // once, and later calls go straight to the substitute.
    const auto [found, isNew] = fonts.try_emplace(name);
    if (isNew)
    {
        if (FT_Face face = open(Files::find(name)))
            found->second = std::make_unique<Font>(face, &findSubstitute());
        else
            logLine("Font %s is missing, another one takes its place", name.c_str());
    }
    return found->second ? *found->second : findSubstitute();
}

void Font::setDefault(const std::string& file)
{
    defaultName = file;
}

void Font::reset()
{
    // Fonts hold a bare pointer to the substitute, so they go along with it. References from
    // find() end here.
    fonts.clear();
    substituteFont.reset();
    defaultName.clear();
    GlyphAtlas::reset();
}

void Font::forgetGlyphs()
{
    // Only the drawn glyphs go. Letters stay, as their measures don't depend on the atlas.
    for (auto& [name, font] : fonts)
        if (font)
            font->glyphs.clear();
    findSubstitute().glyphs.clear();
    GlyphAtlas::reset();
}

Font::~Font()
{
    if (face)
        FT_Done_Face(face);
}

float Font::lineHeight(float size) const
{
    // With a height of 1200 in an em of 1000, size 20 gives 24 points. Without a face the size
    // itself is the height.
    return face ? std::ceil(size * face->height / face->units_per_EM) : std::ceil(size);
}

float Font::baseline(float size) const
{
    return face ? std::round(size * face->ascender / face->units_per_EM) : std::ceil(size);
}

float Font::advance(uint32_t character, float size)
{
    return std::round(size * letter(character).advance);
}

float Font::kerning(uint32_t left, uint32_t right, float size)
{
    if (!face || !FT_HAS_KERNING(face))
        return 0;
    // The first reference outlives the second lookup, since an unordered_map doesn't move its
    // elements when it grows.
    const Letter &first = letter(left), &second = letter(right);
    FT_Vector kerning{};
    // An index means something only in its own file, so a pair with a letter from the substitute
    // gets no kerning.
    if (first.font == this && second.font == this)
        FT_Get_Kerning(face, first.index, second.index, FT_KERNING_UNSCALED, &kerning);
    return std::round(size * kerning.x / face->units_per_EM);
}

const Font::Letter& Font::letter(uint32_t character)
{
    const auto [found, isNew] = letters.try_emplace(character, Letter{this, 0, 0});
    Letter& letter = found->second;
    if (!isNew || !face)
        return letter;

    letter.index = FT_Get_Char_Index(face, character);
    // The substitute's whole entry is copied, its font included, which is how glyph() knows where
    // to draw. If neither has the letter, index 0 stays, the file's own sign for a missing one.
    if (!letter.index && substitute && substitute->letter(character).index)
        return letter = substitute->letter(character);
    FT_Fixed advance = 0;
    FT_Get_Advance(face, letter.index, FT_LOAD_NO_SCALE, &advance);
    // An advance of 500 in an em of 1000 is kept as 0.5, which advance() turns into 10 points at
    // size 20.
    letter.advance = float(advance) / face->units_per_EM;
    return letter;
}

const Glyph& Font::glyph(uint32_t character, float pixels, float outline)
{
    const Letter& drawn = letter(character);
    if (drawn.font != this)
        return drawn.font->glyph(character, pixels, outline);

    // This has to come before the lookup below, as it empties the map. It also ends references
    // that earlier calls gave out.
    if (GlyphAtlas::textureCount() > MOST_TEXTURES)
        forgetGlyphs();
    const auto [found, isNew] = glyphs.try_emplace(key(drawn.index, pixels, outline));
    if (isNew)
        found->second = draw(drawn.index, pixels, outline);
    return found->second;
}

Glyph Font::draw(unsigned index, float pixels, float outline) const
{
    FT_Glyph shape = nullptr;
    // The order matters: the size applies to the glyph loaded next, and the shape is copied from
    // that glyph. At 72 dpi a point is a pixel.
    if (!face || FT_Set_Char_Size(face, 0, std::lround(pixels * UNITS_PER_PIXEL), 72, 72) ||
        FT_Load_Glyph(face, index, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) || FT_Get_Glyph(face->glyph, &shape))
        return {};
    if (outline > 0)
        grow(shape, outline);

    Glyph glyph;
    // On success the bitmap replaces the outline in `shape`, on failure the outline stays. The
    // release below fits both.
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true))
    {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& cover = drawn->bitmap;
        const float width = cover.width, height = cover.rows;
        // The bitmap tells its top above the base line, the atlas wants the lower edge: a top of
        // 18 with 23 rows gives -5. add() copies the pixels, so the bitmap can go afterwards.
        glyph = GlyphAtlas::add({float(drawn->left), drawn->top - height, width, height}, cover.buffer, cover.pitch);
    }
    FT_Done_Glyph(shape);
    return glyph;
}
