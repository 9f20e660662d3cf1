/*
 * Checks which pixels of a blue ground come through clippers and scroll views, by comparing small
 * areas of the drawn picture with rows of letters. The tests cover several masks on one clipper,
 * inverting, the alpha threshold, nesting and rotation.
 */
#include "Drawing.h"

// A blue ground that is seen through clips of all kinds.
class Clips : public Drawing
{
protected:
    // Larger than the areas looked at, so that a missing B is due to a clip and not to the
    // ground's own edge.
    static Node* ground() { return ColorLayer::create({0, 0, 255}, {100, 100}); }
    static Node* mask(Size size) { return ColorLayer::create(WHITE, size); }
};

TEST_F(Clips, ShowWhereTheMasksAreOrWhereTheyAreNot)
{
    Clipper* clipper = show()->add(Clipper::create(mask({2, 2})));
    clipper->add(ground());
    clipper->addMask(mask({2, 2}), {.at = {1, 1}}); // overlaps the other one
    EXPECT_EQ(seen({0, 0}, 4, 3), (Rows{".BB.", "BBB.", "BB.."}));
    clipper->setInverted(true);
    // The pixel at (1, 1) lies under both masks and still counts as covered once; it doesn't flip
    // back.
    EXPECT_EQ(seen({0, 0}, 4, 3), (Rows{"B..B", "...B", "..BB"}));

    clipper->masks()->run(moveBy(0, {1, 0}));
    stage.tick();
    EXPECT_EQ(seen({0, 0}, 4, 3), (Rows{"BB..", "B...", "B..B"}));
}

TEST_F(Clips, CountAMaskOnlyAboveItsThreshold)
{
    paint("dot.png", {".R."});
    Sprite* dot = Sprite::create("dot.png");
    Clipper* clipper = show()->add(Clipper::create());
    clipper->add(ground());
    clipper->addMask(dot, {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    EXPECT_EQ(seen({0, 0}, 3, 1), Rows{".B."});
    dot->setOpacity(100);
    EXPECT_EQ(seen({0, 0}, 3, 1), Rows{".B."});
    // An opacity of 100 is about 0.39, which passed the threshold set before but is below 0.5.
    clipper->setAlphaThreshold(0.5f);
    EXPECT_EQ(seen({0, 0}, 3, 1), Rows{"..."});
}

TEST_F(Clips, HoldInsideOneAnotherAndInScrollViews)
{
    Node* root = show();
    ScrollView* view = root->add(ScrollView::create({4, 3}), {.at = {1, 0}});
    Clipper* outer = Clipper::create(mask({3, 9}));
    Clipper* inner = Clipper::create(mask({1, 1}));
    view->container()->add(outer, {.at = {2, 0}}); // columns 3 to 5, of which the view shows 3 and 4
    outer->add(inner)->add(ground(), {.at = {-9, 0}});
    inner->setInverted(true);
    // Inverted, this mask is a hole. It lies at column 1 + 2 + 1 = 4 and row 1, hence the single B
    // in the second row from below.
    inner->masks()->setPosition({1, 1});
    root->add(ColorLayer::create({255, 0, 0}, {9, 1}), {.at = {0, 3}}); // clipped no more
    EXPECT_EQ(seen({0, 0}, 7, 4), (Rows{"RRRRRRR", "...BB..", "...B...", "...BB.."}));
}

TEST_F(Clips, TurnWithTheirNode)
{
    ScrollView* view = show()->add(ScrollView::create({40, 40}), {.at = {45, 17}});
    view->container()->add(ground(), {.at = {-30, -30}});
    // The view turns about its lower left corner (45, 17) into a diamond whose middle is near y =
    // 45. Sampled every 10 pixels, its rows have 1, 3, 5, 3 and 1 letters; an upright clip
    // rectangle would give rows of equal length.
    view->setRotation(-45);
    EXPECT_EQ(seen({0, 20}, 9, 5, 10), (Rows{"....B....", //
                                             "...BBB...", //
                                             "..BBBBB..", //
                                             "...BBB...", //
                                             "....B...."}));
}
