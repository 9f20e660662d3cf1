#include "Creature.h"
#include "Drawn.h"
#include "Kinds.h"
#include "SheetPacker.h"
#include "Shows.h"
#include "Skeletons.h"
#include "Sounds.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <stdexcept>

namespace
{
constexpr int CAPTION = 22; // the lowest part of a hub button, which stays while the rest breathes

// The skeleton of a pet is its whole picture above a shadow that stays on the ground.
SkeletonSketch standing(const Picture& picture, int shadowHeight)
{
    SkeletonSketch sketch;
    sketch.parts = {{"shadow", 0, picture.height, picture.width, shadowHeight, 0, shadowHeight * 0.3, "foot"},
                    {"figure", 0, 0, picture.width, picture.height, 0, picture.height / 2.0, "body"}};
    return sketch;
}

SkeletonSketch pressed(const Picture& picture)
{
    const int sign = picture.height - CAPTION;
    SkeletonSketch sketch{SkeletonSketch::BUTTON, {}, true};
    sketch.parts = {{"sign", 0, 0, picture.width, sign, 0, CAPTION - 6 + sign / 2.0, "body"},
                    {"caption", 0, sign, picture.width, CAPTION, 0, CAPTION / 2.0, "foot"}};
    return sketch;
}

// Each limb is a picture as large as the figure, so that all lie in their places.
void writeLimbs(const Picture& picture, const std::string& folder)
{
    constexpr int IN_A_LINE = 4, GAP = 6;
    const int width = picture.width, height = picture.height, shadow = width / 6;
    const int lines = (int(std::size(CREATURE_LIMBS)) + IN_A_LINE - 1) / IN_A_LINE;
    const int shadowY = lines * (height + GAP);
    Brush page(IN_A_LINE * (width + GAP), shadowY + shadow);
    page.oval({width * 0.2, shadowY + 1.0, width * 0.6, shadow - 2.0}).fill(colour("ink").fade(0.3));

    SkeletonSketch sketch;
    sketch.parts = {{"shadow", 0, shadowY, width, shadow, 0, shadow * 0.3, "foot"}};
    int cell = 0;
    for (const CreatureLimb& limb : CREATURE_LIMBS)
    {
        const int x = cell % IN_A_LINE * (width + GAP), y = cell / IN_A_LINE * (height + GAP);
        const Box box{double(x), double(y), double(width), double(height)};
        drawCreatureLimb(page, box, Creature(picture), limb);
        sketch.parts.push_back({limb.bone, x, y, width, height, 0, height / 2.0, limb.bone});
        const double scale = creatureScale(box);
        if (limb.bone != std::string("body"))
            sketch.joints.push_back({limb.bone, limb.bone == std::string("legs") ? "root" : "body",
                                     (limb.x - FIGURE_WIDTH / 2) * scale, (FIGURE_HEIGHT - limb.y) * scale});
        ++cell;
    }
    writePng(page.surface(), folder + "/" + picture.name + ".png");
    if (!writeSkeleton(folder, picture.name, sketch))
        throw std::runtime_error("can't write " + picture.name);
}

void writeCreature(const Picture& picture, const std::string& folder)
{
    if (picture.kind == "pet")
        return writeLimbs(picture, folder);
    const int shadow = picture.width / 6;
    Brush page(picture.width, picture.height + shadow);
    page.image(drawPicture(picture), {0, 0, double(picture.width), double(picture.height)});
    page.oval({picture.width * 0.2, picture.height + 1.0, picture.width * 0.6, shadow - 2.0})
        .fill(colour("ink").fade(0.3));
    writePng(page.surface(), folder + "/" + picture.name + ".png");
    if (!writeSkeleton(folder, picture.name, standing(picture, shadow)))
        throw std::runtime_error("can't write " + picture.name);
}

void writeButton(const Picture& picture, const std::string& folder)
{
    writePng(drawPicture(picture), folder + "/" + picture.name + ".png");
    if (!writeSkeleton(folder, picture.name, pressed(picture)))
        throw std::runtime_error("can't write " + picture.name);
}

void write(const Group& group, const std::string& output)
{
    const std::string folder = output + "/" + group.folder;
    std::filesystem::create_directories(folder);
    std::vector<Frame> frames;
    for (const Picture& picture : group.pictures)
    {
        if (group.kind == Group::FILES)
            writePng(drawPicture(picture), folder + "/" + picture.name);
        else if (group.kind == Group::CREATURES)
            writeCreature(picture, folder);
        else if (group.kind == Group::BUTTONS)
            writeButton(picture, folder);
        else if (group.kind == Group::SHOWS)
            writeShow(picture, folder);
        else if (group.kind == Group::SOUNDS)
            writeTune(folder + "/" + picture.name, picture.width, picture.height / 100.0, picture.words);
        else
            frames.push_back({picture.name, drawPicture(picture)});
    }
    if (group.kind == Group::SHEET)
        writeSheet(folder, group.name, frames);
}
}

int main(int count, char** words)
{
    if (count != 3)
    {
        std::cerr << "make_art <list folder> <output folder>\n";
        return 2;
    }
    try
    {
        const std::vector<Group> groups = readArtList(words[1]);
        Drawn drawn(words[2]);
        drawn.keepOnly(groups);
        for (const Group& group : groups)
            if (!drawn.has(group))
            {
                write(group, words[2]);
                drawn.add(group);
            }
        finishWriting();
        drawn.save();
    }
    catch (const std::exception& mistake)
    {
        std::cerr << "make_art: " << mistake.what() << "\n";
        return 1;
    }
}
