#pragma once

#include "net/HttpDelegate.h"

// The gift packs for sale.
class RechargeGiftLayer : public HttpDelegate
{
public:
    static RechargeGiftLayer* create() { return make<RechargeGiftLayer>(); }
    static RechargeGiftLayer* getInstance();
    RechargeGiftLayer();
    ~RechargeGiftLayer() override;
    void updataResult(float elapsed);

    int pollCount = 0;
};
