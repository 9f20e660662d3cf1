#pragma once

#include "local/replies/Battles.h"
#include "local/replies/Campaign.h"
#include "local/replies/Pets.h"

struct Player;

// Gives a pet experience, as far as its player's level lets it grow.
void teach(const Player& player, int id, OwnedPet& pet, int exp);

void checkLevel(const Player& player, int level); // may it be fought now? Refuses where not

// What a victory on a level brings: stamina is paid, the player and the pets of the main formation learn from it, and
// the level is noted.
LevelResult winLevel(Player& player, int level, int stars);

// The same without a battle, as many rounds as the player can pay for. The pets stay at home.
SweepResult sweepLevel(Player& player, int level, int rounds);
