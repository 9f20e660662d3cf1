#pragma once

#include "Brush.h"

#include <string>
#include <vector>

struct Frame
{
    std::string name;
    Surface picture;
};

// Lays the frames side by side on one picture and writes name.png and name.plist into the folder.
// Throws when they don't fit on 2048 x 2048.
void writeSheet(const std::string& folder, const std::string& name, std::vector<Frame> frames);

// Starts to write and returns; the picture must not change any more.
void writePng(const Surface& picture, const std::string& path);
void finishWriting();
