/*
 * Draws the loading bar with plain pictures and measures its filling by counting coloured pixels
 * in one row.
 */
#include "ui/LoadBar.h"
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr Color FILL{255, 128, 0};

Image oneColor(int width, int height, Color color)
{
    Image image(width, height);
    // A pixel is four bytes, copied from the colour's r onwards, so its four parts must lie next
    // to each other.
    for (size_t i = 0; i < image.pixels.size(); i += 4)
        std::copy_n(&color.r, 4, &image.pixels[i]);
    return image;
}
}

TEST(LoadBar, FillsFromTheLeft)
{
    SceneStage stage(SceneStage::DRAWN);
    Files::setSearchPaths({stage.folder()});
    oneColor(64, 28, FILL).savePng(stage.folder() + "loadingbar3.png");
    oneColor(64, 36, WHITE).savePng(stage.folder() + "loadingbar5.png");
    const auto filled = [&] {
        const Image picture = stage.picture();
        int columns = 0;
        for (int x = 0; x < picture.width; ++x)
            columns += picture.at(x, picture.height - 40) == FILL;
        return columns;
    };

    LoadBar* bar = stage.show(LoadBar::create());
    EXPECT_EQ(filled(), 0);
    bar->setPer(50);
    EXPECT_EQ(filled(), 473);

    bar->setToComplete(2, 60);
    stage.wait(0.5f);
    // The first movement would run until second 2 and end at 60%. The wait goes on past that, so
    // if it were still alive the bar would not be full.
    bar->setToComplete(0.5f, 100);
    stage.wait(2);
    EXPECT_EQ(filled(), 946) << "the earlier, slower way has drawn it back";
}
