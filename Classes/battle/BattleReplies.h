#pragma once

class BattleScene;
class Package;

// What the server answers to the results of the ten kinds of battle. Each reply is read whole; then the player gets
// what was won, and the battle's resultInfo tells the result screen about it.
namespace BattleReplies
{
void campaign(BattleScene& battle, Package& reply);
void arena(BattleScene& battle, Package& reply);
void challenge(BattleScene& battle, Package& reply);
void trial(BattleScene& battle, Package& reply);
void park(BattleScene& battle, Package& reply);
void boss(BattleScene& battle, Package& reply); // the world's or the guild's
void rival(BattleScene& battle, Package& reply);
void endless(BattleScene& battle, Package& reply);
void league(BattleScene& battle, Package& reply);
}
