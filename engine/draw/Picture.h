#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

#include <string>

// Pixels on the graphics card, or only their size when there is no GL context.
class Texture : public Object
{
public:
    bool init() { return true; }
    ~Texture() override;

    Size size;
    unsigned id = 0;
    std::string file;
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
    Rect pixels;         // in the texture, from the top left
    Vec2 trimmed;        // lower left corner of what is left of it after trimming, within size
    bool turned = false; // stands in the texture turned clockwise by a quarter
};
