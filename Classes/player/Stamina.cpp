#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

// Gives the stamina that has come due, and notes when the next point is, and the last one.
void GameUser::checkPowerTime()
{
    const uint64_t now = TimeNow();
    const uint64_t restore = uint64_t(std::max(1, baseVipMap[IntToStr(vipLevel)]["strength_restore"].asInt()));
    if (staminaNextTime == 0)
        staminaNextTime = now + restore;
    for (; stamina < staminaMax && staminaNextTime <= now; staminaNextTime += restore)
        ++stamina;
    if (stamina >= staminaMax)
        staminaNextTime = staminaFullTime = 0;
    else
        staminaFullTime = staminaNextTime + restore * uint64_t(int64_t(staminaMax) - stamina - 1);
}

void GameUser::applyStamina(int points, uint64_t time)
{
    checkPowerTime(); // what came due until now is in the server's number
    stamina = points;
    staminaTime = time;
    checkPowerTime();
}
