/*
 * Checks that a table asks its callbacks for rows as they come into view, hands old rows back to
 * be filled again, and takes a new row count on reload().
 */
#include "engine/scene/TableView.h"
#include "SceneStage.h"

#include <gtest/gtest.h>

TEST(TableView, MakesRowsOnDemandAndUsesThemAgain)
{
    SceneStage stage;
    int count = 1000, made = 0;
    std::string tapped;
    TableView* table = TableView::create(
        {200, 100}, {
                        .count = [&] { return count; },
                        .size =
                            [](int index) {
                                return Size{200, index == 0 ? 60.f : 30.f};
                            },
                        .make =
                            [&](int index, Node* old) {
                                // Without an old row, or with one of another kind, this is null,
                                // so the counter shows how many labels had to be built.
                                auto* label = dynamic_cast<Label*>(old);
                                if (!label)
                                    label = Label::create(), ++made;
                                label->setText("row " + std::to_string(index));
                                return label;
                            },
                        .tapped = [&](int index, Node* row) { tapped += std::to_string(index) + (row ? " " : "?"); },
                    });
    stage.show(table);
    EXPECT_TRUE(stage.shows("row 0") && stage.shows("row 1") && stage.shows("row 2"));
    EXPECT_FALSE(stage.shows("row 3"));
    stage.tap("row 1");

    // 200 steps of 17 make 3400. Row 113 starts at 60 + 112 * 30 = 3420, within the window of 100.
    // Such a window touches at most five rows of 30, so six labels have to do for the whole way.
    for (int i = 0; i < 200; ++i)
        table->setOffset(table->offset() + Vec2{0, 17});
    EXPECT_TRUE(stage.shows("row 113"));
    EXPECT_LE(made, 6);
    EXPECT_EQ(table->row(0), nullptr);
    stage.tap("row 113");
    stage.drag({100, 80}, {100, 20});
    EXPECT_EQ(tapped, "1 113 ");

    count = 1;
    table->reload();
    EXPECT_EQ(stage.texts(), "\n  row 0");
    // The row is 60 high and hangs from the top of a window of 100, so its middle is at 70,
    // although the table had been scrolled far down.
    EXPECT_EQ(table->row(0)->box().y + table->row(0)->height() / 2 + table->offset().y, 70);
    count = 0;
    table->reload();
    EXPECT_EQ(table->container()->childCount(), 0);
}
