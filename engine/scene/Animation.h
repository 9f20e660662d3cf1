#pragma once

#include <string>
#include <vector>

// A run of sheet frames: node->run(animate(animation)).
class Animation
{
public:
    std::vector<std::string> frames;
    float secondsPerFrame = 0;
    unsigned loops = 1;        // the largest number repeats without end
    bool restoreFirst = false; // afterwards the sprite shows again what it showed before
};
