/*
 * Reads and writes PNG files through libpng's simplified interface and answers questions about
 * single pixels. sizeIn() and decode() start with the same PictureFile, so they agree on which
 * files count as empty by their beginning; only decode() goes on to unpack the pixels.
 */
#include "engine/draw/Image.h"

#include <png.h>

#include <algorithm>
#include <cstring>

namespace
{
// A picture file whose beginning is read; 0 x 0 when it is none, or a giant.
struct PictureFile : png_image
{
    explicit PictureFile(const std::string& bytes) : png_image{.version = PNG_IMAGE_VERSION}
    {
        constexpr png_uint_32 MOST = 8192; // a small file may claim far more than there is memory
        if (!png_image_begin_read_from_memory(this, bytes.data(), bytes.size()) || std::max(width, height) > MOST)
            width = height = 0;
        format = PNG_FORMAT_RGBA;
        flags |= PNG_IMAGE_FLAG_16BIT_sRGB; // the same colours as with 8 bits
    }
    // Needed where reading stops after the beginning, as in sizeIn(): libpng's own state would
    // stay allocated.
    ~PictureFile() { png_image_free(this); }
};
}

Size Image::sizeIn(const std::string& bytes)
{
    const PictureFile file(bytes);
    return {float(file.width), float(file.height)};
}

Image Image::decode(const std::string& bytes)
{
    PictureFile file(bytes);
    Image image(int(file.width), int(file.height));
    // The 0 for the row stride means rows without gaps, as Image holds them. Pixels that fail to
    // unpack give an empty image, even if sizeIn() told a size.
    if (image.empty() || !png_image_finish_read(&file, nullptr, image.pixels.data(), 0, nullptr))
        return {};
    return image;
}

bool Image::savePng(const std::string& path) const
{
    png_image file{.version = PNG_IMAGE_VERSION,
                   .width = png_uint_32(width),
                   .height = png_uint_32(height),
                   .format = PNG_FORMAT_RGBA,
                   .flags = PNG_IMAGE_FLAG_FAST};
    return png_image_write_to_file(&file, path.c_str(), false, pixels.data(), 0, nullptr);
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
    // Each pixel is compared with the first, so an empty image or a single pixel counts as one
    // colour.
    for (size_t i = 4; i < pixels.size(); i += 4)
        if (std::memcmp(&pixels[i], &pixels[0], 4) != 0)
            return false;
    return true;
}
