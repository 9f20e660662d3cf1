#pragma once

#include <string>
#include <vector>

// A cut-out of the page picture, and where it hangs on the figure.
struct SkeletonPart
{
    std::string name;
    int x = 0, y = 0, width = 0, height = 0; // in the page, from its top left
    double atX = 0, atY = 0;                 // its middle, from the point on the ground below the figure
    std::string bone = "body";               // or a joint; "foot" stays on the ground (a shadow)
};

// Where something is at one moment, in seconds. It eases from step to step.
struct Step
{
    double time;
    double x = 0, y = 0;
};

struct Cue
{
    double time;
    std::string event;
};

// What one bone does in an animation.
struct Limb
{
    std::string bone = "body";
    std::vector<Step> move = {};    // of a creature: in heights of the figure, else in points
    std::vector<Step> stretch = {}; // x and y
    std::vector<Step> turn = {};    // x: degrees, counter-clockwise
    std::vector<Step> fade = {};    // x: from 1 to 0
};

struct Motion
{
    std::string name;
    std::vector<Limb> limbs;
    std::vector<Cue> cues = {};
};

// Where a limb of a creature hangs on its body, from the point on the ground below the figure.
struct Joint
{
    std::string bone;
    std::string parent; // "body" or "root"
    double x = 0, y = 0;
};

struct SkeletonSketch
{
    enum Kind
    {
        CREATURE, // looks to the left; "load", "attack", "spell", "sm", "die", "win"
        BUTTON,   // "button1"
        SHOW      // each part has a bone of its own name and moves as `motions` say
    };

    Kind kind = CREATURE;
    std::vector<SkeletonPart> parts = {}; // back to front
    bool mirrored = false;                // for what the screens show the other way round, such as the hub's buttons
    std::vector<Motion> motions = {};
    std::vector<Joint> joints = {}; // of a creature
};

const std::vector<Motion>& creatureActs(); // what each of them can do

// Writes <stem>.json and <stem>.atlas, which take their pictures from <stem>.png beside them.
bool writeSkeleton(const std::string& folder, const std::string& stem, const SkeletonSketch& sketch);
