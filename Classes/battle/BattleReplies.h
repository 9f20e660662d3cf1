#pragma once

class BattleScene;
class Package;

// What the server answers to the results of the ten kinds of battle. Each reply is read whole; then the player gets
// what was won, and the battle's resultInfo tells the result screen about it. False: it was cut short, and nothing has
// changed.
namespace BattleReplies
{
bool campaign(BattleScene& battle, Package& reply);
bool arena(BattleScene& battle, Package& reply);
bool challenge(BattleScene& battle, Package& reply);
bool trial(BattleScene& battle, Package& reply);
bool park(BattleScene& battle, Package& reply);
bool boss(BattleScene& battle, Package& reply); // the world's or the guild's
bool rival(BattleScene& battle, Package& reply);
bool endless(BattleScene& battle, Package& reply);
bool league(BattleScene& battle, Package& reply);
}
