#pragma once

#include "local/replies/Teams.h"

// The league, as the server tells of it.

struct LeagueEntry
{
    uint64_t id = 0;
    int server = 1;
    std::string name;
    int head = 1;
    int level = 1;
    int score = 0;
    int power = 0;
};

struct LeagueStanding
{
    int secondsLeft = 0; // of the season
    int rank = 1;
    int score = 0;
    int ticketsBought = 0;
    int price = 1; // of a challenge, in tickets
    std::vector<LeagueEntry> ranking;
};
Package leagueStanding(const LeagueStanding& standing);

struct LeagueTeam
{
    LeagueEntry player;
    std::vector<int> comboLevels;
    Team team;
};
Package leagueOpponents(const std::vector<LeagueTeam>& opponents);
