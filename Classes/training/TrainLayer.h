#pragma once

#include "ui/BaseLayer.h"

// The ways to train pets, side by side.
class TrainLayer : public BaseLayer
{
public:
    static constexpr int TAG = 42; // by which guided steps find it

    static TrainLayer* create() { return make<TrainLayer>(); }
    bool init() override;

private:
    void fillList();
    void touched(const Touch& touch);

    ScrollView* list = nullptr; // a poster's tag is its place, from 0
};
