#pragma once

#include "pets/RebirthOffer.h"
#include "ui/HttpDelegate.h"

// Rebirth: takes back what has been put into a pet or into its equipment, for a part of what that has cost. First the
// player chooses a side, then one of its three kinds.
class ChongShengLayer : public HttpDelegate
{
public:
    static ChongShengLayer* createChongSheng(const std::string& petID) { return make<ChongShengLayer>(petID); }
    explicit ChongShengLayer(const std::string& petID);
    bool init() override;

private:
    enum Side
    {
        NONE,
        PET,
        EQUIPMENT
    };
    void addPet();
    void addSides();
    void showName();
    void showKinds(Side side);
    void showRules();

    void choose(Rebirth kind);
    void rebear(Returns returns);
    void answered(Package& reply) override;
    void applyRebirth();

    SpriteSheets sheets{"chongshengUI.plist", "chongshengdiceng.plist", "chongshengtexiao.plist"};
    const std::string petID;
    const RebirthTables tables;
    Side shownSide = NONE;
    Rebirth chosen = REBIRTH_LEVEL;
    Node* plate = nullptr;  // with the pet's name
    Node* bottom = nullptr; // with a button for each side
};
