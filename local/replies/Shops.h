#pragma once

#include "local/replies/Reply.h"

// The shops. Prices are the list's: a discount leaves so many tenths of them.

struct Goods
{
    int id = 0;
    int place = 0;
    int item = 0;
    int count = 1;
    int money = 1;
    int price = 0;
    int discount = 10;
    bool soldOut = false;
};

Package shopGoods(int refreshes, const std::vector<Goods>& goods);
Package shopRefreshed(int diamonds, int refreshes, const std::vector<Goods>& goods);
Package goodsBought(int money, int balance);
