#include "equipment/EquipSlot.h"

#include "player/GameUser.h"
#include "ui/Locks.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* EQUIPMENT = "6";
constexpr const char* TREASURES = "22";
constexpr int FIRST_TREASURE = 4;
}

bool isEquipSlotOpen(int slot)
{
    return user->getOpenLvLimit(EQUIPMENT).empty() &&
           (slot < FIRST_TREASURE || user->getOpenLvLimit(TREASURES).empty());
}

bool canEnterEquipSlot(BaseLayer* screen, int slot)
{
    return canEnter(screen, EQUIPMENT) && canWearTreasure(screen, slot);
}

bool canWearTreasure(BaseLayer* screen, int slot)
{
    return slot < FIRST_TREASURE || canEnter(screen, TREASURES);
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
