#pragma once

#include "items/ItemSource.h"

class TitledPanel;

// Where to get an item that the player lacks: the item and, below it, a row for each way. A tap on a row goes there,
// one beside the box closes it. The screen below then counts its items anew (buyItemCallBack).
//
//     openPopup(ItemGetChannel::create(itemID));
class ItemGetChannel : public BaseLayer
{
public:
    static ItemGetChannel* create(int itemID) { return make<ItemGetChannel>(itemID); }
    explicit ItemGetChannel(int itemID) : itemID(itemID) {}
    bool init() override;
    void goToScene(int sourceID);
    void close() override;

private:
    void addSources(TitledPanel* panel);

    SpriteSheets sheets{"itemchannel.plist"};
    const int itemID;
};
