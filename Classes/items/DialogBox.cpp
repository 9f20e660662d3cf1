#include "items/DialogBox.h"

namespace
{
constexpr Color SHADE{0, 0, 0, 102};
}

void closePopup(BaseLayer* popup)
{
    if (BaseLayer* screen = screenOf(popup))
        screen->setEnableAllButtons(true);
    popup->removeFromParent();
}

BaseLayer* screenOf(const Node* node)
{
    for (Node* above = node->parent(); above; above = above->parent())
        if (auto* screen = dynamic_cast<BaseLayer*>(above))
            return screen;
    return nullptr;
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

Action growIn()
{
    return backOut(scaleTo(0.3f, 1));
}

// By its full size, also while it still grows.
bool isBeside(const Node* box, const Touch& touch)
{
    if (!box)
        return true;
    const Vec2 corner = box->position() - box->size().center();
    return !Rect{corner.x, corner.y, box->width(), box->height()}.contains(box->parent()->toLocal(touch.at));
}
