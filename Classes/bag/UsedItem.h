#pragma once

#include "engine/base/Value.h"

#include <optional>

class Package;

// What using an item has brought: things to show and, from some, experience for the VIP level.
struct UsedItem
{
    ValueVector rewards;
    int vipExp = 0;
};

// Brings the player's record up to date, but for the item that is gone. None: the reply is cut short, and nothing has
// changed.
//
//     if (const auto used = receiveUse(reply, itemID, count))
//         pay({itemID, count});
std::optional<UsedItem> receiveUse(Package& reply, int itemID, int count);
