#pragma once

#include "ui/BaseLayer.h"

// What a full screen has in common with all others. Everything but the title has a usual value.
struct ScreenLook
{
    std::string title;                               // the picture of its name
    std::string ground = "ui_tongyongbeijingtu.png"; // empty: the screen has one of its own
    uint8_t shade = 0;                               // darkens the ground

    Size window = {};         // the framed window in the middle; without a size there is none
    float windowDrop = 20;    // from the middle of the screen to that of the window
    bool windowField = false; // a darker field within the frame

    MenuItem::Pressed back = {}; // the screen's close() by default
    enum
    {
        PLAYER,
        GUILD,
        NONE
    } resources = PLAYER; // the bar at the top

    // Under which the screen finds the parts again.
    int menuTag = NO_TAG;
    int backTag = NO_TAG;
    int windowTag = NO_TAG;
};

// The parts that a screen goes on to fill.
struct ScreenFrame
{
    Menu* menu;   // holds the back button
    Node* window; // null if there is none
    Vec2 origin;  // the window's lower left corner
};

// Builds it all:
//
//     const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_paihb.png", .window = {804, 454}});
//     frame.window->add(...);
ScreenFrame addScreenFrame(BaseLayer* screen, const ScreenLook& look);
