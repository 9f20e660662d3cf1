/*
 * Shades a dialog and centres its box, and tells whether a touch lies outside that box.
 */
#include "items/DialogBox.h"

#include "shell/Utils.h"

namespace
{
constexpr Color SHADE{0, 0, 0, 102};
}

void showBox(Node* dialog, Node* box, bool grows)
{
    dialog->add(ColorLayer::create(SHADE));
    dialog->add(box, {.at = dialog->size().center(), .anchor = CENTER, .tag = BOX_TAG});
    if (!grows)
        return;
    box->setScale(0);
    box->run(growIn());
}

// By its full size, also while it still grows.
bool isBeside(const Node* box, const Touch& touch)
{
    if (!box)
        return true;
    // Counts on the anchor in the middle: 400 by 300 at (480, 320) starts at (280, 170).
    const Vec2 corner = box->position() - box->size().center();
    return !Rect{corner.x, corner.y, box->width(), box->height()}.contains(box->parent()->toLocal(touch.at));
}
