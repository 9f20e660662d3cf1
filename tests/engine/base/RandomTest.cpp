/*
 * Seeds the generator twice and expects the first numbers of the standard Mersenne Twister, whose
 * usual seed is 5489.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

TEST(Random, TheSameSeedGivesTheSameNumbersEverywhere)
{
    Random::seed(5489);
    EXPECT_EQ(Random::next(), 3499211612u);
    EXPECT_EQ(Random::next(), 581869302u);
    Random::seed(5489);
    EXPECT_EQ(Random::next(), 3499211612u);
}
