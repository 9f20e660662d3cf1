#pragma once

#include "items/ItemSource.h"

// Where an item can be obtained: a card for each way, side by side. A tap opens its screen on the one that holds the
// cards.
class GainGotoLayer : public Node
{
public:
    static constexpr int ROW = 1; // the only layout there is

    static GainGotoLayer* createGainGoto(BaseLayer* screen, const std::string& itemID, int layout);
    GainGotoLayer(BaseLayer* screen, const std::string& itemID) : screen(screen), itemID(itemID) {}
    bool init() override;

    void clickMenu(Node* card);

private:
    Weak<BaseLayer> screen;
    std::string itemID;
};
