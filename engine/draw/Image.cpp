#include "engine/draw/Image.h"

#include <SDL_image.h>

#include <cstring>
#include <memory>

namespace
{
using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
}

Image Image::decode(const std::string& bytes)
{
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    if (!source)
        return {};
    const Surface read(IMG_Load_RW(source, true), SDL_FreeSurface);
    if (!read)
        return {};
    const Surface surface(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface)
        return {};

    Image image(surface->w, surface->h);
    const size_t row = size_t(image.width) * 4;
    for (int y = 0; y < image.height; ++y)
        std::memcpy(&image.pixels[y * row], static_cast<const char*>(surface->pixels) + size_t(y) * surface->pitch,
                    row);
    return image;
}

bool Image::savePng(const std::string& path) const
{
    if (empty())
        return false;
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.data()), width, height, 32,
                                                             width * 4, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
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
