/*
 * Builds a sprite sheet in a temporary folder and keeps a stage without a window running on it for
 * as long as the object lives. The constructor writes the picture and its list of frames before it
 * points the file search at the folder and loads the sheet. The destructor takes down the sheet,
 * the stage and the folder, in that order.
 */
#include "BlockShow.h"

#include "engine/draw/Image.h"

#include <algorithm>
#include <filesystem>

BlockShow::BlockShow(const std::vector<Block>& blocks) : folder(std::filesystem::temp_directory_path() / "block-show/")
{
    Director::start({.title = "bench", .screen = Director::Options::OFFSCREEN, .writablePath = folder});
    writeSheet(blocks);
    Files::setSearchPaths({folder});
    sheets.add("blocks.plist");
}

BlockShow::~BlockShow()
{
    sheets.remove("blocks.plist");
    Director::stop();
    std::filesystem::remove_all(folder);
}

void BlockShow::writeSheet(const std::vector<Block>& blocks) const
{
    // The sheet is as wide as all blocks together and as high as the highest: 60 x 70 beside 40 x
    // 40 gives 100 x 70.
    Image image;
    for (const Block& block : blocks)
        image = Image(image.width + block.width, std::max(image.height, block.height));

    std::string frames;
    int left = 0;
    for (const auto& [frame, width, height, color] : blocks)
    {
        for (int y = 0; y < height; ++y)
            for (int x = left; x < left + width; ++x)
                std::copy_n(&color.r, 4, &image.pixels[(size_t(y) * image.width + x) * 4]);
        frames += formatText("<key>%s</key><dict><key>frame</key><string>{{%d,0},{%d,%d}}</string></dict>", frame, left,
                             width, height);
        left += width;
    }
    image.savePng(folder + "blocks.png");
    Files::write(folder + "blocks.plist", "<plist><dict><key>frames</key><dict>" + frames + "</dict></dict></plist>");
}
