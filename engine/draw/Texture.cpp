#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Window.h"
#include "engine/system/Files.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstring>
#include <future>
#include <map>
#include <vector>

namespace
{
constexpr size_t MOST_KEPT = 96 << 20; // bytes of pixels
constexpr size_t LARGE = 16 << 10;     // bytes of a file that is unpacked on the side

// Outlives whatever still shows a texture when the program ends.
std::map<Texture::Source, Texture*>& loaded()
{
    static auto& textures = *new std::map<Texture::Source, Texture*>;
    return textures;
}

// Those asked for last, whoever still shows them, so that a screen that comes back waits for no file. Newest last.
std::vector<Ref<Texture>>& kept()
{
    static auto& textures = *new std::vector<Ref<Texture>>;
    return textures;
}

Texture::Sizes& imagined()
{
    static auto& sizes = *new Texture::Sizes;
    return sizes;
}

Texture* ofSize(Size size)
{
    if (size.width <= 0 || size.height <= 0)
        return nullptr;
    Texture* texture = make<Texture>();
    texture->size = size;
    return texture;
}

// As the card gets them. With alpha multiplied in, what lies beside a picture's edge adds no colour to it when it is
// scaled.
std::vector<uint8_t> pixelsOf(const std::string& bytes)
{
    std::vector<uint8_t> pixels = Image::decode(bytes).pixels;
    for (size_t i = 0; i < pixels.size(); i += 4)
        for (size_t j = 0; j < 3; ++j)
            pixels[i + j] = uint8_t((pixels[i + j] * pixels[i + 3] + 127) / 255);
    return pixels;
}
}

Texture* Texture::createAlpha(int width, int height)
{
    Texture* texture = ofSize({float(width), float(height)});
    texture->make(GL_LUMINANCE_ALPHA, std::vector<uint8_t>(size_t(width) * height * 2));
    return texture;
}

// Pixels of a large file are unpacked on the side, from now until they are first drawn.
Texture* Texture::load(const std::string& file)
{
    const Source source{Files::find(file), Files::edition()};
    if (source.first.empty())
        return imagined() ? ofSize(imagined()(file)) : nullptr;
    if (const auto known = loaded().find(source); known != loaded().end())
    {
        known->second->keep();
        return known->second;
    }
    std::string bytes = Files::read(file).value_or("");
    Texture* texture = ofSize(Image::sizeIn(bytes));
    if (!texture)
        return nullptr;
    constexpr auto ASIDE = std::launch::async | std::launch::deferred; // the latter where no thread is to be had
    const auto when = Window::isOpen() && bytes.size() > LARGE ? ASIDE : std::launch::deferred;
    const auto coming = std::async(when, pixelsOf, std::move(bytes)).share();
    texture->pixels = [coming]() -> const std::vector<uint8_t>& { return coming.get(); };
    texture->source = source;
    loaded()[source] = texture;
    texture->keep();
    return texture;
}

// Those from before an update go.
void Texture::keep()
{
    Ref<Texture> self = this;
    std::vector<Ref<Texture>>& textures = kept();
    std::erase_if(textures,
                  [this](const Ref<Texture>& other) { return other == this || other->source.second != source.second; });
    textures.push_back(std::move(self));

    size_t bytes = 0;
    const auto tooMuch = std::find_if(textures.rbegin(), textures.rend(), [&](const Ref<Texture>& texture) {
        bytes += size_t(texture->size.width) * size_t(texture->size.height) * 4;
        return bytes > MOST_KEPT && texture != this;
    });
    textures.erase(textures.begin(), tooMuch.base());
}

void Texture::reset()
{
    kept().clear();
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

bool Texture::isWhole() const
{
    return !pixels || !pixels().empty();
}

bool Texture::bind()
{
    if (const auto unpacked = std::exchange(pixels, nullptr))
        make(GL_RGBA, unpacked());
    glBindTexture(GL_TEXTURE_2D, id);
    return id;
}

void Texture::make(unsigned format, const std::vector<uint8_t>& bytes)
{
    if (!Window::isOpen())
        return;
    if (bytes.empty())
        return logLine("The picture %s is broken", source.first.c_str());
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), GLsizei(size.width), GLsizei(size.height), 0, format,
                 GL_UNSIGNED_BYTE, bytes.data());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void Texture::update(int x, int y, int width, int height, const uint8_t* alpha)
{
    if (!id || width <= 0 || height <= 0)
        return;
    std::vector<uint8_t> bytes(size_t(width) * height * 2);
    for (size_t i = 0; i < bytes.size(); ++i)
        bytes[i] = alpha[i / 2];
    glBindTexture(GL_TEXTURE_2D, id);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_LUMINANCE_ALPHA, GL_UNSIGNED_BYTE, bytes.data());
}
