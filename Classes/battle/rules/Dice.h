#pragma once

#include <cstdint>
#include <random>

// All chance of a battle: the same seed gives the same battle.
class Dice
{
public:
    explicit Dice(uint32_t seed = 0) : source(seed) {}

    // Both ends can come up.
    int roll(int from, int to)
    {
        const uint64_t sides = uint64_t(int64_t(to) - from + 1);
        return int(from + int64_t(uint64_t(source()) * sides >> 32));
    }

    // True that often, of a hundred times; 99 and more are always true. A combo is stricter: only 100 is.
    bool hits(int percent) { return roll(1, 99) <= percent; }
    bool comboHits(int percent) { return roll(1, 100) <= percent; }

    bool operator==(const Dice& other) const { return source == other.source; } // all that follows is the same

private:
    std::mt19937 source;
};
