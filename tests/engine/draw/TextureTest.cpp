#include "SceneStage.h"

#include <gtest/gtest.h>

namespace
{
// Of a picture with 4000 x 2000 pixels, of which there is room for three. Without a window nobody reads on.
const std::string BEGINNING("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x0f\xa0\0\0\x07\xd0\x08\x06\0\0\0\0\0\0\0\0\0\0\0IDAT", 41);

Weak<Texture> load(const char* file)
{
    const Weak<Texture> texture = Texture::load(file);
    endFrame();
    return texture;
}
}

TEST(Texture, StaysUntilNewerOnesTakeItsRoom)
{
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    for (const char* file : {"1.png", "2.png", "3.png", "4.png"})
        Files::write(stage.folder() + file, BEGINNING);

    const Weak<Texture> first = load("1.png"), second = load("2.png"), third = load("3.png");
    EXPECT_TRUE(first && second && third);
    EXPECT_EQ(load("1.png").get(), first.get());
    const Weak<Texture> fourth = load("4.png");
    EXPECT_TRUE(first && third && fourth);
    EXPECT_FALSE(second);

    Files::forgetLookups(); // after an update
    EXPECT_TRUE(load("4.png"));
    EXPECT_FALSE(first || third || fourth);
}

TEST(Texture, ShowsNothingWhenItsFileIsCutShort)
{
    SceneStage stage(SceneStage::DRAWN);
    Files::setSearchPaths({stage.folder()});
    Files::write(stage.folder() + "1.png", BEGINNING);
    stage.show(Sprite::create("1.png"));
    EXPECT_TRUE(stage.picture().oneColor());
    EXPECT_TRUE(stage.picture().oneColor());
    EXPECT_EQ(Log::lines(), std::vector{"The picture " + stage.folder() + "1.png is broken"});
}

TEST(Texture, IsNoneOfAFileThatClaimsAGiantPicture)
{
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    std::string giant = BEGINNING;
    giant[18] = '\x20'; // its width's third byte: 8,352 pixels
    Files::write(stage.folder() + "1.png", giant);
    EXPECT_FALSE(Texture::load("1.png"));
}
