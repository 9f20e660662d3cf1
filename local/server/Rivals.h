#pragma once

// The ring of rivals: twelve levels, and the throne behind them.
struct Rivals
{
    static constexpr int LEVELS = 12;
    static constexpr int THRONE = LEVELS + 1;
    static constexpr int PLACES = 5; // on each level; the throne has one

    int cleared = 0;
    bool hasThrone = false;
};
