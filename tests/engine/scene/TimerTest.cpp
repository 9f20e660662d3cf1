/*
 * Lets timers run on a stage with 30 ticks a second and checks when, how often and in which order
 * they fire. A timer belongs to a node and has a name there: a new one of the same name replaces
 * it, and its time passes while the node is on stage.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

TEST(Timer, FiresOnTheTickNearestItsTime)
{
    struct Case
    {
        float seconds;
        std::vector<int> ticks; // at 30 a second
    };
    // Due times are counted from the start and not from the last call: 0.11 seconds are 3.3 ticks,
    // so the calls are due at 3.3, 6.6 and 9.9 and come on ticks 3, 7 and 10. An interval shorter
    // than a tick gives one call a tick.
    const Case cases[] = {
        {1.0f, {30, 60, 90}}, {0.1f, {3, 6, 9}}, {0.11f, {3, 7, 10}}, {0.04f, {1, 2, 4, 5}}, {0.001f, {1, 2, 3}},
    };
    for (const Case& c : cases)
    {
        SCOPED_TRACE(c.seconds);
        SceneStage stage;
        std::vector<int> fired;
        int tick = 0;
        stage.show(Node::create())->every(c.seconds, "t", [&](float) { fired.push_back(tick); });
        while (fired.size() < c.ticks.size() && tick < 100)
        {
            ++tick;
            stage.tick();
        }
        EXPECT_EQ(fired, c.ticks);
    }
}

TEST(Timer, DoesNotDriftOverAnHour)
{
    SceneStage stage;
    int seconds = 0;
    stage.show(Node::create())->every(1, "second", [&](float) { ++seconds; });
    // Three ticks short of the hour, so an error gathered over more than 100,000 ticks would show
    // as a call too many here or one missing below.
    stage.wait(3600 - 0.1f);
    EXPECT_EQ(seconds, 3599);
    stage.wait(0.1f);
    EXPECT_EQ(seconds, 3600);
    EXPECT_EQ(Clock::now(), SceneStage::DATE + 3600 * 1000);
}

TEST(Timer, IsNamedAndRunsInTheOrderOfItsStart)
{
    SceneStage stage;
    Node* node = stage.show(Node::create());
    std::string story;
    const auto note = [&](std::string what) { return [&story, what](float) { story += what; }; };
    node->everyFrame("a", note("a"));
    // The same name on another node is another timer and replaces nothing.
    node->add(Node::create())->everyFrame("a", note("b"));
    node->everyFrame("c", note("c"));
    node->everyFrame("a", note("A")); // in place of the first, and started last
    node->setVisible(false);
    stage.tick();
    EXPECT_EQ(story, "bcA");

    node->stopTimer("c");
    stage.tick();
    EXPECT_EQ(story, "bcAbA");
}

TEST(Timer, OnceMaySetItselfAgainAndStopOthers)
{
    SceneStage stage;
    Node* node = stage.show(Node::create());
    int calls = 0;
    std::function<void(float)> again = [&](float) {
        ++calls;
        node->stopTimer("other");
        // Starts a timer under the name of the one that is just being called. Even with no delay
        // it has to wait for the next tick, or this tick would not end.
        node->once(0, "again", again);
    };
    node->once(0, "again", again);
    // Due in the same tick but started later, so it is stopped before its turn; otherwise the
    // count would jump by 100.
    node->once(0, "other", [&](float) { calls += 100; });
    stage.tick(3);
    EXPECT_EQ(calls, 3);

    // Replaces the "again" that is still waiting. It is due on the fifteenth tick, and a second
    // call within the 30 ticks below would turn the sign back.
    node->once(0.5f, "again", [&](float seconds) {
        EXPECT_NEAR(seconds, 0.5f, 0.001f);
        calls = -calls;
    });
    stage.tick(14);
    EXPECT_EQ(calls, 3);
    stage.tick(30);
    EXPECT_EQ(calls, -3);
}

TEST(Timer, WaitsWhileItsNodeIsNotOnStage)
{
    SceneStage stage;
    int calls = 0;
    const Ref<Node> node = Node::create();
    node->once(1, "t", [&](float) { ++calls; });
    stage.tick(40);

    Node* screen = stage.show(Node::create());
    screen->add(node.get());
    stage.tick(20);
    // Unlike removeFromParent(), this keeps the timer and the time it has run: 20 ticks before and
    // 9 after make 29, one short of a second.
    node->detach();
    stage.tick(40);
    screen->add(node.get());
    stage.tick(9);
    EXPECT_EQ(calls, 0);
    stage.tick();
    EXPECT_EQ(calls, 1);

    node->everyFrame("u", [&](float) { ++calls; });
    node->removeFromParent(); // for good, so the timer ends
    screen->add(node.get());
    stage.tick();
    EXPECT_EQ(calls, 1);
}
