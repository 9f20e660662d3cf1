#pragma once

#include "local/replies/Battles.h"

struct Player;

// What a victory on a level of the campaign brings: stamina is paid, the player and the pets of the main formation
// learn from it, and the level is noted. Refuses where the level is closed or the player can't pay.
LevelResult winLevel(Player& player, int level, int stars);
void checkLevel(const Player& player, int level); // may it be fought now?
