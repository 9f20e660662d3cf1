#pragma once

#include "local/replies/Reply.h"

#include <map>
#include <string>
#include <vector>

// What is sold for real money, and the gifts of VIP levels.

Package tierBonuses(const std::map<int, int>& bonuses); // by tier
Package orderMade(const std::string& order);
Package diamondsBought(int bonus, int diamonds, int vip, int vipExp); // the player's totals

Package packsForSale(const std::vector<int>& bought, const std::map<int, Rewards>& contents);
Package packBought(int diamonds, const Rewards& rewards); // the rewards are not among the diamonds

Package vipGiftBought(int diamonds, const Rewards& rewards); // the same here
