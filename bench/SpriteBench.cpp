// 10,000 small sprites of one sheet, all moving: what a frame costs, against a bare loop that moves the same points,
// fills the same vertices and draws them with the same shader.
#include "BlockShow.h"
#include "Compare.h"
#include "engine/draw/Canvas.h"

#include <GLES2/gl2.h>
#include <SDL.h>

namespace
{
// Four corners each make 40,000 vertices, which indices of 16 bits can still reach.
constexpr int SPRITES = 10'000;
constexpr int SIDE = 4;
constexpr int COLORS = 16;
constexpr double LIMIT = 1.2;

// Scatters the sprites over the stage in a way that both sides can repeat: number 100 starts at
// 3700 % 1130 = 310 and 5300 % 634 = 228.
Vec2 start(int i)
{
    return {float(i * 37 % 1130), float(i * 53 % 634)};
}

// One point to the right and up in each frame. Each axis starts again at 0 by itself once it is
// past its edge: 1130 becomes 1131, and that becomes 0.
Vec2 move(Vec2 at)
{
    return {at.x > 1130 ? 0 : at.x + 1, at.y > 634 ? 0 : at.y + 1};
}

// Sixteen blocks of 4 x 4 make a sheet 64 wide and 4 high, the measures that the bare loop reckons
// with.
std::vector<BlockShow::Block> dots()
{
    std::vector<BlockShow::Block> dots;
    for (int i = 0; i < COLORS; ++i)
        dots.push_back({formatText("dot%d", i), SIDE, SIDE, {uint8_t(i * 15), uint8_t(255 - i * 15), 99}});
    return dots;
}

// The stage with its sprites.
class Sprites
{
public:
    Sprites()
    {
        Scene* scene = Scene::create();
        // Order, colour and anchor must match those of the bare loop, or overlapping sprites would
        // give another picture.
        for (int i = 0; i < SPRITES; ++i)
            sprites.push_back(
                scene->add(Sprite::create(formatText("dot%d", i % COLORS)), {.at = start(i), .anchor = BOTTOM_LEFT}));
        Director::replaceScene(scene);
    }

    void frame()
    {
        for (Sprite* sprite : sprites)
            sprite->setPosition(move(sprite->position()));
        Director::tick(Director::frameInterval());
        // Waits until the picture is really drawn, so that its cost falls into this frame and not
        // into the other side's.
        glFinish();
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

    // Needs a frame of the sprites before it: shader, texture and both buffers are still bound
    // from there.
    void frame()
    {
        glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        for (int i = 0; i < SPRITES; ++i)
        {
            const Vec2 at = places[i] = move(places[i]);
            // The left edge of the sprite's block in the sheet: sprite 17 has colour 1, which
            // begins at 4.
            const uint16_t dot = uint16_t(i % COLORS * SIDE);
            for (int corner = 0; corner < 4; ++corner)
            {
                // The lower bit of the corner says right, the upper one top, so corner 2 is the
                // top left one.
                const int right = corner & 1, top = corner >> 1;
                vertices[i * 4 + corner] = {.at = {at.x + float(right * SIDE), at.y + float(top * SIDE)},
                                            .texture = {float(dot + right * SIDE) / (COLORS * SIDE), float(1 - top)},
                                            .color = WHITE,
                                            .edges = {dot, 0, uint16_t(dot + SIDE), SIDE}};
            }
        }
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof vertices[0]), vertices.data(),
                     GL_STREAM_DRAW);
        // Two triangles a sprite. The null pointer stands for the start of the bound index buffer.
        glDrawElements(GL_TRIANGLES, SPRITES * 6, GL_UNSIGNED_SHORT, nullptr);
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
        glFinish();
    }

private:
    std::vector<Vec2> places;
    std::vector<Canvas::Vertex> vertices;
};

std::vector<uint8_t> pixels()
{
    const Size frame = Director::frameSize();
    std::vector<uint8_t> result(size_t(frame.width) * size_t(frame.height) * 4);
    glReadPixels(0, 0, int(frame.width), int(frame.height), GL_RGBA, GL_UNSIGNED_BYTE, result.data());
    return result;
}

void MovingSprites(benchmark::State& state)
{
    const BlockShow show(dots());
    Sprites sprites;
    Bare bare;
    // Both sides draw one frame from the same start. Later compare() runs each once a turn, so
    // they stay in step.
    sprites.frame();
    const std::vector<uint8_t> drawn = pixels();
    bare.frame();
    if (drawn != pixels())
        return fail(state, "The bare loop draws another picture");
    if (Director::drawCalls() != 1)
        return fail(state, "More than one draw call");
    compare(
        state, [&] { sprites.frame(); }, [&] { bare.frame(); }, LIMIT);
}
BENCHMARK(MovingSprites)->UseManualTime()->Iterations(300)->Unit(benchmark::kMillisecond);
}
