#pragma once

#include "ui/BaseLayer.h"

// What the first recharge brings, for players who have never bought diamonds, and the way there.
class FirstBlood : public BaseLayer
{
public:
    static FirstBlood* create() { return make<FirstBlood>(); }
    bool init() override;

private:
    void toRecharge();
};
