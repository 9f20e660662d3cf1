#pragma once

#include "ui/BaseLayer.h"

#include <functional>

// What an item or a currency is: its icon, its name, how much of it the player owns and what it is for. Opened by its
// id it stays until a tap beside its box; shown to a finger that rests on an icon, it goes with the finger.
class ItemDialog : public BaseLayer
{
public:
    static ItemDialog* Create(BaseLayer* screen, int id);
    static ItemDialog* CreateByTouch(BaseLayer* screen, int id); // whoever opened it closes it
    static ItemDialog* createFor(BaseLayer* screen, Node* box);  // the same with something else in it
    static ItemDialog* create() { return make<ItemDialog>(); }

    void setDialogPostion(Vec2 center); // on the stage

private:
    void cover(const BaseLayer* screen);

    Node* box = nullptr;
};

// Shows what an icon is as long as a finger rests on it, beside the icon. A finger that moves on scrolls the list as
// always. An icon whose id is neither a currency's nor an item's does nothing.
//
//     showItemWhileHeld(row->add(user->getItemSpirte(id, count), {.at = {60, 40}}), id);
//
// `lifted` hears of a finger that did not move away: so an icon can also be chosen.
void showItemWhileHeld(Node* icon, int id, Callback<void()> lifted = {});

// The same with something else in place of the item's box.
//
//     showWhileHeld(button, [this](const Touch&) { return createBonuses(); });
void showWhileHeld(Node* place, std::function<Node*(const Touch& touch)> show, Callback<void()> lifted = {});
