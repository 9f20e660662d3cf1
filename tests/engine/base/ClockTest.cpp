/*
 * Puts the clock at a fixed time, moves it and lets it go again, and checks how times are written
 * in a given zone.
 */
#include "engine/base/Clock.h"

#include <gtest/gtest.h>

TEST(Clock, StandsWhereATestPutsIt)
{
    const int64_t real = Clock::now();
    // now() counts milliseconds, text() and local() seconds.
    Clock::drive(86'400'000 - 1000);
    Clock::advance(500);
    EXPECT_EQ(Clock::now(), 86'399'500);
    EXPECT_EQ(Clock::text(86'399, "%Y-%m-%d %H:%M:%S"), "1970-01-01 23:59:59");

    Clock::setZone(8 * 60);
    EXPECT_EQ(Clock::text(86'399, "%m-%d %H:%M %z"), "01-02 07:59 +0800");
    // The first day of 1970 was a Thursday; eight hours further east it is already Friday, day 5.
    EXPECT_EQ(Clock::local(86'399).tm_wday, 5);
    EXPECT_EQ(Clock::text(0, ""), "");

    Clock::release();
    EXPECT_GE(Clock::now(), real);
}
