#pragma once

#include <algorithm>
#include <climits>
#include <cstdint>

// Numbers from the network may be anything: what is counted from them stays at the ends of its range.
constexpr int clampToInt(int64_t sum)
{
    return int(std::clamp<int64_t>(sum, INT_MIN, INT_MAX));
}
