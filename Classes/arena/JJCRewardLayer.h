#pragma once

#include "arena/ArenaState.h"
#include "items/StageRewards.h"

// What the player's best rank has earned, once for each stage that it has reached.
class JJCRewardLayer : public StageRewards
{
public:
    static JJCRewardLayer* create(ArenaState& state) { return make<JJCRewardLayer>(state); }
    explicit JJCRewardLayer(ArenaState& state) : state(state) {}
    bool init() override;

private:
    std::vector<Stage> stages() const override; // the best rank last
    void claim(int stage) override;
    void claimed(int stage) override { state.forRank[stage] = ClaimState::CLAIMED; }

    ArenaState& state; // of the arena, which lies below
};
