#pragma once

#include "net/HttpDelegate.h"

// Where pets and items are drawn.
class Explore : public HttpDelegate
{
public:
    static constexpr int TAG = 11; // as a screen of the hub
    static Explore* create() { return make<Explore>(); }
    void initUI();
};
