/*
 * Checks the countdown to the next and to full stamina. checkPowerTime adds the points that have
 * come due and sets both times in seconds, while the server's clock runs in milliseconds.
 */
#include "Stage.h"
#include "player/GlobalSchedule.h"
#include "player/Numbers.h"
#include "player/Progress.h"

#include <gtest/gtest.h>

namespace
{
class Stamina : public testing::Test
{
protected:
    Stamina() { user->baseVipMap = {{"0", ValueMap{{"strength_restore", 360}}}}; }

    Stage stage;
};
}

TEST_F(Stamina, IsDueWhileSomeIsMissing)
{
    user->stamina = 97;
    user->staminaMax = 100;
    user->checkPowerTime();
    EXPECT_EQ(user->staminaNextTime, TimeNow() + 360);
    EXPECT_EQ(user->staminaFullTime, TimeNow() + 1'080);

    GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 800'000); // a battle
    // 800 seconds bring two points at 360 each and leave 80 towards the third, so 280 remain.
    user->checkPowerTime();
    EXPECT_EQ(user->stamina, 99);
    EXPECT_EQ(user->staminaNextTime, TimeNow() + 280);

    GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 300'000);
    // The server's count replaces the local one along with its start: 20 seconds are used up, 340
    // remain.
    user->applyStamina(93, GlobalSchedule::getServerTime() - 20'000);
    user->checkPowerTime();
    EXPECT_EQ(user->stamina, 93) << "the server has counted that point";
    EXPECT_EQ(user->staminaNextTime, TimeNow() + 340);

    user->stamina = 100;
    user->checkPowerTime();
    EXPECT_EQ(user->staminaNextTime, 0);
    EXPECT_EQ(user->staminaFullTime, 0);
}

// What counts until the new level has been told.
TEST_F(Stamina, TheWaitGoesOnWhenALevelHoldsMore)
{
    user->baseTrainerExpMap = {{"9", ValueMap{{"strength_max", 100}}}, {"10", ValueMap{{"strength_max", 101}}}};
    user->level = 9;
    user->staminaMax = 100;
    // 100 was full at level 9, but level 10 holds 101. Of the 360 seconds 350 have passed, so 10
    // remain.
    applyProgress({.level = 10, .exp = 0, .stamina = 100, .staminaTime = GlobalSchedule::getServerTime() - 350'000});
    user->checkPowerTime();
    EXPECT_EQ(user->staminaNextTime, TimeNow() + 10);
}
