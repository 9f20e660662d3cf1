/*
 * Draws small trees of coloured boxes and sprites and reads back single rows of pixels. A letter
 * tells which node lies on top at that place, or how opacity, greyness and mirroring changed it.
 * Most tests alter one property at a time and look again, so later expectations build on the
 * earlier settings. The last one counts draw calls instead.
 */
#include "Drawing.h"

// What the walk over a scene makes of its nodes: order, opacity, greyness, mirroring.
class DrawnScene : public Drawing
{
protected:
    static ColorLayer* box(Color color, Size size = {1, 1}) { return ColorLayer::create(color, size); }

    static constexpr Color RED{255, 0, 0}, GREEN{0, 255, 0}, BLUE{0, 0, 255};
};

TEST_F(DrawnScene, LiesInTheOrderOfZAndGlobalZ)
{
    Node* root = show();
    Node* red = root->add(box(RED, {6, 1}));
    Node* behind = red->add(box(GREEN, {7, 1}), {.z = -1}); // looks out from under its parent
    red->add(box(BLUE), {.at = {1, 0}});
    root->add(box(WHITE, {3, 1}), {.at = {3, 0}});
    EXPECT_EQ(seen({0, 0}, 7, 1), Rows{"RBRWWWG"});

    red->setZ(1);
    EXPECT_EQ(seen({0, 0}, 7, 1), Rows{"RBRRRRG"});

    root->add(box(WHITE, {2, 1}), {.z = 9})->setGlobalZ(1);
    // Its children go along: blue stays on top of red, and the white box with global z 1 is
    // covered.
    red->setGlobalZ(2); // with what lies under it
    EXPECT_EQ(seen({0, 0}, 7, 1), Rows{"RBRRRRG"});
    behind->setGlobalZ(3);
    EXPECT_EQ(seen({0, 0}, 7, 1), Rows{"GGGGGGG"});
    // Zero means no place of its own, so green goes back under its parent. Otherwise it would lie
    // above red, now at -1, and column 2 would show G.
    behind->setGlobalZ(0);
    red->setGlobalZ(-1);
    EXPECT_EQ(seen({0, 0}, 7, 1), Rows{"WWRWWWG"});
}

TEST_F(DrawnScene, PassesOpacityOnlyWhereAskedAndGreynessNever)
{
    paint("colors.png", {"RGB"});
    Node* root = show();
    Node* parent = root->add(Sprite::create("colors.png"), {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    parent->add(Sprite::create("colors.png"), {.at = {3, 0}, .anchor = BOTTOM_LEFT});

    // 255 at an opacity of 128 over black gives 128, which is seen as 1, 2 or 3.
    parent->setOpacity(128);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"123RGB"});
    parent->setPassesOpacity(true);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"123123"});
    parent->setOpacity(255);
    parent->setGray(true);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"rgbRGB"});
    parent->setGray(false);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"RGBRGB"});
}

TEST_F(DrawnScene, MirrorsAboutTheAnchorAndShowsNothingAtScaleZero)
{
    paint("colors.png", {"RGB"});
    Node* sprite = show()->add(Sprite::create("colors.png"), {.at = {3, 0}, .anchor = BOTTOM_LEFT});
    // The anchor is the left edge at x = 3, so the picture folds over to columns 0 to 2.
    sprite->setScale(-1, 1);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"BGR..."});
    sprite->setScale(0, 1);
    EXPECT_EQ(seen({0, 0}, 6, 1), Rows{"......"});
}

TEST_F(DrawnScene, TakesOneDrawCallForAllPicturesOfOneFile)
{
    paint("colors.png", {"RGB"});
    Node* root = show();
    // The cast gives both branches one type. Every third node is a box without a picture and every
    // second one is grey; neither may split the batch, so the second call is due to the number
    // alone.
    for (int i = 0; i < 20'000; ++i) // more than fit into one
        root->add(i % 3 ? static_cast<Node*>(Sprite::create("colors.png")) : box(RED), {.at = {9, 9}})->setGray(i % 2);
    stage.tick();
    EXPECT_EQ(Director::drawCalls(), 2);
}
