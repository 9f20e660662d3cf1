/*
 * Turns a line of the art list into a show: its kind picks a draw function from a table, and the
 * page and sketch that come back are written as a picture and a skeleton. compose builds such a
 * pair from parts, keeping one sketch entry for each part in the given order, even where several
 * share a place on the page. The picture is written in the background, so finishWriting has to be
 * called before the file is relied on.
 */
#include "Shows.h"

#include "Combos.h"
#include "Kinds.h"
#include "SheetPacker.h"

#include <algorithm>
#include <map>
#include <stdexcept>

namespace
{
const std::map<std::string, Show (*)(const Picture&)> KINDS = {
    {"combo-intro", drawComboIntro}, {"combo-strike", drawComboStrike},
    {"victory-show", drawVictory},   {"drift", drawDrift},
    {"summoning", drawSummoning},    {"treasure", drawTreasure},
    {"chest-show", drawChest},
};

constexpr int PAGE_WIDTH = 2000;

// Name and position are left out, since they don't change the pixels.
bool looksLike(const ShowPart& one, const ShowPart& other)
{
    return one.kind == other.kind && one.words == other.words && one.width == other.width && one.height == other.height;
}

void drawOnPage(Brush& page, const ShowPart& part, const SkeletonPart& place)
{
    Picture picture{.name = part.name, .width = part.width, .height = part.height};
    picture.kind = part.kind;
    picture.words = part.words;
    page.image(drawPicture(picture), {double(place.x), double(place.y), double(part.width), double(part.height)});
}
}

// Side by side on a page, in as many lines as it takes. What looks alike is drawn once.
Show compose(const std::vector<ShowPart>& parts, const std::vector<Motion>& motions)
{
    SkeletonSketch sketch{.kind = SkeletonSketch::SHOW, .motions = motions};
    std::vector<size_t> drawn;
    int x = 0, y = 0, line = 0, width = 0;
    for (size_t i = 0; i < parts.size(); ++i)
    {
        const ShowPart& part = parts[i];
        // The search finds the part itself at the latest, so twin is never above i, and a smaller
        // one already has its entry in the sketch.
        const size_t twin =
            std::ranges::find_if(parts, [&](const ShowPart& other) { return looksLike(part, other); }) - parts.begin();
        if (twin < i)
        {
            SkeletonPart copy = sketch.parts[twin];
            copy.name = part.name, copy.atX = part.x, copy.atY = part.y;
            sketch.parts.push_back(copy);
            continue;
        }
        // At x 1500 a part 600 wide would end at 2100, so it opens a new line. One wider than the
        // limit still gets a line, and the page widens to hold it.
        if (x + part.width > PAGE_WIDTH)
            x = 0, y += line, line = 0;
        sketch.parts.push_back({part.name, x, y, part.width, part.height, part.x, part.y});
        drawn.push_back(i);
        x += part.width + 2;
        width = std::max(width, x);
        line = std::max(line, part.height + 2);
    }

    Brush page(width, y + line);
    for (const size_t i : drawn)
        drawOnPage(page, parts[i], sketch.parts[i]);
    return {page.surface(), sketch};
}

// Call it once the motion has its limbs, as it looks only at those already there. The added fade
// is one step at time 0 with value 0, which makes the part fully transparent.
void hideOthers(Motion& motion, const std::vector<ShowPart>& parts)
{
    for (const ShowPart& part : parts)
        if (std::ranges::none_of(motion.limbs, [&](const Limb& limb) { return limb.bone == part.name; }))
            motion.limbs.push_back({.bone = part.name, .fade = {{0, 0}}});
}

void writeShow(const Picture& line, const std::string& folder)
{
    const auto kind = KINDS.find(line.kind);
    if (kind == KINDS.end())
        throw std::runtime_error("there is no show " + line.kind);
    const Show show = kind->second(line);
    writePng(show.page, folder + "/" + line.name + ".png");
    if (!writeSkeleton(folder, line.name, show.sketch))
        throw std::runtime_error("can't write " + line.name);
}
