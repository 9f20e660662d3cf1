#pragma once

#include "items/ClaimSign.h"
#include "ui/HttpDelegate.h"
#include "ui/TitledPanel.h"

// A pet as a present: whoever has bought so many diamonds during the event can claim it once.
class RMBPetLayer : public HttpDelegate
{
public:
    static RMBPetLayer* create() { return make<RMBPetLayer>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void readState(Package& reply);
    void showState();
    void act();
    void toRecharge();

    TitledPanel* panel = nullptr;
    uint64_t end = 0;
    ClaimState state = ClaimState::IN_PROGRESS;
};
