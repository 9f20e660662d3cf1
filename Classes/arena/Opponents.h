#pragma once

#include "city/PlayerCard.h"

// Teams that wait in the arena and in the ring of rivals, in the records that a battle takes. Type 0 is the team of
// another player. Those of other types are the game's own; their pets are rows of a table of monsters.

enum TeamType : int
{
    PLAYERS_TEAM = 0,
    MONSTERS = 1
};
void readTeam(Package& reply, ValueMap& opponent); // whose type is known
void logComboLevels(const ValueMap& opponent);
void logTeam(const ValueMap& opponent);
std::map<int, FormationPet> petsOf(const ValueMap& opponent, const ValueMap& monsters); // by position

std::string bodyOf(const ValueMap& opponent, const ValueMap& monsters); // of the pet in front; empty: there is none
std::string ownBody(const std::string& formation);
Node* createFigure(const std::string& body); // as large as the creature, placed by its feet
