#pragma once

#include "ui/HttpDelegate.h"

class AmountChooser;
class MoneyTag;

// Buys more of an item that has run out, on the spot, for gold or diamonds. The screen below then counts it anew
// (buyItemCallBack).
//
//     openPopup(ItemGetQuickly::create(itemID));
class ItemGetQuickly : public HttpDelegate
{
public:
    static ItemGetQuickly* create(int itemID) { return make<ItemGetQuickly>(itemID); }
    explicit ItemGetQuickly(int itemID) : itemID(itemID) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void addPrice(Node* panel);
    void showPrice();
    void buy();
    int levelLimit() const;

    const int itemID;
    int unitPrice = 0;
    MoneyType moneyType = MONEY_GOLD;
    AmountChooser* chooser = nullptr;
    MoneyTag* price = nullptr;
};
