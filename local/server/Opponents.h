#pragma once

#include "local/replies/Teams.h"

class Value;

// Whom players meet in the arena, the ring of rivals and the league: the sample world's players, with teams as strong
// as their level makes them.
//
//     const Value& other = Samples::world("players")["20001"];
//     putTeam(reply, teamOf(other), StoredPet::WHOLE);
Team teamOf(const Value& other);
std::vector<int> comboLevelsOf(const Value& other); // of the seven elements
