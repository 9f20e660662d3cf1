#pragma once

#include "bag/GoodsRecord.h"

// An offer on a shelf. Its tag is the number by which the server knows the offer.
//
//     cells.push_back(GoodsCell::create(goods, i < 2));
class GoodsCell : public Node
{
public:
    static GoodsCell* create(const GoodsRecord& goods, bool shines) { return make<GoodsCell>(goods, shines); }
    GoodsCell(const GoodsRecord& goods, bool shines) : goods(goods), shines(shines) {}
    bool init() override;
    void sell(); // the player has just bought it

private:
    void addMarks();
    void addPrice(Node* price);
    void addStamp();

    const GoodsRecord goods;
    const bool shines;
    Node* marks = nullptr; // of an offer that is still to be had: its price, a badge, a shine
};
