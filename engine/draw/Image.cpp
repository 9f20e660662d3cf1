#include "engine/draw/Image.h"

#include <SDL_image.h>
#include <stb_image.h>

#include <algorithm>
#include <cstring>
#include <memory>

namespace
{
using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Of the same pixels.
Surface surfaceOf(const Image& image)
{
    return {SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(image.pixels.data()), image.width, image.height, 32,
                                               image.width * 4, SDL_PIXELFORMAT_RGBA32),
            SDL_FreeSurface};
}
}

// A small file may claim far more than there is memory.
Size Image::sizeIn(const std::string& bytes)
{
    constexpr int MOST = 8192;
    int width = 0, height = 0, channels = 0;
    const auto* start = reinterpret_cast<const uint8_t*>(bytes.data());
    if (!stbi_info_from_memory(start, int(bytes.size()), &width, &height, &channels) || std::max(width, height) > MOST)
        return {};
    return {float(width), float(height)};
}

Image Image::decode(const std::string& bytes)
{
    if (sizeIn(bytes) == Size())
        return {};
    static const int formats = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // by one thread alone
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    if (!formats || !source)
        return {};
    const Surface read(IMG_Load_RW(source, true), SDL_FreeSurface);
    if (!read)
        return {};
    Image image(read->w, read->h);
    SDL_SetSurfaceBlendMode(read.get(), SDL_BLENDMODE_NONE);
    if (SDL_BlitSurface(read.get(), nullptr, surfaceOf(image).get(), nullptr) != 0)
        return {};
    return image;
}

bool Image::savePng(const std::string& path) const
{
    if (empty())
        return false;
    const Surface surface = surfaceOf(*this);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

Color Image::at(int x, int y) const
{
    if (x < 0 || y < 0 || x >= width || y >= height)
        return {0, 0, 0, 0};
    const uint8_t* pixel = &pixels[(size_t(y) * width + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

bool Image::oneColor() const
{
    for (size_t i = 4; i < pixels.size(); i += 4)
        if (std::memcmp(&pixels[i], &pixels[0], 4) != 0)
            return false;
    return true;
}
