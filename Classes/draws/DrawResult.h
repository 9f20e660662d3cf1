#pragma once

#include "net/Package.h"

#include <optional>
#include <vector>

struct DrawnThing
{
    int petID; // that it brings, or whose fragment it is; 0: none
    int id;
    int count;
};
struct DrawResult
{
    std::vector<DrawnThing> things;
    int extraItem = 0; // comes with every draw
    bool hasPet = false;
};
std::optional<DrawResult> receiveDraw(Package& reply, int pool); // none: cut short, nothing has changed
