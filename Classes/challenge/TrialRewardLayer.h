#pragma once

#include "challenge/TrialTower.h"
#include "items/StageRewards.h"

// What the floors of the trial tower earn once they are passed.
class TrialRewardLayer : public StageRewards
{
public:
    static TrialRewardLayer* create(TrialTower& tower) { return make<TrialRewardLayer>(tower); }
    explicit TrialRewardLayer(TrialTower& tower) : tower(tower) {}
    bool init() override;

private:
    std::vector<Stage> stages() const override;
    void claim(int stage) override;
    void claimed(int stage) override;

    TrialTower& tower;
};
