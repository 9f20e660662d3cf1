#pragma once

#include "ui/BaseLayer.h"

// Asks how many of an item the player wants to use at once: all of them, unless the slider is moved.
//
//     openPopup(ItemUseQuickly::create(itemID, {this, [this, itemID](int count) { useItem(itemID, count); }}));
class ItemUseQuickly : public BaseLayer
{
public:
    static ItemUseQuickly* create(int itemID, Callback<void(int count)> decided)
    {
        return make<ItemUseQuickly>(itemID, std::move(decided));
    }
    ItemUseQuickly(int itemID, Callback<void(int count)> decided);
    bool init() override;

private:
    void addItem(Node* panel);
    void addSlider(Node* panel);
    void slideTo(float x); // in the track
    void choose(int count, float knobX);
    float knobMin() const { return knob->width() / 2; }
    float knobMax() const { return track->width() - knob->width() / 2; }
    void use();

    const int itemID;
    const int most;
    int chosen;
    Callback<void(int count)> decided;
    Label* amount = nullptr;
    Node* track = nullptr;
    ProgressBar* filling = nullptr;
    Node* knob = nullptr;
    bool dragging = false;
};
