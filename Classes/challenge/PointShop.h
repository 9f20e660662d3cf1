#pragma once

#include "ui/Pane.h"

// What the points of the endless battle buy: first the goods that are there for a time only, then others, which the
// player can have replaced. The server decides what is on offer.
class PointShop : public Pane
{
public:
    static PointShop* create() { return make<PointShop>(); }
    bool init() override;

    bool touched(const Touch& touch) override;
    void answered(Package& reply) override; // to the first question, a purchase or a replacement

private:
    struct Good
    {
        int id;
        int bought;
        uint64_t until = 0; // ms; 0: it has no end
    };
    static std::vector<Good> readGoods(Package& reply, bool isLimited);
    Good* goodBy(int id);
    ValueMap row(const Good& good) const;

    void fill();
    Node* createRow(const Good& good) const;
    void addBuying(Node* row, const Good& good) const;

    void choose(const Good& good);
    void replaceGoods();
    void bought(Package& reply);
    void replaced(Package& reply);

    ValueMap table;
    std::vector<Good> limited, ordinary;
    ScrollView* list = nullptr; // a row's tag is its good
    int asked = 0, askedAmount = 0;
};
