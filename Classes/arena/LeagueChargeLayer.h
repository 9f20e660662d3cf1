#pragma once

#include "bag/ExchangeTable.h"
#include "ui/HttpDelegate.h"

// What the medals of the league can be exchanged for. No button leads here yet.
class LeagueChargeLayer : public HttpDelegate
{
public:
    static LeagueChargeLayer* create() { return make<LeagueChargeLayer>(); }
    bool init() override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void fillList();
    void touched(const Touch& touch);

    const std::vector<ExchangeOffer> offers = exchangeOffers(LEAGUE_EXCHANGE);
    ValueVector askedPrice;
    ScrollView* list = nullptr; // a row's tag is its place among the offers
    Label* medals = nullptr;
};
