#pragma once

#include "engine/base/Clock.h"

#include <optional>

// A finger on something that repeats once it has stayed for half a second. Until then it is a tap.
//
//     every(0.1f, "feed", [this](float) {
//         if (const int seconds = finger.held())
//             feed(seconds < 3 ? 1 : 10);
//     });
class HeldFinger
{
public:
    void down()
    {
        since = Clock::now();
        seconds = 0;
    }

    bool up() // true: it was a tap, nothing has been repeated
    {
        since.reset();
        return seconds == 0;
    }

    int held() // whole seconds, rounded; 0 while it may still be a tap
    {
        if (!since)
            return 0;
        return seconds = int((Clock::now() - *since + 500) / 1000);
    }

private:
    std::optional<int64_t> since; // ms
    int seconds = 0;
};
