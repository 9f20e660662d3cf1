#pragma once

#include <map>
#include <set>
#include <string>

struct Player;

// What a player has bought for real money.
struct Purchases
{
    struct Order
    {
        int goods = 0; // a row of the table Recharge
        bool isPaid = false;
    };
    std::map<std::string, Order> orders;
    std::set<int> tiers; // bought at least once
    int diamonds = 0;    // in all, without what came on top

    struct Today
    {
        std::set<int> packs;
    };
};

// The channel service has been paid so much for an order. False: not for one of this player's, or it was delivered
// before.
bool deliver(Player& player, const std::string& order, int yuan);
