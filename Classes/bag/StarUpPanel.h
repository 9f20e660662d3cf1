#pragma once

#include "draws/DrawOffer.h"
#include "engine/Engine.h"
#include "player/LayerRedTips.h"
#include "ui/Pane.h"

class SpineFile;

// The shop's boxes with what pets need for more stars, opened one or ten at a time.
class StarUpPanel : public Pane
{
public:
    enum Button
    {
        EXCHANGE = 13,
        OPEN_ONE = 31,
        OPEN_TEN = 32,
        PREVIEW = 74
    };
    static StarUpPanel* create(const DrawOffer& offer) { return make<StarUpPanel>(offer); }
    explicit StarUpPanel(const DrawOffer& offer) : offer(offer) {}
    bool init() override;

    void refresh(); // prices and what the player has
    void pressed(int button) override;
    bool touched(const Touch& touch) override; // the chest
    void answered(Package& reply) override;    // what was in the boxes

private:
    void addChest();
    void addContents();
    void addFragments();
    Node* addOffer(int tag, Vec2 corner, Size size, const char* ribbon, const char* promise);
    void addOffers();
    Node* createPrice(int times) const;
    void showPrice(Node* place, int times);
    void open(int times);

    DrawOffer offer;
    int asked = 1;
    bool again = false; // asked for by the reveal of the boxes before
    LayerRedTips redTips{"Shop"};
    SpineFile* chest = nullptr;
    Node* chestBody = nullptr; // which takes the touches
    Label* fragments = nullptr;
    Label* untilSure = nullptr;
    Node* one = nullptr;
    Node* ten = nullptr;
};
