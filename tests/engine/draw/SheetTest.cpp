/*
 * Writes sprite sheets as plist files next to their painted pictures and checks what sprites made
 * from frame names show. A SpriteSheets object holds its sheets while it lives, so the tests keep
 * one in scope while they create sprites. Covered are trimmed and turned frames, clean edges when
 * scaled, shared holding, precedence over files, and reading again after the files changed.
 */
#include "Drawing.h"

namespace
{
class Sheets : public Drawing
{
protected:
    // A sheet with the frames' entries.
    void write(const std::string& plist, const std::string& frames, const std::string& picture) const
    {
        Files::write(stage.folder() + plist,
                     "<?xml version=\"1.0\"?><!DOCTYPE plist><plist><dict><key>frames</key><dict>" + frames +
                         "</dict><key>metadata</key><dict><key>textureFileName</key><string>" + picture +
                         "</string></dict></dict></plist>");
    }

    // One pixel of the top row.
    static std::string frame(const std::string& name, int x)
    {
        return formatText("<key>%s</key><dict><key>frame</key><string>{{%d,0},{1,1}}</string></dict>", name, x);
    }
};
}

TEST_F(Sheets, ShowFramesAsTheyWereBeforePacking)
{
    // Left: upright and trimmed by a column on the left and a row below. Right: turned clockwise.
    paint("all.png", {"RGWR", //
                      "BWRG", //
                      "..GB"});
    // The two entries use different key names for the same things, and both forms must be
    // understood. For the trimmed one, the middle of 3 x 3 is (1.5, 1.5); the offset moves it to
    // (2, 2), so its 2 x 2 pixels cover columns and rows 1 and 2, counted from below. For the
    // turned one, the size is that before turning: it takes up 2 x 3 pixels in the sheet.
    write("all.plist",
          "<key>trimmed</key><dict><key>frame</key><string>{{0,0},{2,2}}</string><key>offset</key><string>{0.5,0.5}</"
          "string>"
          "<key>rotated</key><false/><key>sourceSize</key><string>{3,3}</string></dict>"
          "<key>turned</key><dict><key>textureRect</key><string>{{2,0},{3,2}}</string><key>spriteOffset</key>"
          "<string>{0,0}</string><key>textureRotated</key><true/><key>spriteSourceSize</key><string>{3,2}</string></"
          "dict>",
          "all.png");
    const SpriteSheets sheets{"all.plist"};
    Node* root = show();
    root->add(Sprite::create("trimmed"), {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    root->add(Sprite::create("turned"), {.at = {4, 0}, .anchor = BOTTOM_LEFT});
    // The edges refer to the upright picture, so R and B stay at the sides although the sheet
    // holds them turned.
    root->add(NineSlice::create("turned", {5, 2}, {.left = 1, .right = 1}), {.at = {8, 0}, .anchor = BOTTOM_LEFT});

    EXPECT_EQ(seen({0, 0}, 13, 3), (Rows{".RG..........", //
                                         ".BW.RGB.RGGGB", //
                                         "....WRG.WRRRG"}));
}

TEST_F(Sheets, KeepNeighboursAndRimsOutOfScaledPictures)
{
    paint("all.png", {"GGGG", "GRRG", "GRRG", "GGGG"});
    paint("dot.png", {"...", ".R.", "..."});
    write("all.plist", "<key>red</key><dict><key>frame</key><string>{{1,1},{2,2}}</string></dict>", "all.png");
    const SpriteSheets sheets{"all.plist"};
    Node* root = show();
    // Scaled, it is 9.4 wide and reaches from 0.6 to 10, just around the area looked at. Smoothing
    // that reached over the frame's edge would mix in green there.
    root->add(Sprite::create("red"), {.at = {5.3f, 5.3f}, .scale = 4.7f});
    // Its transparent rim must not darken the red below.
    root->add(Sprite::create("dot.png"), {.at = {5.3f, 5.3f}, .scale = 2.3f}); // red on red: not to be seen
    EXPECT_EQ(seen({1, 1}, 9, 9), Rows(9, "RRRRRRRRR"));
}

TEST_F(Sheets, AreHeldByEachScreenAndOutlivedByTheirPictures)
{
    paint("all.png", {"RR"});
    write("all.plist", frame("red", 0), "all.png");
    Sprite* sprite;
    {
        SpriteSheets one{"all.plist"};
        {
            // Naming a sheet twice, and removing one that isn't held, must not upset the count:
            // when `other` goes, `one` still holds the sheet and "red" can be found below.
            SpriteSheets other{"all.plist", "all.plist"};
            other.remove("other.plist");
        }
        sprite = show()->add(Sprite::create("red"), {.at = {0, 0}, .anchor = BOTTOM_LEFT});
        // Nobody holds the sheet now, so the name is gone, yet the sprite goes on showing its
        // pixel.
        one.remove("all.plist");
        EXPECT_FALSE(SpriteSheets::hasFrame("red"));
    }
    stage.tick();
    EXPECT_EQ(seen({0, 0}, 2, 1), Rows{"R."});

    sprite->setPicture("red");
    SpriteSheets missing{"none.plist"};
    EXPECT_FALSE(sprite->found());
    EXPECT_EQ(sprite->size(), Size{});
    // These are the only lines, so removing the sheet that wasn't held is not reported.
    EXPECT_EQ(Log::lines(), (std::vector<std::string>{"No picture \"red\"", "No sheet \"none.plist\""}));
}

TEST_F(Sheets, ComeBeforeFilesOfTheSameName)
{
    paint("all.png", {"R"});
    paint("dot.png", {"B"});
    write("all.plist", frame("dot.png", 0), "all.png");
    const SpriteSheets sheets{"all.plist"};
    Node* root = show();
    root->add(Sprite::create("dot.png"), {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    // Passes over the frame and takes the blue file, two pixels wide because of the scale.
    Sprite* fromFile = root->add(Sprite::createFromFile("dot.png"), {.at = {1, 0}, .anchor = BOTTOM_LEFT, .scale = 2});
    EXPECT_EQ(seen({0, 0}, 4, 1), Rows{"RBB."});
    // By this way the name finds the frame first, so the sprite turns red.
    fromFile->setPicture("dot.png"); // and stays as large
    EXPECT_EQ(seen({0, 0}, 4, 1), Rows{"RRR."});
}

TEST_F(Sheets, AreReadAnewAfterAnUpdateWhoeverHoldsThem)
{
    const auto place = [](float x) { return Place{.at = {x, 0}, .anchor = BOTTOM_LEFT}; };
    paint("all.png", {"R"});
    write("all.plist", frame("old", 0), "all.png");
    const SpriteSheets sheets{"all.plist"};
    Node* root = show();
    root->add(Sprite::create("old"), place(0));

    paint("all.png", {"GB"});
    write("all.plist", frame("old", 0) + frame("new", 1), "all.png");
    // From here on names are looked up anew, although `sheets` still holds the sheet as first
    // read. The sprite made before keeps its red; "old" now means G and "new" B.
    Files::forgetLookups();
    root->add(Sprite::create("old"), place(1));
    root->add(Sprite::create("new"), place(2));
    EXPECT_EQ(seen({0, 0}, 3, 1), Rows{"RGB"});
}
