#pragma once

#include "ui/BaseLayer.h"

// What the places of the league earn, each day or at the end of a season.
enum class LeagueReward
{
    DAILY,
    OF_SEASON
};
BaseLayer* createLeagueRewards(int ownRank, LeagueReward kind);
