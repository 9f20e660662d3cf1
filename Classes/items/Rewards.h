#pragma once

#include "engine/base/Value.h"

class BaseLayer;
class Package;

// What the player is given, as replies list it. Here ids and counts follow each other in one list.
//
//     const ValueVector rewards = readRewards(*reply);
//     if (!reply->complete())
//         return requestFailed(reply->command);
//     receiveRewards(this, rewards);
ValueVector readRewards(Package& reply);
void giveRewards(const ValueVector& rewards); // items into the bag, currencies to the others

// Gives them and shows them to the player, who then goes on with the screen.
void receiveRewards(BaseLayer* screen, const ValueVector& rewards);
