#pragma once

#include "challenge/BossState.h"
#include "ui/HttpDelegate.h"

// The boss that all players fight together. Between two fights the screen tells when the next one begins; during one,
// how the boss does and who hits hardest; afterwards, what the player has earned.
class WorldBossLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 41;

    static WorldBossLayer* create() { return make<WorldBossLayer>(); }
    bool init() override;

    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    void answered(Package& reply) override;
    void tick();
    void askState();
    void refresh();

    void switchAuto();
    void enterBattle();
    void startBattle(Package& reply) const;

    void show();
    void showWaiting();
    void showFighting();
    void showEnded();
    void showProgress(); // what changes during the fight
    void showWayToFight();
    void addSwitch(Vec2 at, Vec2 anchor);

    void refreshed(Package& reply);
    void switched(Package& reply);

    SpriteSheets sheets{"worldBossUI.plist", "zidongzhandouEff.plist"};
    BossState boss;
    Node* content = nullptr;
    bool asksState = false;
    int ticks = 0; // since the server was last asked how the fight goes
    int pause = 0; // ticks until it is asked for the state again, once it has failed to tell
};
