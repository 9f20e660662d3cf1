#pragma once

#include "ui/BaseLayer.h"

// What challenges in the league take: an ordinary item, of which a player may buy some each day.
struct LeagueTickets
{
    LeagueTickets(); // as the tables have them

    int item = 0;
    int dailyLimit = 0;
    int price = 0; // of one, in diamonds

    int owned() const;
    BaseLayer* askHowMany(int boughtToday, Callback<void(int amount)> decided) const; // as long as there are any left
};
