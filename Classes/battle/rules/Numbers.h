#pragma once

#include "engine/base/Value.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <vector>

// Whole numbers stay within their range, whatever tables and servers say, and so does their opposite.
inline int limited(int64_t number)
{
    constexpr int64_t MOST = std::numeric_limits<int>::max();
    return int(std::clamp(number, -MOST, MOST));
}

// Without what follows the point.
inline int whole(float number)
{
    return std::isnan(number) ? 0 : limited(int64_t(std::clamp(number, -1e10f, 1e10f)));
}

inline std::vector<int> numbersIn(const Value& list)
{
    std::vector<int> numbers;
    for (const Value& number : list.asVector())
        numbers.push_back(number.asInt());
    return numbers;
}
