#pragma once

#include "items/ItemSource.h"

// Where to get an item that the player lacks: the item and, below it, a row for each way. A tap on a row goes there,
// one beside the box closes it.
class ItemGetChannel : public BaseLayer
{
public:
    static ItemGetChannel* create() { return make<ItemGetChannel>(); }
    bool init() override;
    void initUI(int itemID);
    void goToScene(int sourceID);
    void close() override;

private:
    void touchEnded(const Touch& touch);

    SpriteSheets sheets{"itemchannel.plist"};
    int itemID = 0;
};
