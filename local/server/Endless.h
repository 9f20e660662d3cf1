#pragma once

// The endless battle: how many of its stages a player has won. The points are a currency.
struct Endless
{
    int cleared = 0;
};
