#pragma once

#include "challenge/BossState.h"
#include "ui/HttpDelegate.h"

// What the player can have for the damage that they did to the world boss: a row for each threshold.
class WorldBossRewardLayer : public HttpDelegate
{
public:
    static WorldBossRewardLayer* create(BossState& boss) { return make<WorldBossRewardLayer>(boss); }
    explicit WorldBossRewardLayer(BossState& boss) : boss(boss) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    Node* createRow(int place);
    void claim(Node* sign);

    BossState& boss;            // of the screen below
    ClaimSign* asked = nullptr; // its tag is its place in the list
};
