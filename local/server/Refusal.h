#pragma once

#include <stdexcept>

// Thrown by a command that the server refuses. The player sees why and nothing has changed. A text that is no key of
// the language table is shown as it stands.
struct Refusal : std::runtime_error
{
    using runtime_error::runtime_error; // with the text's key

    static constexpr const char* NO_GOLD = "xtts001";
    static constexpr const char* NO_DIAMONDS = "xtts002";
    static constexpr const char* LOG_IN_AGAIN = "xtts039";
    static constexpr const char* VIP_TOO_LOW = "xtts156";
    static constexpr const char* NO_NAME = "xtts191";
    static constexpr const char* NO_GUILD = "xtts224";
    static constexpr const char* NO_MORE_TODAY = "xtts221";
    static constexpr const char* COMING_SOON = "xtts248";
    static constexpr const char* BOSS_IS_GONE = "xtts188"; // the game then shows what has become of it
    static constexpr const char* RAID_IS_WON = "xtts235";

    static constexpr const char* NOT_POSSIBLE = "现在还不能这样做";
    static constexpr const char* NOT_ENOUGH = "数量不足";
    static constexpr const char* NAME_TAKEN = "这个名字已经有人用了";
    static constexpr const char* WRONG_CODE = "礼包码无效，或者已经用过";
    static constexpr const char* SERVER_CLOSED = "服务器维护中";
};
