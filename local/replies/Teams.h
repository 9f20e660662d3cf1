#pragma once

#include "battle/StoredTeams.h"
#include "local/replies/Reply.h"

#include <array>

// Teams as the server keeps them, for other players to fight.

struct TeamPet
{
    int id = 0;
    int position = 1; // 1 to 6
    int level = 1;
    int star = 1;
    int quality = 1;
    int skillLevel = 1;
    std::array<int, 4> strengths{1, 1, 1, 1}; // hit points, attack, both kinds of defence
    std::array<int, 5> rates{};               // from critical hits on: 10,000 is 100 %
    int firstValue = 0;
    int skillChance = 0;
};
using Team = std::vector<TeamPet>;

void putTeam(Package& reply, const Team& team, StoredPet kind);
void putComboLevels(Package& reply, const std::vector<int>& levels); // from the first element on
