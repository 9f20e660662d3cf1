#pragma once

#include "ui/BaseLayer.h"
#include "ui/TitledPanel.h"

struct PanelLook
{
    Size size = {};
    std::string picture = {}; // a file in place of the frame, which gives the size
    std::string title = {};   // a picture between two ornaments
    float titleDrop = 30;     // from the upper edge to the title's middle
    Vec2 corner{10, 10};      // from the upper right corner to the middle of the button that closes the dialog
    int closeTag = NO_TAG;
    bool closeButton = true;
    uint8_t shade = 200;
    float growth = 0.3f;       // seconds; 0: it is there at once, as for any guided step of its own
    Vec2 shift = {};           // from the middle of the window
    bool closesBeside = false; // also by a tap beside the panel
};

// What a dialog has in common with all others, as addScreenFrame() for a screen: the darkened screen below, which gets
// no touch, and a panel with a button that closes the dialog. Called in the dialog's init().
//
//     TitledPanel* panel = addPanel(this, {.size = {512, 312}, .title = "ui_biaotizi_genghuanhuiz.png"});
//     panel->add(...);
TitledPanel* addPanel(BaseLayer* dialog, const PanelLook& look);
