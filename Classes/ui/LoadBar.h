#pragma once

#include "ui/BaseLayer.h"

// The bar that fills while the game loads.
class LoadBar : public BaseLayer
{
public:
    static LoadBar* create() { return make<LoadBar>(); }
    bool init() override;

    void setPer(float percent);
    void setToComplete(float duration, int percent); // fills up to there over time

private:
    float maskScale(float percent) const;

    Node* fillMask = nullptr;
};
