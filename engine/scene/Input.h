#pragma once

#include "engine/scene/Touch.h"

// What the player does, given to the nodes that listen. The director calls it; one finger counts at a time.
class Input
{
public:
    // Again: it is the second half of a double click, which taps nothing if the first one has changed what lay at its
    // place, nor anything that has only come since. It was meant for what lay there before.
    static void touchDown(Vec2 at, int finger, bool again);
    static void touchMove(Vec2 at, int finger);
    static void touchUp(Vec2 at, int finger);
    static void touchCancel();
    static void keyReleased(int key);
    static void reset(); // no finger is down, no field has the keyboard

    static void add(TouchListener* listener);
    static void remove(TouchListener* listener);
    static void addKeys(Node* node);
    static void forget(const Node* node); // it is being destroyed

private:
    static void claim();
};
