#include "Kinds.h"
#include "SheetPacker.h"
#include "Skeletons.h"
#include "Sounds.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <stdexcept>

namespace
{
constexpr int HEAD = 94;    // the pictures of heads are square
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

void writeCreature(const Picture& picture, const std::string& folder)
{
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
        else if (group.kind == Group::SOUNDS)
            writeTune(folder + "/" + picture.name, picture.width, picture.words);
        else
            frames.push_back({picture.name, drawPicture(picture)});
    }
    if (group.kind == Group::SHEET)
        writeSheet(folder, group.name, frames);
}

// The head of every creature is a frame of the sheet of heads.
void addHeads(std::vector<Group>& groups)
{
    const auto heads =
        std::find_if(groups.begin(), groups.end(), [](const Group& group) { return group.name == "petHeadUI"; });
    if (heads == groups.end())
        return;
    for (const Group& group : groups)
        for (Picture head : group.pictures)
        {
            if (group.kind != Group::CREATURES || head.kind != "pet")
                continue;
            head.name += "_head.png";
            head.kind = "pet-head";
            head.width = head.height = HEAD;
            heads->pictures.push_back(head);
        }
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
        std::vector<Group> groups = readArtList(words[1]);
        addHeads(groups);
        for (const Group& group : groups)
            write(group, words[2]);
        finishWriting();
    }
    catch (const std::exception& mistake)
    {
        std::cerr << "make_art: " << mistake.what() << "\n";
        return 1;
    }
}
