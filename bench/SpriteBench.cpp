// 10,000 small sprites of one sheet, all moving: what a frame costs, against a bare loop that moves the same points,
// fills the same vertices and draws them with the same shader.
#include "engine/Engine.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Window.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <filesystem>

namespace
{
using Time = std::chrono::steady_clock;

constexpr int SPRITES = 10'000;
constexpr int SIDE = 4;
constexpr Size FRAME{1136, 640};
constexpr float LIMIT = 1.2f;

Vec2 start(int i)
{
    return {float(i * 37 % 1130), float(i * 53 % 634)};
}

Vec2 move(Vec2 at)
{
    return {at.x > 1130 ? 0 : at.x + 1, at.y > 634 ? 0 : at.y + 1};
}

// A sheet of 16 dots in different colours.
void writeSheet(const std::string& folder)
{
    Image image(SIDE * 16, SIDE);
    std::string frames;
    for (int i = 0; i < 16; ++i)
    {
        for (int y = 0; y < SIDE; ++y)
            for (int x = i * SIDE; x < (i + 1) * SIDE; ++x)
                for (int part = 0; part < 4; ++part)
                    image.pixels[(y * image.width + x) * 4 + part] = uint8_t(part == 3 ? 255 : i * 15 + part * 7);
        frames +=
            formatText("<key>dot%d</key><dict><key>frame</key><string>{{%d,0},{4,4}}</string></dict>", i, i * SIDE);
    }
    image.savePng(folder + "dots.png");
    Files::write(folder + "dots.plist", "<plist><dict><key>frames</key><dict>" + frames + "</dict></dict></plist>");
}

// The stage with its sprites.
class Sprites
{
public:
    Sprites()
    {
        Scene* scene = Scene::create();
        for (int i = 0; i < SPRITES; ++i)
            sprites.push_back(
                scene->add(Sprite::create(formatText("dot%d", i % 16)), {.at = start(i), .anchor = BOTTOM_LEFT}));
        Director::replaceScene(scene);
    }

    void frame()
    {
        for (Sprite* sprite : sprites)
            sprite->setPosition(move(sprite->position()));
        Director::tick(Director::frameInterval());
    }

private:
    std::vector<Sprite*> sprites;
};

// The least that a program can do for the same picture. It goes on with what the last frame left bound.
class Bare
{
public:
    Bare() : places(SPRITES), vertices(SPRITES * 4)
    {
        for (int i = 0; i < SPRITES; ++i)
            places[i] = start(i);
    }

    void frame()
    {
        glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        for (int i = 0; i < SPRITES; ++i)
        {
            const Vec2 at = places[i] = move(places[i]);
            const uint16_t dot = uint16_t(i % 16 * SIDE);
            for (int corner = 0; corner < 4; ++corner)
            {
                const int right = corner & 1, top = corner >> 1;
                vertices[i * 4 + corner] = {.at = {at.x + float(right * SIDE), at.y + float(top * SIDE)},
                                            .texture = {float(dot + right * SIDE) / (16 * SIDE), float(1 - top)},
                                            .color = WHITE,
                                            .edges = {dot, 0, uint16_t(dot + SIDE), SIDE}};
            }
        }
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof vertices[0]), vertices.data(),
                     GL_STREAM_DRAW);
        glDrawElements(GL_TRIANGLES, SPRITES * 6, GL_UNSIGNED_SHORT, nullptr);
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    }

private:
    std::vector<Vec2> places;
    std::vector<Canvas::Vertex> vertices;
};

template <class Stage> double seconds(Stage& stage)
{
    const auto begin = Time::now();
    stage.frame();
    glFinish();
    return std::chrono::duration<double>(Time::now() - begin).count();
}

std::vector<uint8_t> pixels()
{
    std::vector<uint8_t> result(size_t(FRAME.width) * size_t(FRAME.height) * 4);
    glReadPixels(0, 0, int(FRAME.width), int(FRAME.height), GL_RGBA, GL_UNSIGNED_BYTE, result.data());
    return result;
}

// Of the frames that nothing else on the machine held up.
double usual(std::vector<double>& times)
{
    const auto tenth = times.begin() + long(times.size() / 10);
    std::ranges::nth_element(times, tenth);
    return *tenth;
}

void movingSprites(benchmark::State& state)
{
    const std::string folder = std::filesystem::temp_directory_path() / "sprite-bench/";
    Director::start({.title = "bench", .frame = FRAME, .screen = Director::Options::OFFSCREEN, .writablePath = folder});
    writeSheet(folder);
    Files::setSearchPaths({folder});
    {
        const SpriteSheets sheets{"dots.plist"};
        Sprites sprites;
        Bare bare;
        sprites.frame();
        const std::vector<uint8_t> drawn = pixels();
        bare.frame();
        if (drawn != pixels())
            state.SkipWithError("The bare loop draws another picture");
        if (Director::drawCalls() != 1)
            state.SkipWithError("More than one draw call");

        std::vector<double> frames, bareFrames;
        for (auto _ : state)
        {
            frames.push_back(seconds(sprites));
            bareFrames.push_back(seconds(bare));
            state.SetIterationTime(frames.back());
        }
        const double ratio = usual(frames) / usual(bareFrames);
        state.counters["ratio"] = ratio;
        state.counters["limit"] = LIMIT;
        if (ratio > LIMIT)
            state.SkipWithError("Too slow beside the bare loop");
    }
    Director::stop();
    std::filesystem::remove_all(folder);
}
BENCHMARK(movingSprites)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);
}
