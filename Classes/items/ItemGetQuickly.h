#pragma once

#include "net/HttpDelegate.h"

class AmountChooser;
class MoneyTag;

// Buys more of an item that has run out, on the spot, for gold or diamonds.
class ItemGetQuickly : public HttpDelegate
{
public:
    enum Source
    {
        PET_GROWTH = 0 // opened by the screen where pets grow, which then counts the item anew
    };

    static ItemGetQuickly* create() { return make<ItemGetQuickly>(); }
    void initUI(int itemID, int source); // the screen below adds the dialog and turns its own buttons off

    void close() override;
    void clickButton(Node* sender) override;
    void requestFinished(Package* reply, std::string errorKey) override;

private:
    void showPrice();
    void buy();
    int levelLimit() const;

    int itemID = 0;
    int source = PET_GROWTH;
    int unitPrice = 0;
    MoneyType moneyType = MONEY_GOLD;
    AmountChooser* chooser = nullptr;
    MoneyTag* price = nullptr;
};
