/*
 * Lets stamina grow with time between replies and works out when the next point and the full
 * amount are due. applyStamina sets the starting point from which checkPowerTime counts on.
 */
#include "player/GameUser.h"
#include "player/Numbers.h"

#include <algorithm>

// The server counts by the same rule: the wait for a point begins with the last one, or once the stamina isn't full.
void GameUser::checkPowerTime()
{
    const uint64_t now = Utils::TimeNowMill();
    // At least one second, because with a step of 0 staminaTime would stand still in the loop
    // below.
    const uint64_t restore = 1000 * uint64_t(std::max(1, baseVipMap[IntToStr(vipLevel)]["strength_restore"].asInt()));
    if (stamina >= staminaMax || staminaTime == 0)
        staminaTime = now;
    // staminaTime moves by whole waits, so the rest isn't lost: after 700 seconds with a wait of
    // 300, two points are added and 100 seconds count towards the third.
    for (; stamina < staminaMax && staminaTime + restore <= now; staminaTime += restore)
        ++stamina;
    const int64_t missing = std::max<int64_t>(0, int64_t(staminaMax) - stamina);
    // Times are kept in milliseconds, but these two are in seconds, with 0 for full stamina.
    staminaNextTime = missing ? (staminaTime + restore) / 1000 : 0;
    staminaFullTime = missing ? (staminaTime + restore * uint64_t(missing)) / 1000 : 0;
}

void GameUser::applyStamina(int points, uint64_t time)
{
    stamina = points;
    staminaTime = time;
}

int GameUser::mostStamina(int level) const
{
    return baseTrainerExpMap[IntToStr(level)]["strength_max"].asInt();
}

int GameUser::staminaGranted(int oldLevel, int newLevel) const
{
    int granted = 0;
    // Each level left behind grants its own row: from 3 to 5 adds rows 3 and 4. The sum ends early
    // where the table does.
    for (int left = oldLevel; left < newLevel && baseTrainerExpMap.has(IntToStr(left)); ++left)
        granted += baseTrainerExpMap[IntToStr(left)]["add_strength"].asInt();
    return granted;
}
