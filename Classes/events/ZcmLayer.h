#pragma once

#include "events/EventResults.h"
#include "ui/HttpDelegate.h"
#include "ui/TitledPanel.h"

#include <optional>

class DayClock;

// The lucky cat: for some diamonds it gives others back, mostly more. Each time it wants more than before, until the
// player has had all of its tries.
class ZcmLayer : public HttpDelegate
{
public:
    static constexpr int PAY = 12; // tag of its button
    static ZcmLayer* create() { return make<ZcmLayer>(); }
    ZcmLayer();
    bool init() override;

private:
    int number() const; // of the next try, or of the last one when all are used
    Value tier() const;
    void buy();
    void answered(Package& reply) override;
    void readPurchase(Package& reply);

    void showOffer();
    void showDigits(int resting); // so many have come to rest
    void roll();

    SpriteSheets sheets{"zcmUI.plist", "kfkh.plist"};
    const ValueMap tiers; // by the number of the try
    TitledPanel* panel = nullptr;
    DayClock* clock = nullptr;
    Node* offer = nullptr;
    Node* winners = nullptr;
    Node* digits = nullptr;

    std::optional<int> tries; // used ones, once the server has told
    std::vector<EventResult> results;
    int won = 0;
    int step = 0; // of the roll
};
