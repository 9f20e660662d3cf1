#pragma once

#include "challenge/TrialPopup.h"

class BuffCards;

// A floor of the tower that sells buffs for the fights to come. What isn't bought now is gone.
class TrialBuffLayer : public TrialPopup
{
public:
    static TrialBuffLayer* create(TrialTower& tower) { return make<TrialBuffLayer>(tower); }
    using TrialPopup::TrialPopup;
    bool init() override;
    void close() override;

private:
    void answered(Package& reply) override;
    void buy(Node* card);
    void showOffers(Package& reply);

    BuffCards* cards = nullptr; // once the server has told which
    Label* stars = nullptr;
    int asked = 0; // card
};
