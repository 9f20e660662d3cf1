#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

// Whole numbers stay within their range, whatever tables and servers say.
inline int limited(int64_t number)
{
    return int(std::clamp<int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

// Without what follows the point.
inline int whole(float number)
{
    return std::isnan(number) ? 0 : limited(int64_t(std::clamp(number, -1e10f, 1e10f)));
}
