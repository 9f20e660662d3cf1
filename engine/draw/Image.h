#pragma once

#include "engine/base/Geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// Pixels in memory, from the top left, four bytes each, alpha not multiplied in.
class Image
{
public:
    Image() = default;
    Image(int width, int height) : width(width), height(height), pixels(size_t(width) * height * 4) {}

    static Image decode(const std::string& bytes); // of a PNG file; empty when it is none, or a giant
    static Size sizeIn(const std::string& bytes);  // of what decode() will bring, without unpacking it
    bool savePng(const std::string& path) const;

    bool empty() const { return pixels.empty(); }
    Color at(int x, int y) const;
    bool oneColor() const;

    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;
};
