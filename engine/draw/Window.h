#pragma once

#include "engine/base/Geometry.h"

#include <string>

class Application;
class Image;
class Node;

// The window and its GL context. The director opens it and hands it the scene to draw; the window hands the director
// what the player does: touches in design points, the back key, and typed text ("\b" erases, "\n" is return).
class Window
{
public:
    // Drawn in memory when asked for or when the machine has no display. False where there is no GL at all.
    static bool open(const std::string& title, Size frame, bool offscreen);
    static void close();
    static bool isOpen();
    static bool hasDisplay();
    static Size frame(); // in pixels

    // How large it opens on a screen with so much room: smaller if it must, else up to two thirds of the screen.
    static Size fit(Size frame, Size screen, Size room);

    static bool handleEvents(Application& application); // false once the player has closed the window
    static int draw(Node* scene);                       // and shows it; gives the number of draw calls
    static Image capture(Node* scene);
};
