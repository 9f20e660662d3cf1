#pragma once

#include "net/Package.h"

#include <functional>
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
};

// Gives the player all that was drawn. None: the reply is cut short, and nothing has changed. What follows in the same
// reply is read by `readRest`, before anything changes.
//
//     if (const auto drawn = receiveDraw(reply, LIMITED_POOL, [&] { ranking = readRanking(reply); }))
std::optional<DrawResult> receiveDraw(Package& reply, int pool, const std::function<void()>& readRest = {});

// What the extra item makes of the line below the things: "tsxt008", or "tsxt018" for ten draws.
std::string extraLine(const DrawResult& drawn, int times);
