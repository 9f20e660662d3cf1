#pragma once

#include "bag/ExchangeTable.h"
#include "ui/HttpDelegate.h"

class MoneyTag;

// What can be had for the fragments that star-up boxes bring.
//
//     openPopup(ExchangeSP::create());
class ExchangeSP : public HttpDelegate
{
public:
    static ExchangeSP* create() { return make<ExchangeSP>(); }
    bool init() override;
    void updataUserInfo() override;

private:
    void addList(Node* panel);
    void addFragments(Node* panel);
    void touched(const Touch& touch);

    SpriteSheets sheets{"shop.plist"};
    const std::vector<ExchangeOffer> offers = exchangeOffers(FRAGMENT_EXCHANGE);
    ScrollView* list = nullptr; // the tag of each cell is the number of its offer
    MoneyTag* fragments = nullptr;
};
