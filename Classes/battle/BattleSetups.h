#pragma once

#include "battle/BattleOrder.h"
#include "battle/rules/BattleSetup.h"

// What each kind of battle makes of its order, with the game's tables and the player's record.
//
//     const BattleSetup setup = setUpBattle(order); // for the rules
//     const BattleLook look = lookOf(order);        // for the eye
BattleSetup setUpBattle(const BattleOrder& order);
BattleLook lookOf(const BattleOrder& order);

const char* formationOf(BattleType type); // which of the player's fights such battles
ValueMap monstersOf(BattleType type);     // the table of its monsters
