/*
 * Turns the text of an atlas into regions by name. readAtlas goes through it line by line and
 * remembers the current page and region; readProperty fills that region from its "key: value"
 * lines.
 */
#include "engine/scene/SkeletonAtlas.h"

#include <cstdio>
#include <sstream>

namespace
{
// The carriage return counts as a blank, so files with Windows line ends read the same.
std::string trim(const std::string& line)
{
    constexpr const char* BLANKS = " \t\r";
    const size_t first = line.find_first_not_of(BLANKS);
    return first == std::string::npos ? "" : line.substr(first, line.find_last_not_of(BLANKS) + 1 - first);
}

Vec2 readPair(const std::string& text)
{
    Vec2 pair;
    std::sscanf(text.c_str(), "%f , %f", &pair.x, &pair.y);
    return pair;
}

void readProperty(AtlasRegion& region, const std::string& key, const std::string& value)
{
    const Vec2 pair = readPair(value);
    // "size" sets whole as well, for regions that lost no edges. "orig" then replaces it, so it
    // has to come after "size".
    if (key == "rotate")
        region.turned = value == "true" || value == "90";
    else if (key == "xy")
        region.corner = pair;
    else if (key == "size")
        region.size = region.whole = {pair.x, pair.y};
    else if (key == "orig")
        region.whole = {pair.x, pair.y};
    else if (key == "offset")
        region.trimmed = pair;
}
}

// An empty line, then a page with its properties, then its regions with theirs. What a page says of itself (size,
// format, filter, repeat) the picture file says better.
std::map<std::string, AtlasRegion> readAtlas(const std::string& text, const std::string& folder)
{
    std::map<std::string, AtlasRegion> regions;
    AtlasRegion* region = nullptr;
    Picture page;
    bool pageFollows = true;

    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);)
    {
        line = trim(line);
        const size_t colon = line.find(':');
        if (line.empty())
        {
            pageFollows = true;
        }
        else if (pageFollows)
        {
            page = Picture::file(folder + line);
            // With no region yet, the page's own properties are passed over below.
            region = nullptr;
            pageFollows = false;
        }
        else if (colon == std::string::npos)
        {
            // Entries of a map stay where they are, so the pointer holds while more regions are
            // added.
            region = &regions[line];
            region->texture = page.texture;
        }
        else if (region)
        {
            readProperty(*region, line.substr(0, colon), trim(line.substr(colon + 1)));
        }
    }
    return regions;
}
