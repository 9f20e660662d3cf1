#pragma once

#include "engine/Engine.h"

class LayerRedTips;

// The heads of all the player's pets, one below the other, those of the main formation first. One of them is chosen.
//
//     strip = add(PetStrip::create(redTips, "KEY_RED_PET_TRAIN_MENU"), {.at = {24, 49}});
//     strip->fill(petID);
//     strip->reveal(petID);
class PetStrip : public Node
{
public:
    static PetStrip* create(LayerRedTips& redTips, const char* redTipKey);
    PetStrip(LayerRedTips& redTips, const char* redTipKey) : redTips(redTips), redTipKey(redTipKey) {}
    bool init() override;

    void fill(const std::string& chosenPet);         // what the player has scrolled to stays in view
    void reveal(const std::string& petID);           // in the middle
    void choose(const std::string& petID);           // nothing moves but the marker
    std::string tappedPet(const Touch& touch) const; // empty: none

private:
    Node* createHead(const std::string& petID);

    LayerRedTips& redTips;
    const char* redTipKey;
    ScrollView* list = nullptr;
};
