/*
 * Checks when Director changes scenes, in which order a tick hands out events, what a pause holds
 * back, how a game loop ends and how a design size maps to a window. Callbacks append letters to
 * one string, so a single comparison covers the order, the number and the absence of calls; a ?
 * marks a call that must not come. The end of a SceneStage also ends the scene, its timers and
 * queued work, so tests don't reach into each other.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <thread>

namespace
{
// Notes when it comes on stage, leaves it, and ends.
class Act : public Scene
{
public:
    Act(std::string& story, std::string name) : story(story), title(std::move(name)) {}
    ~Act() override { story += "~" + title; }

protected:
    void entered() override { story += "+" + title; }
    void left() override { story += "-" + title; }

private:
    std::string& story;
    std::string title;
};
}

TEST(Director, ChangesTheSceneWhenTheEventIsDealtWith)
{
    SceneStage stage;
    std::string story;
    Act* first = make<Act>(story, "a");
    Director::replaceScene(first);
    stage.tick();
    first->everyFrame("1", [&](float) {
        // b is replaced before it comes on stage, so it ends with ~b but has neither + nor -. The
        // callback still runs to its end, which is why ! comes before a leaves.
        Director::replaceScene(make<Act>(story, "b"));
        Director::replaceScene(make<Act>(story, "c"));
        story += "!";
    });
    first->everyFrame("2", [&](float) { story += "?"; });
    first->run({call(first, [&] { story += "?"; })});
    story.clear();
    stage.tick();
    EXPECT_EQ(story, "!-a~a+c~b");
}

TEST(Director, StartsTheFirstSceneAtOnceAndLeavesNothingBehind)
{
    // Declared outside the block because the scene still writes -a and ~a into it while the stage
    // is torn down.
    std::string story;
    {
        SceneStage stage;
        Act* scene = make<Act>(story, "a");
        Director::replaceScene(scene);
        EXPECT_EQ(Director::scene(), scene);
        scene->everyFrame("t", [&](float) { story += "?"; });
        Director::later([&] { story += "?"; });
        Director::touchDown({1, 1});
    }
    EXPECT_EQ(story, "+a-a~a");
    SceneStage stage;
    EXPECT_EQ(Director::scene(), nullptr);
    int touches = 0;
    stage.show(Node::create())->onTouch({.began = [&](const Touch&) { return ++touches; }});
    stage.tick();
    stage.tap(Vec2{1, 1});
    EXPECT_EQ(touches, 1);
    EXPECT_EQ(story, "+a-a~a");
}

TEST(Director, DeliversResultsBeforeTimersAndActionsEachAsAnEventOfItsOwn)
{
    SceneStage stage;
    std::string story;
    Node* node = stage.show(Node::create());
    node->run(forever(call(node, [&] { story += "a"; })));
    node->everyFrame("t", [&](float) { story += "t"; });
    // Queued from another thread and joined at once, so the r is certainly waiting when the story
    // is found empty: it takes a tick to run it.
    std::thread([&] { Director::later([&] { story += "r"; }); }).join();
    EXPECT_EQ(story, "");
    stage.tick();
    EXPECT_EQ(story, "rta");

    const Scene* seen = nullptr;
    Scene* next = Scene::create();
    Director::later([&] { Director::replaceScene(next); });
    // Finds the new scene although it runs in the same tick, since the change is made between the
    // two results and not after the tick.
    Director::later([&] { seen = Director::scene(); });
    stage.tick();
    EXPECT_EQ(seen, next);
    EXPECT_EQ(story, "rta");
}

TEST(Director, StandsStillWhilePaused)
{
    SceneStage stage;
    std::string story;
    float seconds = 0;
    Node* clock = Node::create();
    Director::tickOutsideScenes(clock);
    clock->everyFrame("t", [&](float passed) { story += "c", seconds = passed; });
    stage.show(Node::create())->everyFrame("t", [&](float) { story += "n"; });
    stage.show(Node::create());
    stage.tick();
    EXPECT_EQ(story, "c") << "whatever scene runs";

    Director::pause();
    Director::later([&] { story += "r"; });
    Director::tick(60);
    EXPECT_EQ(story, "c");
    Director::resume();
    Director::tick(60);
    EXPECT_EQ(story, "crc");
    // The first tick after the pause reaches timers as 1/30 s instead of 60, while the tick(2)
    // below is passed on whole.
    EXPECT_FLOAT_EQ(seconds, 1 / 30.f);
    Director::tick(2);
    EXPECT_FLOAT_EQ(seconds, 2);
    // The ticks of 60, 60 and 2 seconds make 122,000 ms, the paused one included; the other 33 fit
    // the 1/30 s tick before the pause.
    EXPECT_EQ(Clock::now(), SceneStage::DATE + 122'033) << "the time of day goes on";
}

TEST(Director, RunsTheGameUntilItQuits)
{
    struct Game : Application
    {
        void launched() override
        {
            Node* screen = Node::create();
            Director::replaceScene(Scene::create(screen));
            screen->everyFrame("t", [this](float seconds) {
                passed += seconds;
                if (++ticks == 3)
                    Director::quit();
            });
        }
        int ticks = 0;
        float passed = 0;
    };
    SceneStage stage;
    Director::setFrameInterval(0.02f);
    Game game;
    EXPECT_EQ(Director::runLoop(game), 0);
    EXPECT_EQ(game.ticks, 3);
    // Three ticks have two whole intervals of 0.02 s between them; nothing is asked of the time
    // before the first.
    EXPECT_GE(game.passed, 0.04f) << "one tick each interval";
}

TEST(Director, FitsTheDesignIntoTheWindow)
{
    struct Case
    {
        Size frame;
        Director::Fit fit;
        Size window;
    };
    // WIDTH keeps 1136 and takes the height from the frame: 768 * 1136 / 1024 = 852. HEIGHT keeps
    // 640 and gets the width: 2560 * 640 / 1280 = 1280.
    const Case cases[] = {
        {{1136, 640}, Director::Fit::WIDTH, {1136, 640}},
        {{1024, 768}, Director::Fit::WIDTH, {1136, 852}},
        {{2560, 1280}, Director::Fit::HEIGHT, {1280, 640}},
    };
    for (const Case& c : cases)
    {
        SceneStage stage;
        Director::start(
            {.title = "test", .frame = c.frame, .screen = Director::Options::BLIND, .writablePath = stage.folder()});
        EXPECT_EQ(Director::windowSize(), c.frame);
        Director::setDesignSize({1136, 640}, c.fit);
        EXPECT_NEAR(Director::windowSize().width, c.window.width, 0.01);
        EXPECT_NEAR(Director::windowSize().height, c.window.height, 0.01);
        EXPECT_EQ(Director::frameSize(), c.frame);
    }
}
