#pragma once

#include "net/HttpDelegate.h"

enum BuyResType : int
{
    BUY_GOLD = 1,
    BUY_STAMINA = 2
};

// Buys gold, stamina or battles for diamonds.
class DialogBuyRes : public HttpDelegate
{
public:
    static constexpr int TAG = 485153;
    static void CreateByType(BaseLayer* parent, BuyResType type, bool flag);
};
