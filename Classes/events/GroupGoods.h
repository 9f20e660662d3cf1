#pragma once

#include "engine/base/Value.h"
#include "engine/scene/Menu.h"

// One offer of the group buying: the more of it all players of a server buy, the less it costs. The price falls in five
// steps, from 9 to 5 tenths.
struct GroupGoods
{
    Value row;      // in the table GroupBuying
    int sold = 0;   // on the whole server
    int bought = 0; // by the player

    int id() const { return row["id"].asInt(); }
    int left() const;          // that the player may still buy
    ValueVector steps() const; // how many must be sold for each
    int tenths() const;        // of the full price
    int price() const;
};

// Its row in the list. A finger on a step of the price learns how many are still missing.
constexpr int BUY_GOODS = 100; // tag of its button
Node* createGoodsRow(const GroupGoods& goods, MenuItem::Pressed buy);
