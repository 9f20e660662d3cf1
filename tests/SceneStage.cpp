/*
 * Runs the engine for one test on a driven clock, a fixed time zone and a seeded chance. A screen
 * is shown alone in a new scene, and time passes only as the test ticks. Taps look up a node,
 * check that a finger could reach it, and then send a touch to its centre. Failures carry the
 * caller's source location, so they point at the test's line.
 */
#include "SceneStage.h"

#include "engine/scene/Stagehand.h"

#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>

namespace
{
constexpr Size DESIGN{1136, 640};
// In minutes: 480.
constexpr int EAST_OF_UTC = 8 * 60;

std::string nameOf(const Node& node)
{
    if (const auto* label = dynamic_cast<const Label*>(&node))
        return "\"" + label->text() + "\"";
    if (const auto* sprite = dynamic_cast<const Sprite*>(&node))
        return "The picture \"" + sprite->picture().name + "\"";
    return "The node with the tag " + std::to_string(node.tag());
}
}

// Clock, log, chance and director are global, so two stages can't live at once.
SceneStage::SceneStage(Screen screen) : writablePath(Files::makeTemporaryFolder("stage"))
{
    Log::setQuiet(true);
    Log::clear();
    Clock::drive(DATE);
    Clock::setZone(EAST_OF_UTC);
    Random::seed(1);
    Director::start({.title = "test",
                     .frame = DESIGN,
                     .screen = screen == DRAWN ? Director::Options::OFFSCREEN : Director::Options::BLIND,
                     .writablePath = writablePath});
    Director::setDesignSize(DESIGN, Director::Fit::WIDTH);
}

SceneStage::~SceneStage()
{
    // Comes before the folder is removed. A Stage has already stopped the director by now, so this
    // may be the second call.
    Director::stop();
    Device::use(nullptr);
    Clock::release();
    Log::setQuiet(false);
    std::error_code error;
    // With an error code, a folder that can't be removed doesn't throw out of the destructor.
    std::filesystem::remove_all(writablePath, error);
}

void SceneStage::showAlone(Node* node, Line line)
{
    if (!node)
        ADD_FAILURE_AT(line.file_name(), int(line.line())) << "There is nothing to show: it could not be created";
    const Stagehand::Event event;
    Director::replaceScene(Scene::create(node));
}

void SceneStage::givePictures(std::initializer_list<const char*> files, Size size)
{
    for (const char* file : files)
        Image(int(size.width), int(size.height)).savePng(writablePath + file);
    std::vector<std::string> paths = Files::searchPaths();
    paths.push_back(writablePath);
    Files::setSearchPaths(paths);
}

void SceneStage::tick(int times)
{
    for (int i = 0; i < times; ++i)
        Director::tick(Director::frameInterval());
}

void SceneStage::wait(float seconds)
{
    // Rounds to the nearest tick: at 60 frames a second, 0.6 seconds are 36 ticks, even if the
    // division gives 35.99.
    tick(int(std::lround(seconds / Director::frameInterval())));
}

bool SceneStage::showsWhole(const std::string& text) const
{
    const Label* label = find(text);
    return label && label->text() == text;
}

void SceneStage::fail(Line line, const std::string& reason) const
{
    ADD_FAILURE_AT(line.file_name(), int(line.line())) << reason << ". The stage shows:" << texts();
}

void SceneStage::tap(const std::string& text, Line line)
{
    const Label* label = find(text);
    if (!label)
        return fail(line, "\"" + text + "\" isn't there to be tapped");
    tap(label, line);
}

void SceneStage::tapTag(int tag, Line line)
{
    const Node* node = find(tag);
    if (!node)
        return fail(line, "There is no visible node with the tag " + std::to_string(tag));
    tap(node, line);
}

void SceneStage::tap(const Node* node, Line line)
{
    if (!node)
        return fail(line, "There is no node to be tapped");
    const Vec2 center = node->toWorld(node->size().center());
    // Measured between two corners in the world, so the scale of all parents counts. A node 200
    // wide at the scale 0.004 has an extent of 0.8 and is refused. Mirrored nodes give negative
    // values, hence the abs below.
    const Vec2 extent = node->toWorld({node->width(), node->height()}) - node->toWorld({});
    if (std::abs(extent.x) < 1 || std::abs(extent.y) < 1)
        return fail(line, nameOf(*node) + " has no extent that a finger could touch. Does it still grow?");
    if (!Sight::reachable(*node))
        return fail(line, nameOf(*node) + ", centred at " + std::to_string(int(center.x)) + ", " +
                              std::to_string(int(center.y)) + ", is hidden or out of view");
    tap(center);
}

void SceneStage::tap(Vec2 at)
{
    Director::touchDown(at);
    Director::touchUp(at);
}

void SceneStage::drag(Vec2 from, Vec2 to, int steps)
{
    Director::touchDown(from);
    // The last move lands on the target itself: from 0 to 100 in 5 steps, the finger passes 20,
    // 40, 60, 80 and 100. No time passes between them.
    for (int i = 1; i <= steps; ++i)
        Director::touchMove(from + (to - from) * (float(i) / float(steps)));
    Director::touchUp(to);
}
