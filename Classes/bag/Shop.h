#pragma once

#include "net/HttpDelegate.h"

enum ShopType : int
{
    SHOP_NORMAL = 1,
    SHOP_ARENA = 2,
    SHOP_TRIAL = 3,
    SHOP_GUILD = 4,
    SHOP_STAR_UP = 5
};

// The shops, each with goods and a currency of its own.
class Shop : public HttpDelegate
{
public:
    static Shop* create() { return make<Shop>(); }
    void initUI(ShopType type);
};
