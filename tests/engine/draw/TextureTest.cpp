/*
 * Tests how long textures stay loaded and how broken or oversized files are handled. The files
 * hold only the beginning of a picture, which is enough to load a texture where nothing is drawn.
 * Weak references show which textures are still there without keeping them, and the peak memory of
 * the process shows whether a refused picture was unpacked.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

namespace
{
// Of a picture with 4000 x 2000 pixels, of which there is room for three. Without a window nobody reads on.
const std::string BEGINNING("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x0f\xa0\0\0\x07\xd0\x08\x06\0\0\0"
                            "\xd6\xb2\xa0\xa4\0\0\0\0IDAT",
                            41);

// Returns a weak reference, so that the caller doesn't keep the texture alive, and ends the frame
// after each load.
Weak<Texture> load(const char* file)
{
    const Weak<Texture> texture = Texture::load(file);
    endFrame();
    return texture;
}

// The peak never falls, so a difference of two readings shows even memory that has been freed
// since.
long mostMemory() // that the program has had so far, in KB
{
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss;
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
    // This use makes the first texture newer than the second, which is why the fourth pushes out
    // the second.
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
    // The picture is taken twice, but the broken file may be reported only once.
    EXPECT_TRUE(stage.picture().oneColor());
    EXPECT_EQ(Log::lines(), std::vector{"The picture " + stage.folder() + "1.png is broken"});
}

TEST(Texture, IsNoneOfAFileThatClaimsAGiantPicture)
{
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    const long before = mostMemory();
    const std::string claims[] = {{"\x20\xa0\0\0\x07\xd0\x08\x06\0\0\0\xc3\xd6\xdb\xb5", 15},
                                  {"\x9c\x40\0\0\x9c\x40\x08\x06\0\0\0\x51\x0c\x0e\x05", 15}};
    for (const std::string& claim : claims) // 8,352 pixels wide; 40,000 x 40,000
    {
        // Replaces as many bytes as it puts in, so what follows stays in its place.
        Files::write(stage.folder() + "1.png", std::string(BEGINNING).replace(18, claim.size(), claim));
        EXPECT_FALSE(Texture::load("1.png"));
    }
    Files::write(stage.folder() + "1.png", {"GIF89a\x0a\0\x0a\0\0\0\0", 13}); // what follows may be any size
    EXPECT_FALSE(Texture::load("1.png"));
    // At four bytes a pixel, 40,000 x 40,000 would take 6.4 GB, far above this limit of about 100
    // MB.
    EXPECT_LT(mostMemory() - before, 100'000) << "unpacked first";
}
