#pragma once

#include "engine/scene/Layer.h"

// Darkens the screen behind a dialog and keeps every touch from it. What stands on the backdrop, or in front of it,
// works as always.
//
//     add(Backdrop::create(), {.tag = RULES})->add(panel, {.at = size().center()});
class Backdrop : public ColorLayer
{
public:
    static Backdrop* create(uint8_t opacity = 200);
    using ColorLayer::ColorLayer;
    bool init() override;
};
