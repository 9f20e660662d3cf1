#pragma once

#include "ui/BaseLayer.h"

#include <functional>

// Tells what an icon is when the player touches it: in a box next to it, with its name, how much of it the player owns
// and what it is for. After a tap the box stays until the next one, wherever that is; a finger that rests sees it as
// long as it rests. What the next tap is on answers at once. An icon whose id is neither a currency's nor an item's
// does nothing.
//
//     showItemOnTouch(row->add(user->getItemSpirte(id, count), {.at = {60, 40}}), id);
//
// An icon that a tap chooses tells only a finger that rests. `chosen` hears of the taps.
void showItemOnTouch(Node* icon, int id, Callback<void()> chosen = {});

// The same with something else in place of the item's box.
//
//     showOnTouch(button, [this] { return createBonuses(); });
void showOnTouch(Node* place, std::function<Node*()> createBox, Callback<void()> chosen = {});

// --- Kept for code that knows it by this name. The game itself uses those above

// The item's box as a popup.
class ItemDialog : public BaseLayer
{
public:
    static ItemDialog* create() { return make<ItemDialog>(); }
    static ItemDialog* Create(BaseLayer* screen, int id);        // stays until a tap beside the box
    static ItemDialog* CreateByTouch(BaseLayer* screen, int id); // whoever opened it closes it
    void setDialogPostion(Vec2 center);                          // on the stage

private:
    void open(BaseLayer* screen);

    Node* box = nullptr;
};
