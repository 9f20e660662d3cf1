#pragma once

#include "engine/scene/Menu.h"

// The framed panel of most dialogs: a title between two ornaments and, in the corner, the button that closes it. It is
// placed by its centre.
//
//     add(TitledPanel::create({.size = PANEL, .title = "ui_xbiaoti_liaot.png", .close = pressed, .closeTag = CLOSE}),
//         {.at = size().center()});
class TitledPanel : public Node
{
public:
    struct Look
    {
        Size size;
        std::string picture = {}; // in place of the frame, gives the size
        std::string title = {};   // a picture; empty: see addTitle
        float titleDrop = 30;     // from the upper edge to the title's middle
        MenuItem::Pressed close = {};
        Vec2 corner{10, 10}; // from the upper right corner to the button's middle
        int closeTag = NO_TAG;
    };

    static TitledPanel* create(const Look& look);
    bool init() override;

    Menu* menu() const { return buttons; } // lies above all that is added to the panel

private:
    void addGround(const std::string& picture);

    Menu* buttons = nullptr;
};

// A title between its two ornaments, for what is no such panel or has another title than a picture. With a gap they
// stand that far from its edges; without one, in the same place for all but long titles.
void addTitle(Node* parent, Node* title, Vec2 at, float gap = 0);
