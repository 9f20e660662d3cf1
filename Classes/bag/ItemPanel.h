#pragma once

#include "engine/Engine.h"

// What the chosen item of the bag is, and what can be done with it.
class ItemPanel : public Node
{
public:
    enum Button
    {
        SELL = 15,
        USE = 16
    };
    static ItemPanel* create(MenuItem::Pressed sell, MenuItem::Pressed use);
    void show(int itemID);

private:
    Node* item = nullptr;
};
