#pragma once

#include "engine/draw/GlyphAtlas.h"

#include <cstdint>
#include <string>
#include <unordered_map>

struct FT_FaceRec_;

// A font file. It measures in design points, the same with and without a window, and draws each letter when it is
// first shown. Letters that the file lacks come from an open Chinese font.
class Font
{
public:
    static Font& find(const std::string& file); // on the search paths; a missing one is replaced. Empty: the default
    static void setDefault(const std::string& file);
    static void reset(); // before the window goes: gives up all fonts and letters

    Font(FT_FaceRec_* face, Font* substitute) : face(face), substitute(substitute) {}
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    // In whole points, so that letters stand on whole pixels and look sharp.
    float lineHeight(float size) const;
    float baseline(float size) const; // below the top of the line
    float advance(uint32_t character, float size);
    float kerning(uint32_t left, uint32_t right, float size);

    // A letter of a size in pixels, or the ground under it that is larger by `outline` pixels on each side.
    const Glyph& glyph(uint32_t character, float pixels, float outline = 0);

private:
    struct Letter
    {
        Font* font; // this one or its substitute
        unsigned index;
        float advance; // as a part of the size
    };
    const Letter& letter(uint32_t character);
    static void forgetGlyphs();
    Glyph draw(unsigned index, float pixels, float outline) const;

    FT_FaceRec_* face; // null on a machine without any font
    Font* substitute;
    std::unordered_map<uint32_t, Letter> letters;
    std::unordered_map<uint64_t, Glyph> glyphs;
};
