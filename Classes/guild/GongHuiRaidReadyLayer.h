#pragma once

#include "guild/RaidProgress.h"
#include "ui/HttpDelegate.h"

// One stage of the guild's raid: its boss, what can be won, the battle, and the reward once the boss has fallen.
class GongHuiRaidReadyLayer : public HttpDelegate
{
public:
    static GongHuiRaidReadyLayer* create(RaidProgress& raid, int stage) // of the map below
    {
        return make<GongHuiRaidReadyLayer>(raid, stage);
    }
    GongHuiRaidReadyLayer(RaidProgress& raid, int stage) : raid(raid), stage(stage), row(raid.row(stage)) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void addBoss();
    void addFacts();
    void addFoot();
    void addHp(Node* foot);
    void showClaim();

    void fight();
    void claim();
    void beginBattle(Package& reply);

    SpriteSheets sheets{"gonghuiUI.plist"};
    RaidProgress& raid;
    const int stage;
    const Value row; // of the table
    Node* claimSign = nullptr;
};
