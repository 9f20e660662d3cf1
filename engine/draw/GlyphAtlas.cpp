#include "engine/draw/GlyphAtlas.h"

#include <algorithm>
#include <vector>

namespace
{
constexpr int SIDE = 1024;
constexpr int EDGE = 1; // clear pixels around each letter: scaled or turned, it ends softly

// Letters stand in rows from the top; a row is as high as the highest letter in it.
Ref<Texture> texture;
int taken = 0;
int x = 0;
int top = 0;
int bottom = 0;

void makeRoom(int width, int height)
{
    if (x + width > SIDE)
    {
        x = 0;
        top = bottom;
    }
    if (texture && top + height <= SIDE)
        return;
    texture = Texture::createAlpha(SIDE, SIDE);
    ++taken;
    x = top = bottom = 0;
}
}

Glyph GlyphAtlas::add(Rect place, const uint8_t* cover, int pitch)
{
    const int width = int(place.width) + 2 * EDGE;
    const int height = int(place.height) + 2 * EDGE;
    if (place.width <= 0 || place.height <= 0 || width > SIDE || height > SIDE)
        return {};
    makeRoom(width, height);

    std::vector<uint8_t> pixels(size_t(width) * height);
    for (int row = 0; row < place.height; ++row)
        std::copy_n(cover + row * pitch, int(place.width), &pixels[(row + EDGE) * width + EDGE]);
    texture->update(x, top, width, height, pixels.data());

    const Rect part{float(x) / SIDE, float(top) / SIDE, float(width) / SIDE, float(height) / SIDE};
    x += width;
    bottom = std::max(bottom, top + height);
    return {texture, {place.x - EDGE, place.y - EDGE, float(width), float(height)}, part};
}

int GlyphAtlas::textureCount()
{
    return taken;
}

void GlyphAtlas::reset()
{
    texture = nullptr;
    taken = 0;
    x = top = bottom = 0;
}
