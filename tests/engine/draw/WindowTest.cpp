#include "engine/draw/Window.h"
#include "SceneStage.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace
{
struct Game : Application
{
    void launched() override {}
    void enteredBackground() override { events += "background "; }
    void enteredForeground() override { events += "foreground "; }

    std::string events;
};

void send(SDL_Event event)
{
    ASSERT_EQ(SDL_PushEvent(&event), 1) << SDL_GetError();
}

void sendMouse(uint32_t type, int x, int y)
{
    SDL_Event event{};
    event.type = type;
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
}

TEST(Window, ShowsTheStageAndFeelsTouchesAtAnySize)
{
    const SceneStage stage{SceneStage::DRAWN};
    Director::start({.title = "small",
                     .frame = {600, 320},
                     .screen = Director::Options::OFFSCREEN,
                     .writablePath = stage.folder()});
    Director::setDesignSize({1136, 640}, Director::Fit::HEIGHT); // wider than designed: 1200 x 640
    Scene* scene = Scene::create(ColorLayer::create(WHITE, {100, 60}));
    Director::replaceScene(scene);
    const Image image = stage.picture();
    EXPECT_EQ(Size(image.width, image.height), (Size{600, 320}));
    EXPECT_EQ(image.at(49, 319), WHITE);
    EXPECT_EQ(image.at(49, 290), WHITE);
    EXPECT_EQ(image.at(50, 319), BLACK);
    EXPECT_EQ(image.at(49, 289), BLACK);

    std::vector<Vec2> places;
    const auto note = [&](const Touch& touch) { return places.push_back(touch.at), true; };
    scene->onTouch({.began = note, .moved = note, .ended = note});
    int key = 0;
    scene->onKeyReleased([&](int released) { key = released; });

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
    EXPECT_EQ(places, (std::vector<Vec2>{{0, 0}, {600, 320}, {1200, 640}, {600, 320}, NOWHERE}));
    EXPECT_EQ(key, KEY_BACK);
    EXPECT_EQ(game.events, "background foreground ");

    send({.type = SDL_QUIT});
    EXPECT_FALSE(Window::handleEvents(game));
}

TEST(Window, IsNotNeededForTheSizeOfPictures)
{
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    Image(30, 20).savePng(stage.folder() + "picture.png");
    Files::write(stage.folder() + "text.png", "no picture");
    EXPECT_EQ(Sprite::create("picture.png")->size(), (Size{30, 20}));
    EXPECT_EQ(stage.show(Sprite::create("text.png"))->size(), Size{});
    EXPECT_TRUE(Log::has("No picture \"text.png\""));
    EXPECT_TRUE(stage.picture().empty());
}
