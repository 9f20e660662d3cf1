#pragma once

#include "engine/base/Value.h"

#include <optional>
#include <vector>

class Package;

// What can be made of what, without a limit: the rows of the table Exchange.
struct ExchangeOffer
{
    int id;
    int system;
    int costID, cost;  // an item or a currency, and how much of it
    int itemID, count; // what it gives
    ValueVector price() const { return {costID, cost}; }
};

enum ExchangeSystem // the screens that offer some of them
{
    FRAGMENT_EXCHANGE = 3,
    LEAGUE_EXCHANGE = 5
};
std::vector<ExchangeOffer> exchangeOffers(int system); // in the order of their numbers
std::optional<ExchangeOffer> exchangeOf(int material); // from the bag: what the material itself turns into

// The item and how many of it the player has got. They aren't given yet.
//
//     const ValueVector made = readExchanged(reply);
//     if (!reply.complete())
//         return;
//     pay(offer.price());
//     receiveRewards(this, made, Packs::KEPT);
ValueVector readExchanged(Package& reply);
