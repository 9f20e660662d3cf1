#pragma once

#include "local/tour/Sight.h"
#include "player/RedTips.h"

// Whether a red dot is to be seen in the corner of a tab.
inline bool hasDot(int tab)
{
    const Node* below = Sight::find(tab);
    return Sight::find([=](const Node& node) {
        return dynamic_cast<const RedTips*>(&node) && below->contains({.at = node.toWorld({})});
    });
}
