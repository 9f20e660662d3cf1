// A screen that opens again after another one: as much work as the bare drawing of its pictures, none of which may wait
// for its file once more.
#include "BlockShow.h"
#include "Compare.h"
#include "engine/draw/Image.h"

#include <GLES2/gl2.h>

namespace
{
constexpr int PICTURES = 4; // as large as the window
constexpr double LIMIT = 1.5;

void draw()
{
    Director::tick(Director::frameInterval());
    glFinish();
}

void open(const char* screen)
{
    Scene* scene = Scene::create();
    for (int i = 0; i < PICTURES; ++i)
        scene->add(Sprite::create(formatText("%s%d.png", screen, i)), {.at = scene->size().center(), .scale = 0.2f});
    Director::replaceScene(scene);
    draw();
}

void ReopenedScreen(benchmark::State& state)
{
    const BlockShow show({{"dot", 1, 1, WHITE}});
    const Size window = Director::windowSize();
    const char* screens[] = {"hub", "bag"};
    for (const char* screen : screens)
        for (int i = 0; i < PICTURES; ++i)
            Image(int(window.width), int(window.height))
                .savePng(Files::writablePath() + formatText("%s%d.png", screen, i));
    for (const char* screen : screens)
        open(screen);

    compare(
        state,
        [&] {
            std::swap(screens[0], screens[1]);
            open(screens[1]);
        },
        draw, LIMIT);
}
BENCHMARK(ReopenedScreen)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);
}
