#pragma once

#include "net/Package.h"

// The proof that the server has started a battle: the last field of each reply that does. The results of the battle are
// sent back with it. False if there is none that can be read; then the player's last one stays.
//
//     const int gold = reply.getInt();
//     if (!takeBattleToken(reply))
//         return;
//     user->gold = gold;
bool takeBattleToken(Package& reply);
