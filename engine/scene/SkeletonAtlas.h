#pragma once

#include "engine/draw/Picture.h"

#include <map>
#include <string>

// A part of an atlas page.
struct AtlasRegion
{
    bool drawable() const { return texture && whole.width > 0 && whole.height > 0; }

    Ref<Texture> texture;
    Vec2 corner;         // top left, in pixels of the page
    Size size;           // upright
    Size whole;          // before its empty edges were cut off
    Vec2 trimmed;        // lower left corner of what is left of it, within whole
    bool turned = false; // stands in the page turned counter-clockwise by a quarter
};

// The regions that an atlas text lists, by name. The pages lie beside the atlas, in the same folder.
std::map<std::string, AtlasRegion> readAtlas(const std::string& text, const std::string& folder);
