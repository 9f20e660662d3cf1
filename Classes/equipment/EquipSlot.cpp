/*
 * Draws what a pet wears in a slot and decides whether that slot can be used. The first four slots
 * depend on the equipment feature, the treasure slots from 4 on need the treasure feature too.
 * isEquipSlotOpen() only looks, while the other two checks go through canEnter() with the screen.
 */
#include "equipment/EquipSlot.h"

#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Locks.h"
#include "ui/Utils.h"

namespace
{
constexpr int FIRST_TREASURE = 4;
}

bool isEquipSlotOpen(int slot)
{
    return user->getOpenLvLimit(Feature::EQUIP_QUALITY).empty() &&
           (slot < FIRST_TREASURE || user->getOpenLvLimit(Feature::TREASURES).empty());
}

bool canEnterEquipSlot(BaseLayer* screen, int slot)
{
    // If the first feature is locked, the second isn't asked, so the player hears one reason at
    // most.
    return canEnter(screen, Feature::EQUIP_QUALITY) && canWearTreasure(screen, slot);
}

bool canWearTreasure(BaseLayer* screen, int slot)
{
    return slot < FIRST_TREASURE || canEnter(screen, Feature::TREASURES);
}

Node* createEquipSlot(const std::string& petID, int slot)
{
    Node* icon = user->getEquipSpirte(petID, slot);
    if (isEquipSlotOpen(slot))
        return icon;
    Sprite* lock = icon->add(Sprite::create("ui_icon_suo.png"), {.at = icon->size().center(), .z = 1});
    lock->setScale(scaleToWidth(lock, icon->width()));
    return icon;
}
