#pragma once

#include "local/replies/Shops.h"

#include <map>

// What the shops offer a player at the moment.
struct Shops
{
    struct Counter
    {
        std::vector<Goods> goods;
        int round = 0;      // grows with each set of goods
        std::string period; // of the day that the goods are for
    };
    std::map<int, Counter> counters; // by shop

    struct Today
    {
        std::map<int, int> refreshes;
    };
};
