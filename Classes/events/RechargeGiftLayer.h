#pragma once

#include "events/PayingScreen.h"

#include <set>

// Gift packs for real money, each of them once a day. A finger on one sees what is in it.
class RechargeGiftLayer : public PayingScreen
{
public:
    static RechargeGiftLayer* create() { return make<RechargeGiftLayer>(); }
    RechargeGiftLayer() : PayingScreen(&Message::sendRechargeGiftResult) {}
    bool init() override;

private:
    float middleOf(int place) const;
    void addPacks();
    void showButtons();
    void answered(Package& reply) override;
    void readPacks(Package& reply);
    void goodsArrived(Package& reply) override;

    Node* panel = nullptr;
    Ref<Node> buttons;
    ValueVector packs; // rows of their table, as many as there is room for
    std::set<int> bought;
};
