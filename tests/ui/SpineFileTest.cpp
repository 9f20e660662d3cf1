/*
 * Plays animations on skeleton figures and checks what they show afterwards, with the first test
 * writing its own picture and skeleton into the stage's folder.
 */
#include "ui/SpineFile.h"
#include "Stage.h"
#include "local/art/Skeletons.h"

#include <gtest/gtest.h>

TEST(SpineFile, RestsAgainAfterAnAnimation)
{
    Stage stage;
    Files::setSearchPaths({stage.folder()});
    Image(60, 80).savePng(stage.folder() + "fox.png");
    writeSkeleton(stage.folder(), "fox", {.parts = {{"figure", 0, 0, 60, 80, 0, 40}}});

    SpineFile* fox = stage.show(SpineFile::createSpine("fox", 1.5f));
    EXPECT_EQ(fox->getSpineSize().width, 216);
    EXPECT_GT(fox->getSpineSize().height, 0);

    fox->playSpineAnim("attack", false);
    // Long enough for the attack to end, after which the figure falls back to "load"; "die" below
    // stays.
    stage.wait(5);
    EXPECT_EQ(fox->skeleton()->playing(), "load");

    fox->playSpineAnim("die");
    stage.wait(5);
    EXPECT_EQ(fox->skeleton()->playing(), "die");
}

TEST(SpineFile, TellsAPetsLevelEvenWithoutItsPicture)
{
    Stage stage;
    stage.givePet("1000002", 23);
    // No files are written for this name, so playing and labelling must work without a skeleton.
    SpineFile* pet = stage.show(SpineFile::createSpine("missing"));
    pet->playSpineAnim("attack", true);
    pet->showPetInfo("1000002");
    stage.tick();
    EXPECT_TRUE(stage.shows("23级"));
}
