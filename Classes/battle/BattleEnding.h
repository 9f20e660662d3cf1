#pragma once

#include "battle/rules/BattleType.h"
#include "engine/base/Value.h"
#include "net/HttpOrder.h"

class BattleResultLayer;
class BattleScene;
class Package;
class Scene;

// How each kind of battle ends, once nothing more of it is to be seen: the server is asked for what was won, and its
// reply or a defeat opens the screen that tells the result. From there the player goes back to where such battles
// begin.
struct BattleEnding
{
    HttpOrder command = HttpOrder(0);                               // of the result
    void (*send)(BattleScene& battle, bool isWon) = nullptr;        // tells the server
    bool (*isDefeatSent)(const BattleScene& battle) = nullptr;      // the server wants to hear of a defeat too
    void (*receive)(BattleScene& battle, Package& reply) = nullptr; // into resultInfo
    BattleResultLayer* (*createResult)(const ValueMap& result) = nullptr;
    int wayBack = 0; // what the hub then opens

    static const BattleEnding& of(BattleType type);
};

void endBattle(BattleScene& battle);
Scene* sceneAfter(BattleType type);
