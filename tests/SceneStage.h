#pragma once

#include "engine/Engine.h"
#include "engine/draw/Image.h"
#include "local/tour/Sight.h"

#include <source_location>
#include <string>

// A stage for one test: any screen without a window, with a clock, a folder and a chance of its own. What the test
// leaves behind goes with it.
//
//     SceneStage stage;
//     stage.show(RankingList::create());
//     stage.tap("Bo");
//     EXPECT_TRUE(stage.shows("Level 12"));
//
// Taps are real touches. One on something that isn't there, or can't be reached, fails the test at that line.
class SceneStage
{
public:
    using Line = std::source_location;
    enum Screen
    {
        BLIND,
        DRAWN // for picture()
    };
    static constexpr int64_t DATE = 1'700'000'000'000; // 15 November 2023, 06:13:20 at UTC+8

    explicit SceneStage(Screen screen = BLIND);
    ~SceneStage();
    SceneStage(const SceneStage&) = delete;
    SceneStage& operator=(const SceneStage&) = delete;

    // Alone in a scene of its own.
    template <class T> T* show(T* node, Line line = Line::current())
    {
        showAlone(node, line);
        return node;
    }

    // Blank ones. On a Stage this is only for what local/art/list doesn't have: each other picture has its size there.
    void givePictures(std::initializer_list<const char*> files, Size size = {120, 40});

    void tick(int times = 1);
    void wait(float seconds);

    Label* find(const std::string& text) const { return Sight::find(text); }
    bool shows(const std::string& text) const { return find(text); }
    bool showsWhole(const std::string& text) const; // not as a part of a longer one
    Node* find(int tag) const { return Sight::find(tag); }
    template <class T> T* find() const
    {
        return dynamic_cast<T*>(Sight::find([](const Node& node) { return dynamic_cast<const T*>(&node) != nullptr; }));
    }
    std::string texts() const { return Sight::texts(); }

    void tap(const std::string& text, Line line = Line::current());
    void tapTag(int tag, Line line = Line::current());
    void tap(const Node* node, Line line = Line::current());
    void tap(Vec2 at);
    void drag(Vec2 from, Vec2 to, int steps = 5);
    void key(int key) { Director::keyReleased(key); }

    Image picture() const { return Director::capture(); }
    const std::string& folder() const { return writablePath; } // the writable one; ends in "/"

private:
    static void showAlone(Node* node, Line line);
    void fail(Line line, const std::string& reason) const;

    std::string writablePath;
};
