/*
 * Checks small parts that screens are built from: clocks, meters, shelves, carrying with a finger
 * and effects. The clocks work from the server's time, which the fixture sets to a fixed date so
 * that the seconds can be foretold. Callbacks are given together with the screen, and the tests
 * count them to see that each end is told once.
 */
#include "Stage.h"
#include "player/GlobalSchedule.h"
#include "ui/Carry.h"
#include "ui/CountDown.h"
#include "ui/DayClock.h"
#include "ui/Effects.h"
#include "ui/Meter.h"
#include "ui/Shelf.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
class Parts : public testing::Test
{
protected:
    Parts()
    {
        GlobalSchedule::start();
        GlobalSchedule::setServerTime(SceneStage::DATE);
    }

    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
};
}

TEST_F(Parts, ACountDownFollowsTheServersClock)
{
    int ended = 0;
    const CountDown::Look look{.wording = [](int seconds) { return "in " + IntToStr(seconds); }, .over = "now"};
    const Label* label = screen->add(CountDown::create(momentIn(90), look, {screen, [&] { ++ended; }}));
    EXPECT_EQ(label->text(), "in 90");
    stage.wait(1.5f);
    // 88.5 seconds are left and 89 are shown: the count rounds up, so "in 1" still stands half a
    // second before the end.
    EXPECT_EQ(label->text(), "in 89");
    // Only the server's clock jumps here. A label that added up its own frames would still say 89.
    GlobalSchedule::setServerTime(SceneStage::DATE + 89'500); // the game was in the background
    stage.tick();
    EXPECT_EQ(label->text(), "in 1");
    stage.wait(1);
    EXPECT_EQ(label->text(), "now");
    EXPECT_EQ(ended, 1);

    // A moment already past shows its end without calling back. Otherwise a screen that builds
    // itself anew in the callback would start the next call with each new label.
    screen->add(CountDown::create(momentIn(0), look, {screen, [&] { ++ended; }}));
    stage.wait(1);
    EXPECT_EQ(ended, 1) << "a screen that is built anew in the end would be so for ever";
}

TEST_F(Parts, ADayClockCountsTheDaysDown)
{
    DayClock* clock = screen->add(DayClock::create({}));
    EXPECT_FALSE(clock->isOver());
    // One day and one second are split into the child named "1" and the time 00:00:01.
    clock->start(momentIn(86'400 + 1));
    EXPECT_TRUE(stage.shows("00:00:01"));
    EXPECT_TRUE(clock->child("1"));
    stage.wait(2.1f);
    // The last digit is left open, as about 86,398.9 seconds remain and either neighbour will do.
    EXPECT_TRUE(stage.shows("23:59:5"));
    EXPECT_TRUE(clock->child("0"));
    clock->start(momentIn(1));
    stage.wait(1.1f);
    EXPECT_TRUE(clock->isOver());
    EXPECT_TRUE(stage.shows(lang("tsxt020")));
}

TEST_F(Parts, AMeterShowsHowFarSomethingHasCome)
{
    Meter* meter = screen->add(Meter::create({}));
    meter->show(120, 150);
    EXPECT_TRUE(stage.shows("120/150"));
    // 99.9% is rounded down, so 100% is kept for what is complete.
    meter->showPercent(999, 1000);
    EXPECT_TRUE(stage.showsWhole("99%")) << "not yet all of it";
    // A total of 0 must give 0% and no division. The whole text is compared, since "0%" is also
    // part of "100%".
    meter->showPercent(1, 0);
    EXPECT_TRUE(stage.showsWhole("0%"));
}

TEST_F(Parts, AShelfHasTwoRows)
{
    ScrollView* shelf = screen->add(ScrollView::create({200, 100}, Scroll::HORIZONTAL));
    const struct
    {
        int cells, upper;
    } CASES[] = {{1, 1}, {4, 1}, {6, 3}, {7, 3}, {10, 5}};
    for (const auto& [count, upper] : CASES)
    {
        std::vector<Node*> cells;
        for (int i = 0; i < count; ++i)
            cells.push_back(Node::create({50, 40}));
        fillShelf(shelf, cells, 10);
        stage.wait(2);
        // The shelf is 100 high and a cell 40, so the upper row starts at 60.
        EXPECT_EQ(std::ranges::count_if(cells, [](Node* cell) { return cell->box().y == 60; }), upper) << count;
        const float longer = float(std::max(upper, count - upper));
        // Each cell takes 50 and a gap of 10, with no gap after the last. Seven cells have four in
        // the longer row: 4 * 60 - 10 = 230.
        EXPECT_EQ(shelf->contentSize().width, longer * 60 - 10) << "the last of " << count << " is out of reach";
    }
    fillShelf(shelf, {}, 10);
    EXPECT_EQ(shelf->container()->childCount(), 0);
}

TEST_F(Parts, WhatIsCarriedLandsOrGoesBack)
{
    Node* pet = screen->add(Node::create({50, 50}), {.at = {100, 100}, .z = 2});
    bool accepts = false;
    std::string heard;
    // The first function picks what is carried, the second decides when the finger lifts, and the
    // third hears each step, with no node at the end.
    carryWithFinger(
        screen, [&](const Touch& touch) { return pet->contains(touch) ? pet : nullptr; },
        [&](Node*, const Touch&) { return accepts; },
        [&](Node* carried, const Touch&) { heard += carried ? "over " : "done "; });

    stage.drag({120, 120}, {320, 220}, 1);
    EXPECT_EQ(pet->position(), Vec2(100, 100));
    EXPECT_EQ(heard, "over done ");
    accepts = true;
    Director::touchDown({120, 120});
    Director::touchMove({320, 220});
    // The pet moves as far as the finger, 200 and 100, and does not jump with its corner under it.
    EXPECT_EQ(pet->position(), Vec2(300, 200));
    // A cancelled touch takes the pet back even though the place would accept it.
    Director::touchCancel();
    EXPECT_EQ(pet->position(), Vec2(100, 100));
    stage.drag({120, 120}, {320, 220});
    EXPECT_EQ(pet->position(), Vec2(300, 200));
    EXPECT_EQ(pet->z(), 2);

    screen->setEnableAllButtons(false);
    stage.drag({320, 220}, {120, 120});
    EXPECT_EQ(pet->position(), Vec2(300, 200));
}

TEST_F(Parts, AnEffectEndsByItself)
{
    int ended = 0;
    // There are no pictures of this name. The effect must still call back and remove itself, or
    // whoever waits for it would wait for ever.
    screen->add(playOnce("missing_", 0.05f, {screen, [&] { ++ended; }}));
    stage.wait(0.2f);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(screen->childCount(), 0);
}
