#pragma once

#include "ui/Pane.h"

// What each VIP level brings, a page for each, with arrows that turn them. The levels' gifts are bought here.
class VipPages : public Pane
{
public:
    static VipPages* create(int level) { return make<VipPages>(level); }
    explicit VipPages(int level);
    bool init() override;
    void answered(Package& reply) override;
    void pointAtGift(); // after the player's level has changed

private:
    enum Way
    {
        BACK = -1,
        ON = 1
    };
    void turn(Way way);
    void show(Vec2 at);
    void buyGift();

    const int last;
    int level;
    Node* view = nullptr; // within which the pages move
    Ref<Node> page;
    Node* pointer = nullptr;
    MenuItem* arrowBack = nullptr;
    MenuItem* arrowOn = nullptr;
};
