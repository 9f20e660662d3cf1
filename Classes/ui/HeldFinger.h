#pragma once

#include "ui/Utils.h"

#include <optional>
#include <utility>

// A finger on something that repeats while it stays. By the server's clock: it is a tap until that shows another
// second.
//
//     every(0.1f, "feed", [this](float) {
//         if (const auto seconds = finger.held())
//             feed(*seconds < 3 ? 1 : 10);
//     });
class HeldFinger
{
public:
    void down()
    {
        since = TimeNow();
        stays = false;
    }

    bool up() // true: it was a tap
    {
        since.reset();
        return !stays;
    }

    std::optional<int> held() // seconds; none while it may still be a tap
    {
        if (!since)
            return {};
        const int seconds = int(TimeNow() - *since);
        if (std::exchange(stays, stays || seconds > 0))
            return seconds;
        return {};
    }

private:
    std::optional<uint64_t> since;
    bool stays = false;
};
