#pragma once

#include "ui/BaseLayer.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"

class AmountChooser;
class MoneyTag;

// Asks how many of an offer the player wants. It goes when they have decided and can pay for all of them.
//
//     openPopup(AmountDialog::create({.question = lang("xuanzegoumai"), .most = left, .price = {MONEY_DIAMOND, 70}},
//                                    {this, [this, id](int amount) { buy(id, amount); }}));
class AmountDialog : public BaseLayer
{
public:
    struct Offer
    {
        std::string question;
        int most;
        ValueVector price; // of one
        const char* tooDear = Texts::NO_DIAMONDS;
        Size size{476, 228};
        Vec2 chooser{195, 120};
        MaybePoint total = {}; // where the price of all stands; nowhere by default
    };
    static AmountDialog* create(const Offer& offer, Callback<void(int amount)> decided);
    AmountDialog(const Offer& offer, Callback<void(int amount)> decided) : offer(offer), decided(std::move(decided)) {}
    bool init() override;
    TitledPanel* panel() const { return box; } // for what else there is to say

private:
    void showTotal();
    void confirm();

    Offer offer;
    Callback<void(int amount)> decided;
    TitledPanel* box = nullptr;
    AmountChooser* chooser = nullptr;
    MoneyTag* total = nullptr;
};
