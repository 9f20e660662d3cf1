#pragma once

#include "bag/GoodsRecord.h"
#include "ui/HttpDelegate.h"

#include <functional>
#include <optional>

class TitledPanel;

// Asks whether the player wants an offer, and buys it for them. Then it goes, and they see what they have got.
//
//     const auto ask = [offer] { message->sendExchangeItem(offer.id, false); };
//     const auto read = [offer](Package& reply) -> std::optional<ValueVector> {
//         const ValueVector made = readExchanged(reply);
//         if (!reply.complete())
//             return {};
//         pay(offer.price());
//         return made;
//     };
//     openPopup(GoodsDialog::create(goods, {.ask = ask, .read = read}));
class GoodsDialog : public HttpDelegate
{
public:
    struct Purchase
    {
        std::function<void()> ask;
        // Takes the price and returns what the player gets; none: the reply is cut short, and nothing has changed.
        std::function<std::optional<ValueVector>(Package& reply)> read;
    };
    static GoodsDialog* create(const GoodsRecord& goods, const Purchase& purchase)
    {
        return make<GoodsDialog>(goods, purchase);
    }
    GoodsDialog(const GoodsRecord& goods, const Purchase& purchase) : goods(goods), purchase(purchase) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void addItem(Node* panel);
    void addButton(TitledPanel* panel);
    void buy();

    const GoodsRecord goods;
    const Purchase purchase;
};
