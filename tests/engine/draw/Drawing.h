#pragma once

#include "SceneStage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

// Pictures and what is seen of them as rows of letters, one for each pixel, from the top: R, G, B, W, and "." for
// nothing. Greyed colours are seen in small letters, half shown ones as 1, 2, 3 (red, green, blue), others as "?".
class Drawing : public testing::Test
{
protected:
    Drawing() { Files::setSearchPaths({stage.folder()}); }

    using Rows = std::vector<std::string>;

    void paint(const std::string& file, const Rows& rows) const
    {
        Image image(int(rows[0].size()), int(rows.size()));
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x)
                if (const Color* color = colorOf(rows[y][x]))
                    std::copy_n(&color->r, 4, &image.pixels[(y * image.width + x) * 4]);
        ASSERT_TRUE(image.savePng(stage.folder() + file));
    }

    // Every `step`th pixel of the area, whose lower left corner is given in design points.
    Rows seen(Vec2 corner, int columns, int rows, int step = 1) const
    {
        const Image image = stage.picture();
        Rows result;
        for (int row = rows - 1; row >= 0; --row)
        {
            std::string& letters = result.emplace_back();
            for (int column = 0; column < columns; ++column)
                letters += letterOf(image.at(int(corner.x) + column * step + step / 2,
                                             image.height - 1 - (int(corner.y) + row * step + step / 2)));
        }
        return result;
    }

    Node* show() { return stage.show(Node::create()); }

    SceneStage stage{SceneStage::DRAWN};

private:
    struct Letter
    {
        char letter;
        Color color;
    };
    static constexpr Letter LETTERS[] = {
        {'.', {0, 0, 0}},       {'R', {255, 0, 0}},  {'G', {0, 255, 0}},     {'B', {0, 0, 255}},
        {'W', {255, 255, 255}}, {'r', {76, 76, 76}}, {'g', {150, 150, 150}}, {'b', {29, 29, 29}},
        {'1', {128, 0, 0}},     {'2', {0, 128, 0}},  {'3', {0, 0, 128}},
    };

    static const Color* colorOf(char letter)
    {
        const auto found = std::ranges::find(LETTERS, letter, &Letter::letter);
        return letter == '.' ? nullptr : &found->color;
    }

    static char letterOf(Color seen)
    {
        const auto near = [](int a, int b) { return std::abs(a - b) <= 1; };
        for (const auto& [letter, color] : LETTERS)
            if (near(seen.r, color.r) && near(seen.g, color.g) && near(seen.b, color.b))
                return letter;
        return '?';
    }
};
