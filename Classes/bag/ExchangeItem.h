#pragma once

#include "bag/ExchangeTable.h"
#include "ui/HttpDelegate.h"

class TitledPanel;

// Makes something else of an item of which it takes several: one, or as many as there is material for.
//
//     openPopup(ExchangeItem::create(itemID));
class ExchangeItem : public HttpDelegate
{
public:
    static ExchangeItem* create(int material) { return make<ExchangeItem>(material); }
    explicit ExchangeItem(int material) : material(material) {}
    bool init() override;

private:
    enum Amount
    {
        ONE,
        ALL
    };
    void addMaterial(Node* panel);
    void addOffer(TitledPanel* panel);
    void exchange(Amount amount);
    void answered(Package& reply) override;

    const int material;
    const std::optional<ExchangeOffer> offer = exchangeOf(material); // none: there is nothing to make of it
    int times = 1;                                                   // that were asked for
};
