#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// Pixels on the graphics card, or only their size when there is no GL context.
class Texture : public Object
{
public:
    static Texture* createAlpha(int width, int height); // one byte a pixel, drawn in the tint's colour; empty at first
    static Texture* load(const std::string& file);      // one for all who show it; null when it is no picture
    static void reset();                                // keeps none that nobody shows

    Texture() = default;
    bool init() { return true; }
    ~Texture() override;

    bool isWhole() const; // its file can be unpacked, which this waits for

    // To lay screens out without their pictures: tells how large a file would be that isn't there. Empty: it is
    // missing.
    using Sizes = std::function<Size(const std::string& file)>;
    static void imagine(Sizes sizes);

    // New pixels for a part of one that is alpha alone, from the top left.
    void update(int x, int y, int width, int height, const uint8_t* alpha);

    using Source = std::pair<std::string, int>; // the path of its file, and the edition of the files then

    Size size;
    unsigned id = 0; // 0: not drawn yet

private:
    friend class Canvas;
    void make(unsigned format, const std::vector<uint8_t>& bytes);
    bool bind(); // false when there is nothing to show
    void keep(); // for a while, also when nobody shows it any more

    Source source;
    std::function<const std::vector<uint8_t>&()> pixels; // of its file, until the card has them
};

// A part of a texture, as a sheet or a file gives it. Copies are cheap; the texture lives as long as one shows it.
class Picture
{
public:
    Picture() = default;

    // A frame of the sheets first, then a file. Logs what is missing once for each call.
    static Picture find(const std::string& name);
    static Picture file(const std::string& file);

    bool found() const { return texture != nullptr; }

    std::string name;
    Ref<Texture> texture;
    Size size;           // as it is laid out
    Rect pixels;         // in the texture, from the top left, as they stand there
    Vec2 trimmed;        // lower left corner of what is left of it after trimming, within size
    bool turned = false; // stands in the texture turned clockwise by a quarter
};
