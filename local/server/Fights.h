#pragma once

#include "net/Package.h"

struct Player;

// A battle that a player was allowed to fight. Battles are fought by the game alone: the server believes a result only
// if it proves to belong to the battle that began last, and only once. Of most defeats it never hears, so a battle is
// paid for when it begins, where the game then says enough about it.
//
//     return battleAllowed(BATTLE_READY, beginFight(player, BATTLE_FINISH, level));
//
//     const Fight fight = endFight(player, BATTLE_FINISH);
//     check(proven(request, fight) == fight.subject);
struct Fight
{
    std::string token;
    HttpOrder result = HttpOrder(0); // the command that brings it
    int subject = 0;                 // the level, the opponent's rank, ...
};
std::string beginFight(Player& player, HttpOrder result, int subject = 0); // gives the token
Fight endFight(Player& player, HttpOrder result);
int proven(Package& request, const Fight& fight); // a number of the result
