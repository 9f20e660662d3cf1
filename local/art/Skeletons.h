#pragma once

#include <string>
#include <vector>

// A cut-out of the page picture, and where it hangs on the figure.
struct SkeletonPart
{
    std::string name;
    int x = 0, y = 0, width = 0, height = 0; // in the page, from its top left
    double atX = 0, atY = 0;                 // its middle, from the point on the ground below the figure
    std::string bone = "body";               // or "head"; "foot" stays on the ground (a shadow)
};

struct SkeletonSketch
{
    enum Kind
    {
        CREATURE, // looks to the left; "load", "attack", "spell", "sm", "die", "win"
        BUTTON    // "button1"
    };

    Kind kind = CREATURE;
    std::vector<SkeletonPart> parts = {}; // back to front
    bool mirrored = false;                // for what the screens show the other way round, such as the hub's buttons
};

// Writes <stem>.json and <stem>.atlas, which take their pictures from <stem>.png beside them.
bool writeSkeleton(const std::string& folder, const std::string& stem, const SkeletonSketch& sketch);
