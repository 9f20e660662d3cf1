/*
 * Checks the texts and numbers that the game makes from the server's time. Clock times are shown
 * in the device's zone, while countdowns depend on the distance between two times alone. Some
 * countdown functions accept either a number of seconds or a point in time in milliseconds, and
 * the type of the argument decides which is meant.
 */
#include "SceneStage.h"
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
constexpr uint64_t DAY = 86'400'000;

// The server's time has to be set first, as setLocalTime() works from it.
Ref<GameUser> playerAt(uint64_t serverTime)
{
    Ref<GameUser> player = make<GameUser>();
    player->serverTime = serverTime;
    player->setLocalTime();
    return player;
}
}

TEST(ClockTexts, ShowTheServersTimeInTheDevicesZone)
{
    const SceneStage stage; // at UTC+8
    const Ref<GameUser> player = playerAt(SceneStage::DATE);
    EXPECT_EQ(player->getHMTIMEStr(), "06:13");
    EXPECT_EQ(player->getSecondTime(), 20);
    // Half a day after 06:13 it is 18 hours, and a minute later the minute is 14. These two read
    // the time they are given, not the player's.
    EXPECT_EQ(player->getHourTime(SceneStage::DATE + DAY / 2), 18);
    EXPECT_EQ(player->getMinuteTime(SceneStage::DATE + 60'000), 14);
    EXPECT_EQ(player->getLocalTimeSecond(), uint64_t(SceneStage::DATE / 1000));
}

TEST(ClockTexts, CountSeconds)
{
    const Ref<GameUser> player = make<GameUser>();
    const struct
    {
        int seconds;
        const char* ofTheDay;
        const char* withDays;
        const char* minutes;
    } cases[] = {
        {-5, "00:00:00", "00:00:00", "00:00"},      {0, "00:00:00", "00:00:00", "00:00"},
        {59, "00:00:59", "00:00:59", "00:59"},      {3600, "01:00:00", "01:00:00", "60:00"},
        {90061, "01:01:01", "25:01:01", "1501:01"}, {360000, "04:00:00", "100:00:00", "6000:00"},
    };
    for (const auto& [seconds, ofTheDay, withDays, minutes] : cases)
    {
        EXPECT_EQ(player->getCountDownHMSStr(seconds), ofTheDay);
        EXPECT_EQ(player->getCountDownDayToHMSStr(seconds), withDays);
        EXPECT_EQ(player->getCountDownSecondStr(seconds), minutes);
    }
}

TEST(ClockTexts, CountToATimeAndFromOneThatHasPassed)
{
    const SceneStage stage;
    constexpr uint64_t BORDER = uint64_t(1) << 32; // of what fits into 32 bits, every 49.7 days
    const struct
    {
        uint64_t now, time;
        int days, seconds;
        const char* hours;
        const char* minutes;
    } cases[] = {
        {10'000, 15'500, 0, 5, "00:00:05", "00:05"},
        {10'000, 4'500, 0, 5, "00:00:05", "00:05"},
        {10'000, 10'000, 0, 0, "00:00:00", "00:00"},
        {10'000, 10'000 + 2 * DAY + 3'661'000, 2, 176'461, "01:01:01", "2941:01"},
        {400 * BORDER - 30'000, 400 * BORDER + 30'000, 0, 60, "00:01:00", "01:00"},
    };
    for (const auto& [now, time, days, seconds, hours, minutes] : cases)
    {
        const Ref<GameUser> player = playerAt(now);
        EXPECT_EQ(player->getCountDownDay(time), days);
        EXPECT_EQ(player->getCountDownSecond(time), seconds);
        EXPECT_EQ(player->getCountDownHMSStr(time), hours);
        EXPECT_EQ(player->getCountDownMSStr(time), minutes);
    }
}
