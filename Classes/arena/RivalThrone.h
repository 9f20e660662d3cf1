#pragma once

#include "arena/RivalRing.h"
#include "engine/Engine.h"

// Who holds the throne, beside the ring of rivals, with the buttons that lead on from there.
class RivalThrone : public Node
{
public:
    enum Button
    {
        CHALLENGE = 1, // not for the holder
        REWARDS = 2,
        TEAM = 3
    };

    static RivalThrone* create(const RivalRing& ring, const MenuItem::Pressed& pressed);
    Node* button(Button button) const { return menu->child(button); }

private:
    void addTitle(const RivalRing& ring);
    void addHolder(const RivalRing& ring);

    Menu* menu = nullptr;
};
