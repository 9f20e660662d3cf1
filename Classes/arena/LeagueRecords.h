#pragma once

#include "engine/base/Value.h"
#include "items/PlayerLabels.h"

#include <optional>

// What the server tells of the league.

struct LeaguePlayer
{
    ListedPlayer player;
    int score = 0;
    int power = 0;
};

struct LeagueInfo
{
    uint64_t seasonEnd = 0;
    int rank = 0;
    int score = 0;
    int ticketsBought = 0; // today
    int price = 0;         // of a challenge, in tickets
    std::vector<LeaguePlayer> ranking;
};
std::optional<LeagueInfo> readLeagueInfo(Package& reply); // none: it is cut short

struct LeagueOpponent
{
    LeaguePlayer player;
    ValueMap record; // as a battle takes it
};
std::vector<LeagueOpponent> readLeagueOpponents(Package& reply);
