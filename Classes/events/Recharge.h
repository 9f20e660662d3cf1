#pragma once

#include "net/HttpDelegate.h"

enum RechargeType : int
{
    RECHARGE_TIERS = 0,
    RECHARGE_VIP = 1
};

// Where diamonds are bought, and what each VIP level gives.
class Recharge : public HttpDelegate
{
public:
    static constexpr int TAG = 22;
    static Recharge* create() { return make<Recharge>(); }
    static Recharge* getInstance();
    Recharge();
    ~Recharge() override;
    bool init() override;
    void initUI(RechargeType type);
    void updataResult(float elapsed); // asks whether the payment has arrived

    int vipPage = 0; // the VIP level shown first
    int pollCount = 0;
};
