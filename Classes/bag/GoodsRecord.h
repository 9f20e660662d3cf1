#pragma once

#include "engine/Engine.h"

#include <vector>

class MoneyTag;
class Package;

constexpr int STAR_UP_FRAGMENT = 1137002; // an item that pays as a currency does

// One offer: so many of an item for so much of a currency or of another item.
struct GoodsRecord
{
    static constexpr int FULL_PRICE = 10;

    int id = 0; // for the server
    int place = 0;
    int itemID = 0;
    int count = 1;
    int money = 0; // what pays
    int listPrice = 0;
    int discount = FULL_PRICE; // tenths of the list price that are left of it
    bool soldOut = false;

    int price() const;
};

std::vector<GoodsRecord> readGoods(Package& reply); // in the order of their places

enum class PriceFor
{
    BUYER, // red while it is too much
    OWNER
};
MoneyTag* createPrice(const GoodsRecord& goods, const TextStyle& text, PriceFor reader = PriceFor::BUYER);
