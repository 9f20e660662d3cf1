/*
 * Runs the window against real SDL events, without a visible window. Tests push events into SDL's
 * queue, and one call of Window::handleEvents then delivers them to the scene and the application.
 * The same call starts and stops text input and reports the cursor's place, so it has to follow a
 * change before the result can be checked. Sizes of windows and pictures are tested apart from
 * that.
 */
#include "engine/draw/Window.h"
#include "SceneStage.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace
{
// Written by the SDL function replaced below, which gets no context of its own and so needs a
// variable outside the tests.
SDL_Rect cursor;

struct Game : Application
{
    void launched() override {}
    void enteredBackground() override { events += "background "; }
    void enteredForeground() override { events += "foreground "; }

    std::string events;
};

// Returns nothing because ASSERT_EQ needs that. SDL_PushEvent gives 1 only if the event was
// queued, not if it was filtered out or failed.
void send(SDL_Event event)
{
    ASSERT_EQ(SDL_PushEvent(&event), 1) << SDL_GetError();
}

// Places are in window pixels from the top left, while the stage counts from the bottom.
void sendMouse(uint32_t type, int x, int y)
{
    SDL_Event event{};
    event.type = type;
    // The event is a union, so filling in a member overwrites the type, which therefore is given
    // again.
    if (type == SDL_MOUSEMOTION)
        event.motion = {.type = type, .state = SDL_BUTTON_LMASK, .x = x, .y = y};
    else
        event.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = x, .y = y};
    send(event);
}

void sendWindow(uint8_t what)
{
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    send(event);
}

Scene* openSmallWindow(const SceneStage& stage)
{
    Director::start({.title = "small",
                     .frame = {600, 320},
                     .screen = Director::Options::OFFSCREEN,
                     .writablePath = stage.folder()});
    // The height decides the scale: 640 points on 320 pixels make two points a pixel, and 600
    // pixels give 1200 points.
    Director::setDesignSize({1136, 640}, Director::Fit::HEIGHT); // wider than designed: 1200 x 640
    Scene* scene = Scene::create();
    Director::replaceScene(scene);
    return scene;
}
}

// In place of the library's: what the input method hears.
void SDL_SetTextInputRect(const SDL_Rect* place)
{
    cursor = *place;
}

TEST(Window, ShowsTheStageAndFeelsTouchesAtAnySize)
{
    const SceneStage stage{SceneStage::DRAWN};
    Scene* scene = openSmallWindow(stage);
    scene->add(ColorLayer::create(WHITE, {100, 60}));
    // The layer of 100 x 60 points becomes 50 x 30 pixels. Image rows count from the top, so it
    // fills columns 0 to 49 and rows 290 to 319.
    const Image image = stage.picture();
    EXPECT_EQ(Size(image.width, image.height), (Size{600, 320}));
    EXPECT_EQ(image.at(49, 319), WHITE);
    EXPECT_EQ(image.at(49, 290), WHITE);
    EXPECT_EQ(image.at(50, 319), BLACK);
    EXPECT_EQ(image.at(49, 289), BLACK);

    std::vector<Vec2> places;
    // The comma makes the lambda return true after noting the place.
    const auto note = [&](const Touch& touch) { return places.push_back(touch.at), true; };
    scene->onTouch({.began = note, .moved = note, .ended = note});
    int key = 0;
    scene->onKeyReleased([&](int released) { key = released; });

    // Pixel (0, 320) is the lower left corner and becomes (0, 0); (300, 160) becomes (600, 320).
    sendMouse(SDL_MOUSEBUTTONDOWN, 0, 320);
    sendMouse(SDL_MOUSEMOTION, 300, 160);
    sendMouse(SDL_MOUSEBUTTONUP, 600, 0);
    SDL_Event escape{};
    escape.key = {.type = SDL_KEYUP, .keysym = {.sym = SDLK_ESCAPE}};
    send(escape);
    sendMouse(SDL_MOUSEBUTTONDOWN, 300, 160);
    sendWindow(SDL_WINDOWEVENT_MINIMIZED); // nobody hears of that button's release
    sendWindow(SDL_WINDOWEVENT_RESTORED);
    Game game;
    EXPECT_TRUE(Window::handleEvents(game));
    // The last place belongs to the second press: minimizing ends that touch at NOWHERE.
    EXPECT_EQ(places, (std::vector<Vec2>{{0, 0}, {600, 320}, {1200, 640}, {600, 320}, NOWHERE}));
    EXPECT_EQ(key, KEY_BACK);
    EXPECT_EQ(game.events, "background foreground ");

    send({.type = SDL_QUIT});
    EXPECT_FALSE(Window::handleEvents(game));
}

TEST(Window, TellsTheInputMethodWhereTheCursorStands)
{
    const SceneStage stage{SceneStage::DRAWN};
    TextField* field =
        openSmallWindow(stage)->add(TextField::create("", {.size = 30, .box = {400, 40}}), {.at = {600, 500}});
    Game game;
    Window::handleEvents(game);
    EXPECT_FALSE(SDL_IsTextInputActive());

    field->openKeyboard();
    Window::handleEvents(game);
    EXPECT_TRUE(SDL_IsTextInputActive());
    // The box is 400 points wide around x = 600, so it begins at 400 points, or pixel 200. Its
    // middle is 640 - 500 = 140 points from the top, or pixel 70.
    EXPECT_EQ(cursor.x, 200);
    EXPECT_NEAR(cursor.y + cursor.h / 2, 70, 1);
    Director::typed("你好");
    Window::handleEvents(game);
    EXPECT_EQ(cursor.x, 230); // behind two letters of 30 points

    field->removeFromParent();
    Window::handleEvents(game);
    EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST(Window, OpensAsLargeAsItsScreenAllows)
{
    struct Case
    {
        Size screen, room, size;
    };
    constexpr Size WHOLE{1136, 640};
    // Large screens get 2 or 1.5 times the design size, but not whenever there is room: 1704 x 960
    // would fit into 1920 x 1010. Where the design size is too large, the tighter side stays 30
    // below its room and the other keeps the proportions: 630 - 30 = 600 gives a width of 1065.
    const Case cases[] = {
        {{3840, 2160}, {3840, 2090}, {2272, 1280}}, {{2560, 1440}, {2560, 1370}, {1704, 960}},
        {{1920, 1080}, {1920, 1010}, WHOLE},        {{1366, 768}, {1366, 690}, WHOLE},
        {{1280, 720}, {1280, 630}, {1065, 600}},    {{1024, 768}, {1024, 700}, {994, 560}},
    };
    for (const Case& c : cases)
        EXPECT_EQ(Window::fit(WHOLE, c.screen, c.room), c.size) << c.screen.width;
}

TEST(Window, IsNotNeededForTheSizeOfPictures)
{
    // Opened without DRAWN, so the size must come from the file itself.
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    Image(30, 20).savePng(stage.folder() + "picture.png");
    Files::write(stage.folder() + "text.png", "no picture");
    EXPECT_EQ(Sprite::create("picture.png")->size(), (Size{30, 20}));
    EXPECT_EQ(stage.show(Sprite::create("text.png"))->size(), Size{});
    EXPECT_TRUE(Log::has("No picture \"text.png\""));
    EXPECT_TRUE(stage.picture().empty());
}
