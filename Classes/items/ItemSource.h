#pragma once

#include "ui/BaseLayer.h"

#include <vector>

// One way to get an item, by its number in the "guide" list of the item's table row: a screen of the game, or else a
// level of the campaign.
class ItemSource
{
public:
    static constexpr int DRAWS = 1;

    static std::vector<ItemSource> of(int itemID);
    explicit ItemSource(int id) : number(id) {}

    int id() const { return number; }
    std::string title() const;

    bool isLevel() const;
    bool isOpen() const; // a level

    const char* emblem() const; // the skeleton that stands for a screen

    // --- Going there
    bool leadsSomewhere() const;  // some only tell the player
    bool isCampaign() const;      // its map, or a level on it
    std::string obstacle() const; // what to tell the player who can't go there yet; empty when nothing is in the way
    void openOn(BaseLayer* screen) const; // draws that lie below are shown again instead

private:
    int number;
};
