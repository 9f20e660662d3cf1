#pragma once

#include "ArtList.h"
#include "Brush.h"
#include "Skeletons.h"

#include <string>
#include <vector>

// A skeleton whose parts each have a life of their own: a page of pictures, and what they do. The list names them under
// "shows".
struct Show
{
    Surface page;
    SkeletonSketch sketch;
};

// A picture of a show, drawn like one of the list's.
struct ShowPart
{
    std::string name; // and of its bone
    std::string kind;
    std::vector<std::string> words;
    int width = 0, height = 0;
    double x = 0, y = 0; // its middle, from the middle of the show
};
Show compose(const std::vector<ShowPart>& parts, const std::vector<Motion>& motions); // parts from back to front
void hideOthers(Motion& motion, const std::vector<ShowPart>& parts); // what an animation doesn't move isn't in it

Show drawVictory(const Picture& line); // text: "zhandoushengli_a", and "_b", which is shorter
Show drawSummoning(const Picture& line);
Show drawTreasure(const Picture& line);
Show drawChest(const Picture& line); // wood
Show drawDrift(const Picture& line); // sign: "anim", over a ground of the line's size

void writeShow(const Picture& line, const std::string& folder);
