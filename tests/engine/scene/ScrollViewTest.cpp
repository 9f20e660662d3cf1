/*
 * Checks how a scroll view limits, moves and reports its offset, shares touches with buttons and
 * the screen behind, lays out rows and columns, and clips what it draws. The offset is the place
 * of the content's lower left corner in the view: content 500 high in a view of 100 runs from
 * -400, its top, to 0, its bottom. Most tests use list(), which puts a view of 200 by 100 at
 * CORNER, and give touches relative to that corner. Stacked rows hang from the top, so expected
 * places are counted from there.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

namespace
{
constexpr Size VIEW{200, 100};
constexpr Vec2 CORNER{300, 200};

class ScrollViewTest : public testing::Test
{
protected:
    // Each call adds another view at the same place, over those made before.
    ScrollView* list(Size content, bool bounces = false, Scroll direction = Scroll::VERTICAL)
    {
        auto* view = screen->add(ScrollView::create(VIEW, direction), {.at = CORNER});
        view->setContentSize(content);
        view->setBounces(bounces);
        return view;
    }
    // Places are given from the corner of the view; the start is used for both of the other points
    // of the touch.
    static Touch at(Vec2 place, Vec2 start) { return {CORNER + place, CORNER + start, CORNER + start}; }

    SceneStage stage;
    Node* screen = stage.show(Layer::create());
};

TEST_F(ScrollViewTest, HoldsTheOffsetUnlessItBounces)
{
    const struct
    {
        Size content;
        bool bounces;
        float lowered;
        Vec2 asked, got;
    } CASES[] = {
        {{200, 300}, false, 0, {7, -500}, {0, -200}}, {{200, 300}, false, 0, {0, 50}, {0, 0}},
        {{200, 300}, false, 60, {0, 50}, {0, -60}},   {{200, 300}, true, 0, {0, 50}, {0, 50}},
        {{150, 60}, false, 0, {7, 40}, {7, 40}}, // smaller than the view
    };
    for (const auto& [content, bounces, lowered, asked, got] : CASES)
    {
        ScrollView* view = list(content, bounces);
        int scrolled = 0;
        view->onScroll({view, [&] { ++scrolled; }});
        // In two halves, because the amounts have to add up.
        view->lowerMaxOffset(lowered / 2);
        view->lowerMaxOffset(lowered / 2);
        view->setOffset(asked);
        // The same offset again is no scrolling, nor is ending up at zero, where the view began;
        // the count below relies on both.
        view->setOffset(asked);
        EXPECT_EQ(view->offset(), got) << asked.x << ", " << asked.y;
        EXPECT_EQ(scrolled, got == Vec2{} ? 0 : 1);
    }
}

TEST_F(ScrollViewTest, GoesToAnOffsetOverTime)
{
    ScrollView* view = list({200, 500});
    // The target is held to 100 - 500 = -400 before the way is divided by time, hence -200 at half
    // time and not -400.
    view->setOffset({0, -900}, 1);
    stage.wait(0.5f);
    EXPECT_NEAR(view->offset().y, -200, 0.01f);
    stage.wait(0.5f);
    EXPECT_EQ(view->offset().y, -400);
}

TEST_F(ScrollViewTest, AButtonInItLetsGoOnceItScrolls)
{
    int pressed = 0, heard = 0;
    // The count is above zero and so means yes: the screen takes the touches that get through to
    // it.
    screen->onTouch({.began = [&](const Touch&) { return ++heard; }});
    ScrollView* view = list({200, 500});
    Menu* menu = view->container()->add(Menu::create());
    menu->add(MenuItem::create(Node::create({100, 400}), {menu, [&] { ++pressed; }}), {.at = {50, 200}});

    stage.drag(CORNER + Vec2{50, 50}, CORNER + Vec2{50, 30});
    EXPECT_EQ(pressed, 1) << "20 points are a tap";
    EXPECT_EQ(view->offset().y, 0);
    stage.tap(CORNER + Vec2{50, 150}); // the button goes on there, but out of view
    EXPECT_EQ(pressed, 1);
    EXPECT_EQ(heard, 1);

    // Of the 70 points the first 20 decide that it is a drag, and the list moves by the other 50.
    stage.drag(CORNER + Vec2{50, 80}, CORNER + Vec2{50, 10});
    EXPECT_EQ(view->offset().y, -50);
    EXPECT_EQ(pressed, 1);
    stage.tap(CORNER + Vec2{150, 50}); // beside the button
    EXPECT_EQ(heard, 2) << "the screen behind gets the touch too";

    view->setOwnTouch(false);
    stage.drag(CORNER + Vec2{150, 80}, CORNER + Vec2{150, 10});
    EXPECT_EQ(view->offset().y, -50);
}

TEST_F(ScrollViewTest, IsFedByHand)
{
    ScrollView* view = list({200, 500});
    view->setOwnTouch(false);
    // Without a touch that began, moving and ending do nothing. The same goes for one refused for
    // starting at 101, above a view 100 high.
    view->touchMoved(at({50, 0}, {50, 90}));
    view->touchEnded(at({50, 0}, {50, 90}));
    EXPECT_FALSE(view->touchBegan(at({50, 101}, {50, 101})));
    view->touchMoved(at({50, 0}, {50, 101}));
    EXPECT_EQ(view->offset().y, 0);

    EXPECT_TRUE(view->touchBegan(at({50, 90}, {50, 90})));
    // Goes 49 sideways as well, which a vertical list ignores. Downwards it is 90, less the 20 for
    // a tap, so clearly beyond 60.
    view->touchMoved(at({99, 0}, {50, 90}));
    EXPECT_TRUE(view->dragging());
    EXPECT_LT(view->offset().y, -60);
    EXPECT_EQ(view->offset().x, 0);

    ScrollView* small = list({150, 60}, true, Scroll::BOTH);
    EXPECT_TRUE(small->touchBegan(at({50, 90}, {50, 90})));
    small->touchMoved(at({99, 0}, {50, 90}));
    EXPECT_EQ(small->offset(), Vec2(0, 0)) << "a finger never moves smaller content";
}

TEST_F(ScrollViewTest, CoastsUntilAFingerComesDownOrTheBoundsHoldIt)
{
    // Moves in three steps with a tick after each, so that time passes between them and the view
    // can tell a speed when the finger lifts.
    const auto flick = [&](float y) {
        Director::touchDown(CORNER + Vec2{50, 50});
        for (int i = 1; i <= 3; ++i)
        {
            Director::touchMove(CORNER + Vec2{50, 50 + y * i / 3});
            stage.tick();
        }
        Director::touchUp(CORNER + Vec2{50, 50 + y});
    };
    ScrollView* view = list({200, 5000});
    flick(-90);
    const float left = view->offset().y;
    stage.tick(3);
    const float coasted = view->offset().y;
    EXPECT_LT(coasted, left - 30);
    // Holding the finger still for a second shows that the touch itself ended the coasting.
    Director::touchDown(CORNER + Vec2{50, 50});
    stage.wait(1);
    EXPECT_EQ(view->offset().y, coasted);
    Director::touchUp(CORNER + Vec2{50, 50});

    // Ten points from the upper end: the flick of 90 is held at 0 and no coasting is left over.
    view->setOffset({0, -10});
    flick(90);
    EXPECT_EQ(view->offset().y, 0);
    stage.tick(3);
    EXPECT_EQ(view->offset().y, 0);

    view->setBounces(true);
    flick(90);
    EXPECT_GT(view->offset().y, 50);
    stage.wait(3);
    EXPECT_EQ(view->offset().y, 0);

    // Removes the view at its first movement; the moves, ticks and lifting that follow in the
    // flick have to do without it.
    view->onScroll({screen, [&] { view->removeFromParent(); }});
    flick(-90);
    EXPECT_EQ(screen->childCount(), 0);
}

TEST_F(ScrollViewTest, StacksRowsFromTheTop)
{
    ScrollView* view = list({});
    const Ref<Node> high = Node::create({150, 60});
    Node* low = Layer::create();
    low->setSize({100, 20});
    high->setAnchor(TOP_RIGHT);
    high->setScale(0); // it will pop in
    // The null is left out and takes no gap. The height is 5 + 60 + 5 + 20 + 5 = 95, in which the
    // scale of 0 has no part. The 5 points missing to the view's 100 stay free below, so `low`
    // stands at 5 + 5 = 10.
    view->stack({high, nullptr, low}, 5);
    high->setScale(1);
    EXPECT_EQ(view->contentSize(), Size(200, 95));
    EXPECT_EQ(high->toWorld({0, 0}), CORNER + Vec2(25, 35));
    EXPECT_EQ(low->toWorld({0, 0}), CORNER + Vec2(50, 10));
    EXPECT_EQ(view->rowAt(at({60, 20}, {})), low);
    // 32 lies in the gap between the rows, from 30 to 35.
    EXPECT_EQ(view->rowAt(at({60, 32}, {})), nullptr);

    // The same row again, among others, goes on with what it does.
    high->run(delay(9));
    // Without a gap the content is 70 + 60 = 130 high. Hung from the top it starts at -30, which
    // puts `high` at 40. A row that stays must not be taken out and added again, or its action
    // would be lost.
    view->stack({high, Node::create({200, 70})});
    EXPECT_EQ(high->actionCount(), 1);
    EXPECT_EQ(view->container()->childCount(), 2);
    EXPECT_EQ(high->toWorld({0, 0}), CORNER + Vec2(25, 40));
    EXPECT_EQ(view->rowAt(at({60, -1}, {})), nullptr) << "there is a row, but not in view";

    // The third value is the space at both ends, the second just the gap between rows: 60 + 10 +
    // 20 = 90.
    view->stack({high, low}, 10, 0);
    EXPECT_EQ(view->contentSize(), Size(200, 90)) << "nothing above the first row and below the last";
}

TEST_F(ScrollViewTest, StacksCellsInColumns)
{
    ScrollView* view = list({});
    std::vector<Node*> cells;
    for (const float height : {40, 60, 20, 30, 50})
        cells.push_back(Node::create({30, height}));
    // A line is as high as its tallest cell, here 60, 30 and 50, and the lower ones are centred in
    // it. Seen from the top, the first line spans 33 to 93, so its cell of 40 stands from 43 to
    // 83.
    view->stackInColumns(2, cells, 5, 7);
    EXPECT_EQ(view->contentSize(), Size(200, 7 + 60 + 5 + 30 + 5 + 50 + 7));
    EXPECT_EQ(view->rowAt(at({50, 70}, {})), cells[0]) << "as high as its neighbour's middle";
    EXPECT_EQ(view->rowAt(at({150, 92}, {})), cells[1]);
    EXPECT_EQ(view->rowAt(at({150, 15}, {})), cells[3]);
    // Offset zero shows the bottom, where the last line has one cell and its right half is empty.
    view->setOffset({});
    EXPECT_EQ(view->rowAt(at({50, 10}, {})), cells[4]);
    EXPECT_EQ(view->rowAt(at({150, 30}, {})), nullptr);
}

TEST_F(ScrollViewTest, AHeadingHasALineToItself)
{
    ScrollView* view = list({});
    Node* heading = Node::create({200, 10});
    std::vector<Node*> cells{Node::create({30, 30}), heading, Node::create({30, 30}), Node::create({30, 30})};
    // As wide as the view, the heading ends the line begun by the first cell: 30 + 10 + 30 = 70
    // high. Columns are 100 wide, so a cell of 30 in the second stands at 100 + 35.
    view->stackInColumns(2, cells, 0, 0);
    EXPECT_EQ(view->contentSize().height, 70);
    EXPECT_EQ(heading->position(), Vec2(0, 30));
    EXPECT_EQ(cells[3]->position(), Vec2(135, 0));
}

TEST_F(ScrollViewTest, TellsWhichPartOfARowWasTapped)
{
    constexpr int BEHIND = 1, IN_FRONT = 2, HIDDEN = 3;
    ScrollView* view = list({});
    Node* row = Node::create({200, 50});
    row->add(Node::create({100, 50}), {.tag = BEHIND});
    row->add(Node::create({50, 50}), {.tag = IN_FRONT});
    row->add(Node::create({200, 50}), {.tag = HIDDEN, .visible = false});
    // Lies over the whole row but has no tag, so the parts beneath it are still found; the hidden
    // one is passed over too.
    row->add(Node::create({200, 50})); // decoration
    view->stack({row, Node::create({200, 50})});
    // In the container but not stacked, so it must not be taken for a row.
    view->container()->add(Node::create({200, 100}), {.z = -1}); // marks the chosen one

    const auto tapped = [&](float x, float y) { return view->tapped(at({x, y}, {x, y})); };
    EXPECT_EQ(tapped(20, 60).part, IN_FRONT);
    EXPECT_EQ(tapped(70, 60).part, BEHIND);
    EXPECT_EQ(tapped(150, 60).part, NO_TAG);
    EXPECT_EQ(tapped(150, 60).row, row);
    EXPECT_NE(tapped(150, 20).row, row);
    // 35 points from start to end is too far for a tap. The next touch moves just 10 but starts
    // outside.
    EXPECT_EQ(view->tapped(at({20, 60}, {20, 95})).row, nullptr) << "that was a drag";
    EXPECT_EQ(view->tapped(at({5, 60}, {-5, 60})).row, nullptr) << "that began beside the list";
}

TEST_F(ScrollViewTest, RevealsARowAndMarksWhereThereIsMore)
{
    // Ten rows of 50 make 500. Without room the row is centred: row 5 spans 200 to 250 from the
    // bottom, so 50 - 225 = -175. With room 10 its leading edge stands 10 inside the view, at
    // -160. Rows near an end are held by the bounds, as row 9 at 0.
    const struct
    {
        Scroll direction;
        int row;
        std::optional<float> room;
        Vec2 offset;
        bool before, after;
    } CASES[] = {
        {Scroll::VERTICAL, 0, {}, {0, -400}, false, true},  {Scroll::VERTICAL, 5, {}, {0, -175}, true, true},
        {Scroll::VERTICAL, 5, 10, {0, -160}, true, true},   {Scroll::VERTICAL, 9, {}, {0, 0}, true, false},
        {Scroll::HORIZONTAL, 0, {}, {0, 0}, false, true},   {Scroll::HORIZONTAL, 5, {}, {-175, 0}, true, true},
        {Scroll::HORIZONTAL, 5, 10, {-240, 0}, true, true}, {Scroll::HORIZONTAL, 9, {}, {-300, 0}, true, false},
    };
    for (const auto& [direction, row, room, offset, before, after] : CASES)
    {
        ScrollView* view = list({}, false, direction);
        Node* marks[] = {screen->add(Node::create()), screen->add(Node::create())};
        view->setEndMarks(marks[0], marks[1]);
        std::vector<Node*> rows;
        for (int i = 0; i < 10; ++i)
            rows.push_back(Node::create({50, 50}));
        view->stack(rows);
        view->reveal(rows[row], room);
        EXPECT_EQ(view->offset(), offset) << row;
        EXPECT_EQ(marks[0]->visible(), before) << row;
        EXPECT_EQ(marks[1]->visible(), after) << row;

        // One row of 50 hangs from the top of the view, which is an offset of 50; sideways it
        // starts at 0.
        const Vec2 short_ = direction == Scroll::VERTICAL ? Vec2{0, 50} : Vec2{};
        view->stack({rows[0]});
        view->reveal(rows[0], 30);
        EXPECT_EQ(view->offset(), short_) << "a short list stays where it hangs";
        EXPECT_FALSE(marks[0]->visible() || marks[1]->visible());
    }
}

TEST_F(ScrollViewTest, StaysWhereThePlayerIsWhenItIsRefilled)
{
    ScrollView* view = list({});
    const auto fill = [view](int count) {
        std::vector<Node*> rows;
        for (int i = 0; i < count; ++i)
            rows.push_back(Node::create({200, 50}));
        view->stack(rows);
    };
    fill(10);
    // 150 below the top. Refilling keeps this distance: 8 rows allow -300, and -300 + 150 = -150.
    // With 4 rows it would be 50 and is held at 0, and a single row hangs from the top at 50.
    view->setOffset(view->minOffset() + Vec2{0, 150});
    const struct
    {
        int rows;
        float offset;
    } CASES[] = {{8, -150}, {4, 0}, {1, 50}};
    for (const auto& [rows, offset] : CASES)
    {
        view->refill([&] { fill(rows); });
        EXPECT_EQ(view->offset().y, offset) << rows;
    }
}

TEST(ScrollView, ShowsNothingOutsideItsWindow)
{
    SceneStage stage(SceneStage::DRAWN);
    ScrollView* view = stage.show(ScrollView::create(VIEW));
    view->setPosition(CORNER);
    // Reaches beyond the window on all four sides, so any white outside it would be a failure to
    // clip.
    view->container()->add(ColorLayer::create(WHITE, {900, 900}), {.at = {-200, -200}});
    const Image picture = stage.picture();
    // Rows of the picture count from the top and the last of its 640 is 639, hence the
    // subtraction.
    const auto shown = [&](float x, float y) { return picture.at(int(CORNER.x + x), int(639 - CORNER.y - y)).r; };
    EXPECT_EQ(shown(0, 0), 255);
    EXPECT_EQ(shown(199, 99), 255);
    EXPECT_EQ(shown(-1, 50), 0);
    EXPECT_EQ(shown(50, 100), 0);
}

TEST(ScrollView, LeavesOutRowsFarFromItsWindow)
{
    struct Row : Node
    {
        explicit Row(int& drawn) : drawn(drawn) {}
        void draw(Canvas&) override { ++drawn; }
        int& drawn;
    };
    SceneStage stage(SceneStage::DRAWN);
    ScrollView* view = stage.show(ScrollView::create(VIEW));
    int drawn = 0;
    std::vector<Node*> rows;
    for (int i = 0; i < 1000; ++i)
        rows.push_back(make<Row>(drawn));
    for (Node* row : rows)
        row->setSize({VIEW.width, 50});
    view->stack(rows);
    stage.picture();
    // Two rows of 50 fill the view; the upper limit leaves space for a few neighbours but not for
    // the thousand.
    EXPECT_GE(drawn, 2);
    EXPECT_LE(drawn, 8);

    // Has no extent of its own to be judged by, so what it holds must still be drawn. Row 600 of
    // the picture is 39 above the lower edge and so inside the view.
    Node* withoutSize = view->container()->add(Node::create());
    withoutSize->add(ColorLayer::create(WHITE, view->contentSize()));
    EXPECT_EQ(stage.picture().at(50, 600).r, 255);
}
}
