#pragma once

#include "engine/base/Value.h"
#include "local/replies/Teams.h"

struct Player;

// Whom players meet in the arena, the ring of rivals and the league: the sample world's players, with teams as strong
// as their level makes them.
//
//     const Value& other = samplePlayers()["20001"];
//     putTeam(reply, teamOf(other), StoredPet::WHOLE);
Team teamOf(const Value& other);
int powerOf(const Team& team);                      // as the game counts it
int firstValueOf(const Team& team);                 // who moves first
std::vector<int> comboLevelsOf(const Value& other); // of the seven elements

const ValueMap& samplePlayers(); // and their "power"

// There are more places than sample players. Who is made up for the others is always the same for a number, and written
// like one of them.
Value strangerFor(int number, int level);
std::string strangerName(int number);
Team monstersFor(const ValueMap& table, int number); // three of it, but no boss
Team ownTeam(const Player& player, int formation);
