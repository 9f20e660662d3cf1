#pragma once

#include "ui/BaseLayer.h"

// What was opened last over a screen, whatever it is: announcements and tips lie above it. Null if that is nothing.
inline BaseLayer* openedOver(const BaseLayer* screen)
{
    BaseLayer* opened = nullptr;
    for (const Ref<Node>& child : screen->children())
        if (auto* layer = dynamic_cast<BaseLayer*>(child.get()); layer && layer->z() <= 3)
            opened = layer;
    return opened;
}
