/*
 * Plays small skeleton files and checks poses, reports, log lines and drawn pixels. SkeletonStage
 * ties this together: show() puts a skeleton on the current scene with callbacks that append to
 * one shared string, and after() empties that string, runs one tick and returns what came in.
 * Anything reported inside play() would be lost that way, so the tests also pin that reports come
 * with the tick. Skeletons shown earlier stay on the scene and write to the same string, so a test
 * that shows several must leave the old ones silent.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
// "body" lies to the right of "root", turned up by a quarter and twice as long; "head" hangs on it.
constexpr char ARM[] = R"({
"skeleton": {"width": 80, "height": 120},
"bones": [
  {"name": "root"},
  {"name": "body", "parent": "root", "x": 10, "rotation": 90, "scaleX": 2},
  {"name": "head", "parent": "body", "x": 30}],
"animations": {
  "walk": {"bones": {"root": {"translate": [{"time": 0}, {"time": 0.5, "x": 10, "curve": "stepped"}, {"time": 1}]}}},
  "late": {"bones": {"root": {"translate": [{"time": 0.5, "x": 7}, {"time": 1, "x": 9}]}}},
  "list": {"bones": {"root": {"translate": [{"time": 0, "curve": [0.5, 0, 0.5, 0]}, {"time": 1, "x": 8}]}}},
  "four": {"bones": {"root": {"translate": [{"time": 0, "curve": 0.5, "c2": 0, "c3": 0.5, "c4": 0}, {"time": 1, "x": 8}]}}},
  "turn": {"bones": {"body": {"rotate": [{"time": 0, "angle": 170}, {"time": 1, "angle": -170}]}}},
  "grow": {"bones": {"body": {"scale": [{"time": 0, "x": 1, "y": 1}, {"time": 1, "x": 2, "y": 1}]}}},
  "blows": {"events": [{"time": 0, "name": "go"}, {"time": 0.4, "name": "hit"}, {"time": 0.2, "name": "hit"}, {"time": 0.5, "name": "back"}]},
  "rest": {"bones": {"head": {"rotate": [{"time": 0}, {"time": 0.5}]}}},
  "empty": {}}})";

// Shows skeletons from files that the test wrote, and notes what they report.
class SkeletonStage : public SceneStage
{
public:
    explicit SkeletonStage(Screen screen = BLIND) : SceneStage(screen)
    {
        Files::setSearchPaths({folder()});
        // The show() overloads below hide the inherited one, so it has to be named in full.
        SceneStage::show(Node::create());
    }

    void write(const std::string& name, const std::string& text) const
    {
        Files::write(folder() + name, text);
        // The same names are written again with other content, arm.json on each show() of a text,
        // so what was looked up before must not answer for the new file.
        Files::forgetLookups();
    }

    // Takes the text of a skeleton, while the overload with two arguments takes the names of
    // files.
    Skeleton* show(const std::string& json = ARM)
    {
        write("arm.json", json);
        write("arm.atlas", "");
        return show("arm.json", "arm.atlas");
    }

    Skeleton* show(const std::string& json, const std::string& atlas)
    {
        Skeleton* skeleton = Director::scene()->add(Skeleton::create(json, atlas));
        // Both callbacks hold the stage by a bare pointer, so it has to outlive the skeletons that
        // report to it.
        skeleton->onEnd({skeleton, [this](const std::string& animation) { note(animation + " ends"); }});
        skeleton->onEvent({skeleton, [this](const std::string&, const std::string& event) { note(event); }});
        return skeleton;
    }

    void note(const std::string& line) { notes += (notes.empty() ? "" : ", ") + line; }

    // What is reported in one tick of this length.
    std::string after(float seconds)
    {
        notes.clear();
        Director::tick(seconds);
        return notes;
    }

private:
    std::string notes;
};
}

// One skeleton goes through the cases in turn, so the unplayed pose has to come first. It also
// shows that play() starts from the pose of the file: "four" leaves the root at x 1, yet "turn"
// expects the head at x 10.
TEST(Skeleton, BonesFollowTheirKeys)
{
    SkeletonStage stage;
    struct Case
    {
        const char* animation;
        float time;
        const char* bone;
        Vec2 place;
    };
    // The head sits 30 along a body of double length, hence 60 above x 10. In "list" and "four"
    // both handles of the curve are at (0.5, 0), so half the time gives 0.5 cubed, an eighth of
    // the way to 8, which is 1. "late" keeps the root in place before its first key and is halfway
    // from 7 to 9 at 0.75. "turn" adds 180 degrees to the body's 90, so the head points down.
    // "grow" multiplies 1.5 by the body's 2, so 30 becomes 90.
    const Case cases[] = {
        {"", 0, "head", {10, 60}}, // as it was set up: turned and scaled by its parent
        {"walk", 0.25f, "root", {5, 0}},   {"walk", 0.75f, "root", {10, 0}},
        {"walk", 1.5f, "root", {0, 0}}, // over: the last pose stays
        {"late", 0.25f, "root", {0, 0}},   {"late", 0.75f, "root", {8, 0}},
        {"list", 0.5f, "root", {1, 0}},    {"four", 0.5f, "root", {1, 0}},
        {"turn", 0.5f, "head", {10, -60}}, // by way of 180 degrees, not of 0
        {"grow", 0.5f, "head", {10, 90}},
    };
    Skeleton* skeleton = stage.show();
    for (const Case& c : cases)
    {
        SCOPED_TRACE(testing::Message() << c.animation << " at " << c.time);
        if (*c.animation)
            skeleton->play(c.animation);
        Director::tick(c.time);
        EXPECT_NEAR(skeleton->boneNow(c.bone)->x, c.place.x, 0.01f);
        EXPECT_NEAR(skeleton->boneNow(c.bone)->y, c.place.y, 0.01f);
    }
    // This is the place within the parent bone as the file has it, untouched by "grow", which was
    // played last. boneNow() includes the parents and the animation.
    EXPECT_EQ(skeleton->bonePlace("head"), (Vec2{30, 0}));
    EXPECT_EQ(skeleton->bonePlace("tail"), std::nullopt);
    EXPECT_EQ(skeleton->dataSize(), (Size{80, 120}));
}

TEST(Skeleton, PlayShowsTheFirstPoseAtOnce)
{
    SkeletonStage stage;
    Skeleton* skeleton = stage.show();
    skeleton->play("walk");
    Director::tick(0.5f);
    // No tick follows before the checks. "walk" had moved the root to x 10, and it has to be back
    // already; 170 degrees on top of the body's 90 make 260, which puts the head below.
    skeleton->play("turn");
    EXPECT_EQ(skeleton->boneNow("root"), Vec2{});
    EXPECT_LT(skeleton->boneNow("head")->y, 0);
}

TEST(Skeleton, ReportsEachEventAndEndOnceAndInOrder)
{
    SkeletonStage stage;
    Skeleton* skeleton = stage.show();
    skeleton->play("blows", true);
    EXPECT_EQ(stage.after(0.1f), "go");
    // A pass is 0.5 long and the time goes from 0.1 to 0.8, so this tick finishes one pass and
    // covers 0.3 of the next. The file has the hit at 0.4 before the one at 0.2, and neither may
    // get lost.
    EXPECT_EQ(stage.after(0.7f), "hit, hit, back, blows ends, go, hit");

    skeleton->queue("rest"); // behind a loop: when the running pass is over
    skeleton->queue("blows");
    EXPECT_EQ(stage.after(0.1f), "hit");
    // The pass goes on from 0.4; what is left of the tick after its end, 0.1, is already spent on
    // "rest".
    EXPECT_EQ(stage.after(0.2f), "back, blows ends");
    EXPECT_EQ(skeleton->playing(), "rest");
    // Time left over at an end is handed on, so one long tick runs through the remaining queue.
    // "blows" was queued without a loop and ends after one pass.
    EXPECT_EQ(stage.after(2), "rest ends, go, hit, hit, back, blows ends");
    EXPECT_EQ(stage.after(1), "");
}

TEST(Skeleton, EndsOnTheFrameOfItsLength)
{
    SkeletonStage stage;
    Skeleton* skeleton = stage.show();
    skeleton->play("rest"); // half a second
    // Fifteen frames make half a second, but a sum of floats may fall a hair short of it. The end
    // still has to come on the fifteenth frame and not on the one after.
    for (int frame = 1; frame < 15; ++frame)
        EXPECT_EQ(stage.after(1 / 30.f), "");
    EXPECT_EQ(stage.after(1 / 30.f), "rest ends");
}

// A name with nothing to play still gets its end, and gets it once, even with the loop flag and
// even when the skeleton's files are missing.
TEST(Skeleton, WhatCantBePlayedEndsOnTheNextFrame)
{
    SkeletonStage stage;
    Skeleton* missing = stage.show("none.json", "none.atlas");
    EXPECT_FALSE(missing->found());
    for (Skeleton* skeleton : {stage.show(), missing})
        for (const char* animation : {"empty", "unknown"})
            for (const bool loop : {false, true})
            {
                skeleton->play(animation, loop);
                EXPECT_EQ(stage.after(1), std::string(animation) + " ends");
                EXPECT_EQ(stage.after(1), "");
            }

    Skeleton* skeleton = nullptr;
    // The callback reads the pointer when the timer fires, in the tick below, and by then it is
    // set.
    Director::scene()->once(0, "play", [&](float) { skeleton->play("unknown", true); });
    skeleton = stage.show(); // its turn in this frame comes after the timer's
    EXPECT_EQ(stage.after(0.1f), "");
    // A loop that can't be played doesn't block the queue: its end and the first event of "blows"
    // come in the same tick.
    skeleton->queue("blows");
    EXPECT_EQ(stage.after(0.1f), "unknown ends, go");
}

TEST(Skeleton, AListenerMayChangeEverything)
{
    SkeletonStage stage;
    // Runs one tick of a second in which the callback acts on its own skeleton between two events,
    // then a short one; a bar parts what the two reported. This callback takes the place of the
    // one from show(), or each event would be noted twice.
    const auto during = [&](const char* event, std::function<void(Skeleton*)> act) {
        Skeleton* skeleton = stage.show();
        skeleton->onEvent({Director::scene(), [=, &stage](const std::string&, const std::string& name) {
                               stage.note(name);
                               if (name == event)
                                   act(skeleton);
                           }});
        skeleton->play("blows", true);
        const std::string first = stage.after(1);
        return first + " | " + stage.after(0.1f);
    };
    // The action falls on the hit at 0.2, and the events at 0.4 and 0.5 must then stay away
    // although the same tick would reach them. Each case leaves its skeleton silent, so it adds
    // nothing to the next.
    EXPECT_EQ(during("hit", [](Skeleton* skeleton) { skeleton->play("unknown"); }), "go, hit | unknown ends");
    EXPECT_EQ(during("hit", [](Skeleton* skeleton) { skeleton->setSpeed(0); }), "go, hit | ");
    EXPECT_EQ(during("go", [](Skeleton* skeleton) { skeleton->removeFromParent(); }), "go | ");
    EXPECT_EQ(during("go", [](Skeleton*) { Director::replaceScene(Scene::create()); }), "go | ");
}

TEST(Skeleton, RunsAtItsOwnSpeedAndOnlyOnStage)
{
    SkeletonStage stage;
    Skeleton* skeleton = stage.show();
    // Keeps the skeleton alive between leaving the stage and being added again.
    const Ref<Skeleton> kept = skeleton;
    skeleton->play("blows");
    skeleton->setSpeed(2);
    EXPECT_EQ(stage.after(0.1f), "go, hit");
    skeleton->setSpeed(0);
    EXPECT_EQ(stage.after(1), "");
    skeleton->setSpeed(1);
    skeleton->removeFromParent();
    EXPECT_EQ(stage.after(1), "");
    Director::scene()->add(skeleton);
    // The animation stood still at 0.2 while the skeleton was away, so 0.2 more reaches the hit at
    // 0.4.
    EXPECT_EQ(stage.after(0.2f), "hit");
}

TEST(Skeleton, ABrokenFileMakesAnEmptySkeleton)
{
    SkeletonStage stage;
    // The long row of brackets would exhaust the stack of a parser that calls itself for each one.
    // Bones have to stand after their parents, so a parent that comes later, or is the bone
    // itself, spoils the file, and so does a reference to a bone that isn't there.
    const std::string files[] = {
        "",
        std::string(200000, '['),
        "[]",
        R"({"bones": [{"name": "root"}])",
        R"({"bones": {"name": "root"}})",
        R"({"bones": [{"name": "hand", "parent": "arm"}, {"name": "arm"}]})",
        R"({"bones": [{"name": "arm", "parent": "arm"}]})",
        R"({"bones": [{"name": "root", "x": 1e30}]})",
        R"({"bones": [{"name": "root"}], "slots": [{"name": "a", "bone": "arm"}]})",
        R"({"bones": [{"name": "root"}], "skins": {"default": {"a": {"a": {}}}}})",
        R"({"bones": [{"name": "root"}], "animations": {"load": {"bones": {"arm": {"rotate": []}}}}})",
    };
    for (const std::string& file : files)
    {
        // Cut off, or a failure would print all 200000 brackets.
        SCOPED_TRACE(file.substr(0, 100));
        // Emptied for each file, so that the count below is that of this file alone.
        Log::clear();
        Skeleton* skeleton = stage.show(file);
        EXPECT_FALSE(skeleton->found());
        EXPECT_EQ(Log::lines().size(), 1u);
        EXPECT_EQ(skeleton->boneNow("root"), std::nullopt);
    }
    const Skeleton* odd = stage.show(
        R"({"bones": [{"name": "root", "x": "a"}, {"name": 5}], "slots": 1, "skins": [1], "animations": {"a": {"bones": {"root": 3}}}})");
    EXPECT_TRUE(odd->found()) << "things of the wrong kind read as missing";
}

TEST(Skeleton, LogsEachKindOfThingThatItLeavesOutOnce)
{
    SkeletonStage stage;
    // Four things are left out but three lines logged: the two meshes share one, beside "ik" and
    // "draworder".
    Skeleton* skeleton =
        stage.show(R"({"bones": [{"name": "root"}], "ik": [{"name": "a"}], "slots": [{"name": "a", "bone": "root"}],
        "skins": [{"name": "default", "attachments": {"a": {"a": {"type": "mesh"}, "b": {"type": "mesh"}}}}],
        "animations": {"load": {"draworder": [{"time": 0.5}]}}})");
    EXPECT_TRUE(skeleton->found());
    EXPECT_EQ(Log::lines().size(), 3u);
    skeleton->play("load");
    // The draw order is not followed, but its key at 0.5 still gives "load" its length.
    EXPECT_EQ(stage.after(0.4f), "");
    EXPECT_EQ(stage.after(0.1f), "load ends");
}

// The page: a picture of 20 x 10, red and green, with blue below it on the left; upright, and again lying on its side.
TEST(Skeleton, DrawsItsPartsOfTheAtlas)
{
    SkeletonStage stage(SkeletonStage::DRAWN);
    constexpr Color RED{255, 0, 0}, GREEN{0, 255, 0}, BLUE{0, 0, 255};
    Image page(40, 20);
    // Copies four bytes from r onwards, so the channels of a Color must lie side by side in the
    // order of the page's pixels.
    const auto fill = [&](Rect area, Color color) {
        for (int y = int(area.y); y < int(area.y + area.height); ++y)
            for (int x = int(area.x); x < int(area.x + area.width); ++x)
                std::copy_n(&color.r, 4, &page.pixels[(size_t(y) * page.width + x) * 4]);
    };
    fill({0, 0, 10, 5}, RED);
    fill({10, 0, 10, 10}, GREEN);
    fill({0, 5, 10, 5}, BLUE);
    fill({25, 10, 5, 10}, BLUE); // turned counter-clockwise: its left is below
    fill({20, 10, 5, 10}, RED);
    fill({20, 0, 10, 10}, GREEN);
    Files::makeFolder(stage.folder() + "pet");
    page.savePng(stage.folder() + "pet/page.png");
    // The size of "lying" is that of the upright picture; on the page it takes 10 across and 20
    // down from x 20. Its original was 40 wide, and the offset of 20 says that the left half was
    // cut away.
    stage.write("pet/pet.atlas",
                "\npage.png\nsize: 40,20\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n"
                "upright\n  rotate: false\n  xy: 0, 0\n  size: 20, 10\n  orig: 20, 10\n  offset: 0, 0\n  index: -1\n"
                "lying\n  rotate: true\n  xy: 20, 0\n  size: 20, 10\n  orig: 40, 10\n  offset: 20, 0\n  index: -1\n");
    // The skins are an object with names as keys here, and a list with "name" and "attachments" in
    // the test before; both forms are read.
    stage.write("pet/pet.json", R"({"bones": [{"name": "root"}],
        "slots": [{"name": "a", "bone": "root", "attachment": "upright"}, {"name": "b", "bone": "root", "attachment": "lying"}],
        "skins": {"default": {"a": {"upright": {"width": 40, "height": 20}},
                              "b": {"lying": {"y": 40, "width": 40, "height": 10}}}},
        "animations": {"die": {"slots": {"a": {"color": [{"time": 0, "color": "ffffff00"}]}, "b": {"attachment": [{"time": 0, "name": null}]}}}}})");
    Skeleton* skeleton = stage.show("pet/pet.json", "pet/pet.atlas");
    skeleton->setPosition({50, 590}); // 50 from the left and from the top
    EXPECT_TRUE(skeleton->found());

    struct Spot
    {
        int x, y; // from the top left
        Color color;
    };
    const auto expect = [](std::initializer_list<Spot> spots) {
        const Image picture = Director::capture();
        for (const auto& [x, y, color] : spots)
            EXPECT_EQ(picture.at(x, y), color) << x << " " << y;
    };
    // "upright" is 40 x 20 around the point 50, 50, so it covers 30 to 70 across and 40 to 60
    // down, and 28 is just outside. "lying" is centred 40 higher and would be as wide, but its cut
    // half stays empty: 45 is black, and the picture fills 50 to 70.
    expect({{35, 45, RED},
            {35, 55, BLUE},
            {60, 50, GREEN},
            {28, 50, BLACK}, // upright, at double size
            {45, 10, BLACK},
            {52, 7, RED},
            {52, 13, BLUE},
            {65, 10, GREEN}}); // lying, trimmed on its left half
    skeleton->setGray(true);
    // The channels are weighed and not averaged, which would give 85.
    expect({{35, 45, {76, 76, 76}}});
    skeleton->play("die");
    // The keys at time 0 count without a tick. One part vanishes through an alpha of 0, the other
    // through losing its attachment.
    expect({{35, 45, BLACK}, {65, 10, BLACK}});
}
