#pragma once

#include "engine/base/Value.h"

#include <functional>

class BaseLayer;
class Package;

// What the player is given, as replies list it. Here ids and counts follow each other in one list.
//
//     const ValueVector rewards = readRewards(reply);
//     if (!reply.complete())
//         return;
//     receiveRewards(this, rewards);
ValueVector readRewards(Package& reply);
ValueVector readRewardGroups(Package& reply); // several such lists behind their number, as one

enum class Packs // of currency
{
    OPENED, // turn into what they hold
    KEPT    // lie in the bag
};
// Items go into the bag, currencies into the purse.
void giveRewards(const ValueVector& rewards, Packs packs = Packs::OPENED);

// Gives them and shows them to the player, who then goes on with the screen.
void receiveRewards(BaseLayer* screen, const ValueVector& rewards, Packs packs = Packs::OPENED);

// The same for a reply that is a list of rewards and nothing else. What it means for the screen is noted first. A reply
// that is cut short changes nothing.
//
//     receiveRewards(this, reply, [this] { states[asked] = ClaimState::CLAIMED; });
void receiveRewards(BaseLayer* screen, Package& reply, const std::function<void()>& note, Packs packs = Packs::OPENED);
