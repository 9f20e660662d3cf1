#pragma once

#include "engine/draw/Picture.h"

#include <cstdint>

// A drawn letter, in pixels. The pen stands at (0, 0) on the base line, y grows upwards.
struct Glyph
{
    Ref<Texture> texture; // none for a blank
    Rect place;
    Rect part; // of the texture, 0 to 1, from the top left
};

// Textures that the letters of all fonts and sizes share, so that the texts of a screen are drawn together.
namespace GlyphAtlas
{
// Takes in a letter that covers `place`: a byte for each pixel from the top left, `pitch` bytes from row to row.
Glyph add(Rect place, const uint8_t* cover, int pitch);

int textureCount(); // taken since the last reset()
void reset();       // letters go on with a new texture
}
