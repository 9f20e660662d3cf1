#pragma once

#include "engine/base/Value.h"

class Package;

// What the player is given, as replies list it. Here ids and counts follow each other in one list.
//
//     const ValueVector rewards = readRewards(*reply);
//     if (!reply->complete())
//         return requestFailed(reply->command);
//     giveRewards(rewards);
//     ItemGetEffect::Create(this, rewards);
ValueVector readRewards(Package& reply);
void giveRewards(const ValueVector& rewards); // items into the bag, currencies to the others
