/*
 * Checks the small helpers that turn numbers and typed names into what the screens show, draw
 * random numbers and sort the keys of records. Each test feeds plain values in and needs no
 * player.
 */
#include "player/Numbers.h"
#include "engine/Engine.h"

#include <gtest/gtest.h>

TEST(Numbers, CountDownsInWords)
{
    // Seconds are dropped from one day on, and hours too when they are zero: 90061 is 86400 + 3600
    // + 61, which leaves 01分 and loses the last second.
    const std::pair<int, const char*> cases[] = {
        {-5, "00:00:00"},
        {0, "00:00:00"},
        {5, "00分05秒"},
        {3599, "59分59秒"},
        {3600, "01时00分00秒"},
        {3725, "01时02分05秒"},
        {86399, "23时59分59秒"},
        {86400, "01天00分"},
        {90061, "01天01时01分"},
        {864000, "10天00分"},
        {123 * 86400, "123天00分"},
    };
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(convertSecToHMS(seconds), text) << seconds;
}

TEST(Numbers, TypedNamesLoseBlanksAndEmoji)
{
    EXPECT_EQ(trim(" Ann \r\n"), " Ann");
    EXPECT_EQ(trim(" \n"), "");
    EXPECT_EQ(cutEmoji("小\U0001F600白a\U0001F4A9"), "小白a");
    EXPECT_EQ(cutEmoji("a\xF0\x9F"), "a\xF0\x9F") << "the last character is cut short";
}

TEST(Numbers, ChanceStaysBelowItsUpperEnd)
{
    Log::setQuiet(true);
    Random::seed(1);
    std::set<int> seen;
    for (int i = 0; i < 100; ++i)
        seen.insert(getRandIndex(-1, 2));
    EXPECT_EQ(seen, (std::set{-1, 0, 1}));
    // An empty range answers with its lower end.
    EXPECT_EQ(getRandIndex(3, 3), 3);
    Log::setQuiet(false);
}

TEST(Numbers, BarsFillAtMost)
{
    // Both values are beyond 32 bits.
    EXPECT_FLOAT_EQ(percentOf(4'000'000'000, 8'000'000'000), 50);
    EXPECT_FLOAT_EQ(percentOf(9, 8), 100);
    EXPECT_FLOAT_EQ(percentOf(5, 0), 0);
}

TEST(Records, LargestFirstAndEqualOnesAsTheyCome)
{
    const ValueMap records{{"3", ValueMap{{"lv", 5}}}, {"7", ValueMap{{"lv", 9}}}, {"12", ValueMap{{"lv", 5}}}};
    // Keys compare as numbers; as text, "12" would come last.
    EXPECT_EQ(sortMapKeys(records), (ValueVector{"12", "7", "3"}));
    EXPECT_EQ(sortMapKeysBy(records, "lv"), (ValueVector{"7", "3", "12"}));
}
