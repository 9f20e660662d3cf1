/*
 * Writes a small skeleton from a sketch, loads it as the game would, and checks its bones, its
 * animations and how it looks on the screen. show does the common part: it paints the page, writes
 * the files into the stage's folder and puts the skeleton into a scene.
 */
#include "local/art/Skeletons.h"
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr Color RED{255, 0, 0}, BLUE{0, 0, 255};

// A page of one picture, 100 x 80: its left half is red, its right half blue.
Skeleton* show(const SceneStage& stage, SkeletonSketch sketch)
{
    Image page(100, 80);
    // A pixel takes four bytes, and i % 100 is its column: pixel 149 lies in column 49 and is red,
    // pixel 150 is blue. Copying four bytes from r on needs the four parts of a Color to lie next
    // to each other.
    for (size_t i = 0; i < page.pixels.size() / 4; ++i)
        std::copy_n(i % 100 < 50 ? &RED.r : &BLUE.r, 4, &page.pixels[i * 4]);
    page.savePng(stage.folder() + "pet.png");
    sketch.parts = {{.name = "figure", .width = 100, .height = 80, .atY = 40}};
    EXPECT_TRUE(writeSkeleton(stage.folder(), "pet", sketch));

    Files::setSearchPaths({stage.folder()});
    Skeleton* skeleton = Skeleton::create("pet.json", "pet.atlas");
    Director::replaceScene(Scene::create(skeleton));
    return skeleton;
}
}

TEST(Skeletons, ACreatureCanFight)
{
    SceneStage stage;
    Skeleton* skeleton = show(stage, {.kind = SkeletonSketch::CREATURE});
    EXPECT_EQ(Log::lines().size(), 0u);
    EXPECT_EQ(skeleton->dataSize(), (Size{100, 80}));
    EXPECT_EQ(skeleton->bonePlace("body"), (Vec2{0, 40}));
    EXPECT_EQ(skeleton->bonePlace("head"), (Vec2{64, 64})); // how high it lies, whichever of the two is read
    EXPECT_NEAR(skeleton->boneNow("head")->x, 0, 0.01f);
    EXPECT_NEAR(skeleton->boneNow("head")->y, 64, 0.01f);

    std::string told;
    // Both listeners write into one text, so the check also covers the order of events and ends.
    // They have to be there before the first animation is queued.
    skeleton->onEvent({skeleton, [&](const std::string&, const std::string& event) { told += event + " "; }});
    skeleton->onEnd({skeleton, [&](const std::string& animation) { told += animation + "; "; }});
    for (const char* animation : {"attack", "spell", "sm", "die", "win", "load"})
        skeleton->queue(animation);
    stage.wait(6);
    EXPECT_EQ(told, "go atkframe back attack; go atkframe atkframe atkframe back spell; sm; die; win; load; ");
}

TEST(Skeletons, AMirroredButtonShowsRightWhenItIsMirroredAgain)
{
    SceneStage stage(SceneStage::DRAWN);
    Skeleton* skeleton = show(stage, {.kind = SkeletonSketch::BUTTON, .mirrored = true});
    EXPECT_TRUE(skeleton->hasAnimation("button1"));
    // The figure is 100 wide around its own middle, so here it covers 50 to 150. Its mirrored
    // sketch and the scale of -1 cancel each other, and red is on the left again. Rows count from
    // the top: height - 85 lies just above the 80 high figure.
    skeleton->setPosition({100, 0});
    skeleton->setScale(-1, 1);
    const Image picture = stage.picture();
    EXPECT_EQ(picture.at(60, picture.height - 10), RED);
    EXPECT_EQ(picture.at(140, picture.height - 10), BLUE);
    EXPECT_EQ(picture.at(100, picture.height - 85), BLACK);
}
