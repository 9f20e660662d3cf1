#include "SceneStage.h"

#include "engine/scene/Stagehand.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdlib.h>

namespace
{
constexpr Size DESIGN{1136, 640};
constexpr int EAST_OF_UTC = 8 * 60;

std::string newFolder()
{
    std::string path = std::filesystem::temp_directory_path() / "stage-XXXXXX";
    if (!mkdtemp(path.data()))
        ADD_FAILURE() << "No folder can be made for the test: " << path;
    return path + "/";
}

template <class Wanted> void collect(Node* node, Wanted wanted, std::vector<Node*>& found)
{
    if (!node || !node->visible())
        return;
    if (wanted(node))
        found.push_back(node);
    for (const Ref<Node>& child : node->children())
        collect(child, wanted, found);
}

template <class Wanted> std::vector<Node*> allVisible(Wanted wanted)
{
    std::vector<Node*> found;
    collect(Director::scene(), wanted, found);
    return found;
}

template <class Wanted> Node* frontMost(Wanted wanted)
{
    const std::vector<Node*> found = allVisible(wanted);
    const auto front = std::ranges::min_element(found, [](Node* a, Node* b) { return Stagehand::inFront(*a, *b); });
    return front == found.end() ? nullptr : *front;
}

const std::string& textOf(Node* node)
{
    static const std::string none;
    const auto* label = dynamic_cast<Label*>(node);
    return label ? label->text() : none;
}
}

SceneStage::SceneStage(Screen screen) : writablePath(newFolder())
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
    Director::stop();
    Device::use(nullptr);
    Clock::release();
    Log::setQuiet(false);
    std::error_code error;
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
    tick(int(std::lround(seconds / Director::frameInterval())));
}

Label* SceneStage::find(const std::string& text) const
{
    Node* found = frontMost([&](Node* node) { return textOf(node) == text; });
    if (!found)
        found = frontMost([&](Node* node) { return textOf(node).find(text) != std::string::npos; });
    return dynamic_cast<Label*>(found);
}

Node* SceneStage::find(int tag) const
{
    return frontMost([tag](Node* node) { return node->tag() == tag; });
}

std::string SceneStage::texts() const
{
    std::string all;
    for (Node* label : allVisible([](Node* node) { return !textOf(node).empty(); }))
        all += "\n  " + textOf(label);
    return all.empty() ? "\n  no text at all" : all;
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
    const Size window = Director::windowSize();
    if (!node->onStage() || !Rect{0, 0, window.width, window.height}.contains(center) ||
        !Stagehand::reachable(*node, center))
        return fail(line, "The node with the tag " + std::to_string(node->tag()) + ", centred at " +
                              std::to_string(int(center.x)) + ", " + std::to_string(int(center.y)) +
                              ", is hidden or out of view");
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
    for (int i = 1; i <= steps; ++i)
        Director::touchMove(from + (to - from) * (float(i) / float(steps)));
    Director::touchUp(to);
}
