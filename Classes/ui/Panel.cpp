/*
 * Puts a shade and a titled panel into a dialog and decides which touches close it. addPanel()
 * adds the shade before the panel, so that it lies below, and gives it the touch handling. The
 * panel then grows in, unless its growth is 0 or the tutorial is active for the dialog's tag. That
 * tag must therefore be set before the call.
 */
#include "ui/Panel.h"

#include "guide/Tutorial.h"
#include "ui/Utils.h"

namespace
{
// By its full size, also while it still grows.
bool isBeside(const Node* panel, const Touch& touch)
{
    // The position is the panel's middle. Its scale is left out: a panel of 400 by 200 at (480,
    // 320) has its corner at (280, 220) from the first frame on.
    const Vec2 corner = panel->position() - panel->size().center();
    return !Rect{corner.x, corner.y, panel->width(), panel->height()}.contains(panel->parent()->toLocal(touch.at));
}

// Keeps every touch from what lies behind the dialog. A dialog that takes touches gets those that don't close it.
void takeTouches(Node* shade, BaseLayer* dialog, const Node* panel, bool closesBeside)
{
    // Asked at both ends of a touch: a tap must begin and end beside the panel, and the buttons
    // must be enabled both times.
    const auto closes = [=](const Touch& touch) {
        return closesBeside && dialog->buttonsEnabled && isBeside(panel, touch);
    };
    // Shared, because the two handlers are separate closures and the second needs what the first
    // found.
    const auto began = std::make_shared<bool>();
    shade->onTouch({
        .began =
            [=](const Touch& touch) {
                *began = closes(touch);
                // False leaves the touch to the dialog's own listener; without one, the shade
                // takes it.
                return *began || !dialog->getTouchListener();
            },
        .ended =
            [=](const Touch& touch) {
                if (*began && closes(touch))
                    dialog->close();
            },
        .cancelled = [](const Touch&) {},
    });
}
}

TitledPanel* addPanel(BaseLayer* dialog, const PanelLook& look)
{
    Node* shade = dialog->add(ColorLayer::create({0, 0, 0, look.shade}));
    TitledPanel* panel =
        dialog->add(TitledPanel::create({.size = look.size,
                                         .picture = look.picture,
                                         .title = look.title,
                                         .titleDrop = look.titleDrop,
                                         .close = look.closeButton ? button(dialog, &BaseLayer::close) : nullptr,
                                         .corner = look.corner,
                                         .closeTag = look.closeTag}),
                    {.at = dialog->size().center() + look.shift});
    takeTouches(shade, dialog, panel, look.closesBeside);
    const bool isGuided = tutorial && tutorial->isActiveByTag(dialog->tag()); // the hand points at once
    if (look.growth > 0 && !isGuided)
    {
        // growIn() goes from the present scale to 1, so the panel must start at nothing.
        panel->setScale(0);
        panel->run(growIn(look.growth));
    }
    return panel;
}
