/*
 * Opens a window with a GLES 2 context, on a display or in memory, turns SDL's events into calls
 * to Director and Application, and draws scenes through a Canvas. open() has to succeed first;
 * draw() and capture() give nothing while the window is closed. Window, context and canvas are
 * shared statics: close() only hides the window, and a later open() shows it again or replaces it
 * under the same context.
 */
#include "engine/draw/Window.h"

#include "engine/base/Log.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/scene/Stagehand.h"
#include "engine/scene/TextInput.h"
#include "engine/system/Director.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <string_view>
#include <utility>

namespace
{
// Once made they stay: the driver takes long to load, and textures may be kept from one start to the next.
SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
Canvas* canvas = nullptr;
bool shown = false;

void destroyWindow()
{
    if (window)
        SDL_DestroyWindow(window);
    window = nullptr;
}

// Panels and the window's own title take some of the screen.
Size onScreen(Size frame)
{
    constexpr int TITLE = 40;
    SDL_Rect screen, room;
    if (!Window::hasDisplay() || SDL_GetDisplayBounds(0, &screen) != 0 || SDL_GetDisplayUsableBounds(0, &room) != 0)
        return frame;
    return Window::fit(frame, {float(screen.w), float(screen.h)}, {float(room.w), float(room.h - TITLE)});
}

bool makeWindow(const std::string& title, Size frame)
{
    const Size size = onScreen(frame);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.width),
                              int(size.height), SDL_WINDOW_OPENGL);
    return window;
}

bool makeContext(const std::string& title, Size frame, bool offscreen)
{
    // SDL picks its driver when video starts, so this comes first; the override wins over the
    // environment variable too.
    if (offscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // Otherwise SDL would also report a touch as a mouse press, and it would arrive twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1"); // it shows the letters, too, from which words are made
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return false;
    constexpr std::pair<SDL_GLattr, int> NEEDED[] = {
        {SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
        {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
        {SDL_GL_CONTEXT_MINOR_VERSION, 0},
        {SDL_GL_RED_SIZE, 8},
        {SDL_GL_GREEN_SIZE, 8},
        {SDL_GL_BLUE_SIZE, 8},
        {SDL_GL_ALPHA_SIZE, 8},
        {SDL_GL_DEPTH_SIZE, 24},
        {SDL_GL_STENCIL_SIZE, 8},
    };
    // SDL reads these when it creates the window, so they can't wait.
    for (const auto& [attribute, value] : NEEDED)
        SDL_GL_SetAttribute(attribute, value);
    SDL_GL_LoadLibrary(nullptr); // once more than the window does: it outlives a window that is replaced
    context = makeWindow(title, frame) ? SDL_GL_CreateContext(window) : nullptr;
    if (context)
        return true;
    // Before the clean-up, whose SDL calls may replace the error text.
    logLine("No window: %s", SDL_GetError());
    destroyWindow();
    // open() may try again offscreen, and the driver is picked anew only when video starts again.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

// From the window's own points, y downwards, to the stage's.
Vec2 onStage(float x, float y)
{
    // The mouse comes in window points. On a stage of 1136 x 640 in a window of 994 x 560, (497,
    // 140) becomes x = 568 and y = 640 - 140 * 640 / 560 = 480.
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const Size stage = Director::windowSize();
    return {x * stage.width / float(width), stage.height - y * stage.height / float(height)};
}

// The input method shows its letters and words under the cursor, and rests while nobody types.
void followCursor()
{
    static SDL_Rect last;
    const TextField* field = Stagehand::field();
    if (!field && SDL_IsTextInputActive())
        SDL_StopTextInput();
    if (!field)
        return;
    if (!SDL_IsTextInputActive())
        SDL_StartTextInput();

    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const float scale = float(width) / Director::windowSize().width;
    const Rect cursor = field->cursorOnStage();
    // SDL counts from the top and wants the upper edge: at scale 0.5 in a window 320 high, a
    // cursor at y = 100, 40 high, starts at 320 - 140 * 0.5 = 250.
    const SDL_Rect place{int(cursor.x * scale), height - int((cursor.y + cursor.height) * scale),
                         int(cursor.width * scale), int(cursor.height * scale)};
    if (!SDL_RectEquals(&place, &last))
        SDL_SetTextInputRect(&(last = place));
}

// The mouse is finger 0.
int finger(const SDL_TouchFingerEvent& touch)
{
    // The mask keeps it within an int, the 1 keeps it apart from the mouse.
    return int(touch.fingerId & 0xffffff) + 1;
}

Vec2 place(const SDL_TouchFingerEvent& touch)
{
    // Fingers come as fractions of the window, y downwards: 0.25 on a stage 640 high is 0.75 * 640
    // = 480.
    const Size stage = Director::windowSize();
    return {touch.x * stage.width, (1 - touch.y) * stage.height};
}

void touchDown(Vec2 at, int finger, uint32_t time)
{
    constexpr uint32_t SOON = 450; // ms
    constexpr float NEAR = 40;     // points
    static std::pair<uint32_t, Vec2> last;
    // Each press is compared with the one just before it, matched or not: in one place at 1000,
    // 1300 and 1700 ms, the second and third both count as quick repeats. The unsigned difference
    // stays right when the clock wraps.
    const auto [lastTime, lastPlace] = std::exchange(last, {time, at});
    Director::touchDown(at, finger, time - lastTime <= SOON && lastPlace.distance(at) <= NEAR);
}

// These keys give no SDL_TEXTINPUT, by which typed characters arrive.
void handleKey(SDL_Keycode key)
{
    if (key == SDLK_BACKSPACE)
        Director::typed("\b");
    else if (key == SDLK_RETURN || key == SDLK_KP_ENTER)
        Director::typed("\n");
}

void handleWindow(uint8_t event, Application& application)
{
    if (event == SDL_WINDOWEVENT_MINIMIZED)
    {
        // Comes first, as the release of a held finger may never arrive.
        Director::touchCancel();
        application.enteredBackground();
    }
    else if (event == SDL_WINDOWEVENT_RESTORED)
        application.enteredForeground();
}

void handle(const SDL_Event& event, Application& application)
{
    switch (event.type)
    {
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            touchDown(onStage(float(event.button.x), float(event.button.y)), 0, event.button.timestamp);
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
            Director::touchMove(onStage(float(event.motion.x), float(event.motion.y)));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            Director::touchUp(onStage(float(event.button.x), float(event.button.y)));
        break;
    case SDL_FINGERDOWN:
        touchDown(place(event.tfinger), finger(event.tfinger), event.tfinger.timestamp);
        break;
    case SDL_FINGERMOTION:
        Director::touchMove(place(event.tfinger), finger(event.tfinger));
        break;
    case SDL_FINGERUP:
        Director::touchUp(place(event.tfinger), finger(event.tfinger));
        break;
    case SDL_KEYDOWN:
        handleKey(event.key.keysym.sym);
        break;
    case SDL_KEYUP:
        if (event.key.keysym.sym == SDLK_ESCAPE)
            Director::keyReleased(KEY_BACK);
        break;
    case SDL_TEXTINPUT:
        Director::typed(event.text.text);
        break;
    case SDL_WINDOWEVENT:
        handleWindow(event.window.event, application);
        break;
    }
}
}

// The wish for offscreen counts only while there is no context; later calls keep the driver and at
// most replace the window.
bool Window::open(const std::string& title, Size frame, bool offscreen)
{
    if (!context)
    {
        if ((offscreen || !makeContext(title, frame, false)) && !makeContext(title, frame, true))
            return false;
        if (!offscreen && !hasDisplay())
            std::puts("No window: the display can't be opened"); // for who started the game, not for the log
        canvas = new Canvas;
    }
    else if (Window::frame() != onScreen(frame))
    {
        // The context outlives its window and is bound to the new one, so the canvas can stay.
        destroyWindow();
        if (!makeWindow(title, frame) || SDL_GL_MakeCurrent(window, context) != 0)
            return false;
    }
    SDL_SetWindowTitle(window, title.c_str());
    SDL_ShowWindow(window);
    shown = true;
    return true;
}

void Window::close()
{
    if (shown)
        SDL_HideWindow(window);
    shown = false;
}

bool Window::isOpen()
{
    return shown;
}

bool Window::hasDisplay()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && driver != std::string_view("offscreen") && driver != std::string_view("dummy");
}

Size Window::fit(Size frame, Size screen, Size room)
{
    const auto times = [frame](Size size) { return std::min(size.width / frame.width, size.height / frame.height); };
    // Smaller in steps of 1/16: 1136 x 640 fits 0.901 times into 1024 x 728; floor(14.4) / 16 =
    // 0.875 gives 994 x 560.
    if (times(room) < 1)
        return frame * (std::floor(times(room) * 16) / 16); // of 1136 x 640 that is always whole pixels
    // Larger in steps of a half, at least 1: a screen of 3840 x 2160 holds that frame 3.375 times,
    // two thirds are 2.25, so it opens at 2; on 1920 x 1080 it stays at 1.
    return frame * std::max(1.f, std::floor(times(screen) * 2 / 3 * 2) / 2);
}

Size Window::frame()
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {float(width), float(height)};
}

bool Window::handleEvents(Application& application)
{
    followCursor();
    bool goesOn = true;
    for (SDL_Event event; SDL_PollEvent(&event);)
    {
        // The queue is emptied even after a quit, and no later event turns the answer back.
        goesOn = goesOn && event.type != SDL_QUIT;
        handle(event, application);
    }
    return goesOn;
}

int Window::draw(Node* scene)
{
    if (!isOpen())
        return 0;
    const int calls = canvas->drawScene(scene, Director::windowSize(), frame());
    SDL_GL_SwapWindow(window);
    return calls;
}

Image Window::capture(Node* scene)
{
    if (!isOpen())
        return {};
    const Size size = frame();
    canvas->drawScene(scene, Director::windowSize(), size);

    Image upsideDown(int(size.width), int(size.height));
    // Read before a swap, after which the back buffer's content is undefined.
    glReadPixels(0, 0, upsideDown.width, upsideDown.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    Image image(upsideDown.width, upsideDown.height);
    const size_t row = size_t(image.width) * 4;
    // GL gives the lowest row first: of 3 rows, 0 is taken from 2, 1 from 1, 2 from 0.
    for (int y = 0; y < image.height; ++y)
        std::copy_n(&upsideDown.pixels[(image.height - 1 - y) * row], row, &image.pixels[y * row]);
    return image;
}
