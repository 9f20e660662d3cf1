#pragma once

#include "engine/scene/Label.h"
#include "ui/HeldFinger.h"
#include "ui/Utils.h"

// Chooses how many: a tap on minus or plus steps by one, a finger that stays there goes on stepping, and a button takes
// the most. Placed by the middle of its number. Waits while the buttons of its dialog are off.
//
//     chooser = panel->add(AmountChooser::create({.most = 12}, {this, &Shop::showPrice}), {.at = {224, 110}});
class AmountChooser : public Node
{
public:
    enum Key
    {
        PLUS = 13,
        MINUS = 14
    };
    struct Look
    {
        int most = 1;
        int leastHeld = 1;      // how far down a finger on minus gets; taps stop at 1
        bool showsMost = false; // "2/5"
        std::string field = "ui_shurukuang.png";
        float fieldWidth = 0; // 0: that of the picture
        std::string plus = "ui_goumaijiahao.png";
        TextStyle text = {};
        float keys = 64;        // from the middle to minus and to plus
        float mostButton = 131; // and to the button for the most
        ButtonStyle mostStyle = TINY_BLUE_BUTTON;
    };

    static AmountChooser* create(const Look& look, Callback<void()> changed);
    AmountChooser(const Look& look, Callback<void()> changed) : look(look), changed(std::move(changed)) {}
    bool init() override;

    int amount() const { return chosen; }
    void setAmount(int amount);

private:
    bool waits() const;
    std::string text() const;
    Node* createField() const;
    int wayAt(const Touch& touch) const; // -1 on minus, 1 on plus
    void takeMost();
    void step(int by, int least);
    bool touched(const Touch& touch);
    void lifted(const Touch& touch);
    void tick();

    Look look;
    Callback<void()> changed;
    int chosen = 1;
    Node* minus = nullptr;
    Node* plus = nullptr;
    Label* number = nullptr;

    HeldFinger finger;
    int way = 0;
};
