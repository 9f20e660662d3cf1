#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

#include <functional>
#include <string>

class Node;
class Scene;
class Image;

// What the game answers when the device starts it, hides it and shows it again.
class Application
{
public:
    virtual ~Application() = default;
    virtual void launched() = 0; // the window is there; runs the first scene
    virtual void enteredBackground() {}
    virtual void enteredForeground() {}
};

constexpr int KEY_BACK = 6; // Escape on a desktop

// Runs the show: the window, the running scene, time, input. All of it on the game's one thread.
//
// A tick goes: results of other threads, timers, actions, drawing. A new scene takes over as soon as the tick, touch,
// key or reply that asked for it is dealt with; from the request on only the running callback goes on in the old one.
class Director
{
public:
    // Which side of the design size fills the window; the other one gives way.
    enum class Fit
    {
        WIDTH,
        HEIGHT
    };

    struct Options
    {
        std::string title;
        Size frame{1136, 640}; // the window, in pixels
        enum
        {
            WINDOW,
            OFFSCREEN,
            BLIND // no GL context; everything but drawing works
        } screen = WINDOW;
        std::string writablePath; // ends in "/"; empty: the user's data folder, under the title's name
    };

    static void start(const Options& options);
    static void stop();                           // everything back to how it was before start()
    static int runLoop(Application& application); // until quit()
    static void quit();

    static void setDesignSize(Size size, Fit fit);
    static Size windowSize(); // in design points; before setDesignSize, the frame's
    static Size visibleSize();
    static Vec2 visibleOrigin();
    static Size frameSize(); // in pixels
    static void setFrameInterval(float seconds);
    static float frameInterval();

    static Scene* scene();                  // the running one
    static void replaceScene(Scene* scene); // the last request wins

    // Nothing is drawn, no timer runs, results wait. The first tick afterwards counts one frame interval.
    static void pause();
    static void resume();

    static void tickOutsideScenes(Node* node); // lives and ticks whatever scene runs, until stop()

    // From any thread: runs on the game's thread at the start of its next tick.
    static void later(std::function<void()> result);

    // What the window calls, and tests do by hand. Places are in design points.
    static void tick(float seconds);
    static void touchDown(Vec2 at, int finger = 0, bool again = false); // again: soon after another and near to it
    static void touchMove(Vec2 at, int finger = 0);
    static void touchUp(Vec2 at, int finger = 0);
    static void touchCancel(); // whichever finger is down: its end will not be heard
    static void keyReleased(int key);
    static void typed(const std::string& text); // into the field that has the keyboard; "\b" erases, "\n" is return

    static Image capture(); // draws the running scene and reads it back
    static int drawCalls(); // of the last frame

private:
    friend class Stagehand;
    static void changeScene();
};
