#include "engine/draw/Image.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Window.h"
#include "engine/system/Files.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstring>
#include <map>
#include <vector>

namespace
{
// Outlives whatever still shows a texture when the program ends.
std::map<Texture::Source, Texture*>& loaded()
{
    static auto& textures = *new std::map<Texture::Source, Texture*>;
    return textures;
}

Texture::Sizes& imagined()
{
    static auto& sizes = *new Texture::Sizes;
    return sizes;
}

Texture* createImagined(const std::string& file)
{
    const Size size = imagined() ? imagined()(file) : Size{};
    if (size.width <= 0)
        return nullptr;
    Texture* texture = make<Texture>();
    texture->size = size;
    return texture;
}

uint32_t bigEndian(const std::string& bytes, size_t at)
{
    uint32_t number = 0;
    for (size_t i = at; i < at + 4; ++i)
        number = number << 8 | uint8_t(bytes[i]);
    return number;
}

// Without a window only the size is wanted, and a PNG file states it at a fixed place.
Size sizeOf(const std::string& bytes)
{
    static const std::string PNG_START("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
    if (bytes.size() >= 24 && bytes.compare(0, PNG_START.size(), PNG_START) == 0)
        return {float(bigEndian(bytes, 16)), float(bigEndian(bytes, 20))};
    const Image image = Image::decode(bytes);
    return {float(image.width), float(image.height)};
}

// With alpha multiplied in, what lies beside a picture's edge adds no colour to it when it is scaled.
std::vector<uint8_t> premultiplied(const uint8_t* pixels, size_t count)
{
    std::vector<uint8_t> result(pixels, pixels + count * 4);
    for (size_t i = 0; i < result.size(); i += 4)
        for (size_t j = 0; j < 3; ++j)
            result[i + j] = uint8_t((result[i + j] * result[i + 3] + 127) / 255);
    return result;
}

std::vector<uint8_t> doubled(const uint8_t* alpha, size_t count)
{
    std::vector<uint8_t> result(count * 2);
    for (size_t i = 0; i < count; ++i)
        result[i * 2] = result[i * 2 + 1] = alpha[i];
    return result;
}
}

Texture* Texture::create(const Image& image)
{
    Texture* texture = ::make<Texture>();
    texture->fill(image);
    return texture;
}

Texture* Texture::createAlpha(int width, int height)
{
    Texture* texture = ::make<Texture>();
    texture->size = {float(width), float(height)};
    texture->alphaOnly = true;
    texture->make();
    return texture;
}

Texture* Texture::load(const std::string& file)
{
    const Source source{Files::find(file), Files::edition()};
    if (source.first.empty())
        return createImagined(file);
    if (const auto known = loaded().find(source); known != loaded().end())
        return known->second;

    const auto bytes = Files::read(file);
    if (!bytes)
        return nullptr;
    Texture* texture = nullptr;
    if (Window::isOpen())
    {
        if (const Image image = Image::decode(*bytes); !image.empty())
            texture = create(image);
    }
    else if (const Size size = sizeOf(*bytes); size.width > 0 && size.height > 0)
    {
        texture = ::make<Texture>();
        texture->size = size;
    }
    if (!texture)
        return nullptr;
    texture->file = file;
    texture->source = source;
    loaded()[source] = texture;
    return texture;
}

void Texture::imagine(Sizes sizes)
{
    imagined() = std::move(sizes);
}

Texture::~Texture()
{
    loaded().erase(source);
    if (id)
        glDeleteTextures(1, &id);
}

void Texture::fill(const Image& image)
{
    size = {float(image.width), float(image.height)};
    make();
    update(0, 0, image.width, image.height, image.pixels.data());
}

bool Texture::bind()
{
    if (!id && !file.empty()) // made without a window
        fill(Image::decode(Files::read(file).value_or("")));
    glBindTexture(GL_TEXTURE_2D, id);
    return id;
}

void Texture::make()
{
    if (!Window::isOpen() || size.width <= 0 || size.height <= 0)
        return;
    const GLenum format = alphaOnly ? GL_LUMINANCE_ALPHA : GL_RGBA;
    const std::vector<uint8_t> clear(size_t(size.width) * size_t(size.height) * (alphaOnly ? 2 : 4));
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), GLsizei(size.width), GLsizei(size.height), 0, format,
                 GL_UNSIGNED_BYTE, clear.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void Texture::update(int x, int y, int width, int height, const uint8_t* pixels)
{
    if (!id || width <= 0 || height <= 0)
        return;
    const size_t count = size_t(width) * height;
    const std::vector<uint8_t> bytes = alphaOnly ? doubled(pixels, count) : premultiplied(pixels, count);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, alphaOnly ? GL_LUMINANCE_ALPHA : GL_RGBA, GL_UNSIGNED_BYTE,
                    bytes.data());
}
