/*
 * Checks when activities run, which buttons show and why a feature is still closed. Days are those
 * of the servers and change at five in the morning at UTC+8, whatever zone the device is in.
 * Activity times are worked out from the day the server opened or from a fixed end, and buttons
 * can take their times from an activity.
 */
#include "engine/base/Clock.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

#include <gtest/gtest.h>

namespace
{
// A time at UTC+8; day 0 is 15 November 2023.
uint64_t at(int day, int hour, int minute = 0, int second = 0)
{
    return (1'699'977'600ull + ((day * 24 + hour) * 60 + minute) * 60 + second) * 1000;
}

// The player is abroad; the servers stay where they are.
struct FeatureRules : testing::Test
{
    FeatureRules() { Clock::setZone(-5 * 60); }
    ~FeatureRules() override { Clock::release(); }
};
}

TEST_F(FeatureRules, ActivitiesEndWhenTheServersDayDoes)
{
    const struct
    {
        uint64_t opened;
        int firstDay;
        int days;
        uint64_t end;
    } cases[] = {
        {at(0, 4, 30), 1, 1, at(0, 5)},
        {at(0, 5), 1, 1, at(1, 5)},
        {at(0, 10, 30, 45), 1, 1, at(1, 5, 0, 45)},
        {at(0, 23, 59), 30, 40, at(69, 5)},
    };
    GameUser player;
    for (const auto& [opened, firstDay, days, end] : cases)
    {
        player.serverOpenTime = opened;
        player.baseHuoDongData["7"] = ValueMap{{"start_time", firstDay}, {"duration_days", days}};
        EXPECT_EQ(player.getHuoDongEndTime(7), LongToStr(end));
        // The start is counted back from the end by whole days, not from the opening.
        EXPECT_EQ(player.getHuoDongStarTime(7, end), end - days * 86'400'000ull);
    }
}

TEST_F(FeatureRules, ButtonsShowWithinTheirTimeOnTheirServers)
{
    GameUser player;
    player.serverGroupID = 5;
    player.serverOpenTime = at(0, 12);
    // Activity 7 runs from day 1 at 5:00 to day 2 at 5:00. Activity 8 has a fixed end instead, and
    // its single day is counted back from there to midnight.
    player.baseHuoDongData = {{"7", ValueMap{{"start_time", 2}, {"duration_days", 1}}},
                              {"8", ValueMap{{"duration_days", 1}, {"end_time", LongToStr(at(2, 0))}}}};
    const auto button = [](const char* type, int firstServer, int lastServer, int activity) {
        return ValueMap{{"type", type},
                        {"server_id", ValueVector{firstServer, lastServer}},
                        {"Operating_ID", activity},
                        {"start_time", LongToStr(at(0, 10))},
                        {"end_time", LongToStr(at(1, 10))}};
    };
    // The player's server is number 5. The range includes both its ends, so 5 to 5 fits, while 1
    // to 4 and 6 to 9 just miss it.
    player.baseActiveButtonMap = {{"1", button("own time", 5, 5, 0)},
                                  {"2", button("activity", 1, 9, 7)},
                                  {"3", button("fixed end", 1, 9, 8)},
                                  {"4", button("older servers", 1, 4, 0)},
                                  {"5", button("newer servers", 6, 9, 0)}};

    const struct
    {
        uint64_t now;
        ValueMap active;
    } cases[] = {
        {at(0, 10) - 1, {}},
        {at(0, 10), {{"own time", 1}}},
        {at(1, 5), {{"own time", 1}, {"activity", 1}, {"fixed end", 1}}},
        {at(1, 10), {{"activity", 1}, {"fixed end", 1}}},
        {at(2, 5), {}},
    };
    for (const auto& [now, active] : cases)
    {
        player.serverTime = now;
        EXPECT_EQ(player.getActiveButtonMap(), active) << now;
    }
}

TEST_F(FeatureRules, TellWhyAFeatureIsClosed)
{
    GameUser player;
    player.baseLanguageMap = {{"xtts248", "Not here yet"}, {"shijiankaiqi", "From day %d"}, {"why", "Reach level 10"}};
    player.userLevelMap["1001"] = ValueMap{{"star", 1}};
    // Type 1 asks for the level and, if one is named, the battle. Type 2 is content with any one
    // of level, VIP level or battle. A battle of 0 means that none is asked for, and it doesn't
    // open a feature of type 2 by itself.
    const auto feature = [](int type, int level, int vip, int battle) {
        return ValueMap{{"switch", 1},         {"type", type},   {"lv", level},         {"vip_lv", vip},
                        {"battle_id", battle}, {"open_time", 3}, {"language_id", "why"}};
    };
    player.baseSystemOpenMap = {
        {"switched off", ValueMap{{"switch", 0}}},     {"level", feature(1, 10, 0, 0)},
        {"level and battle", feature(1, 10, 0, 1001)}, {"level and other battle", feature(1, 10, 0, 1002)},
        {"level or VIP", feature(2, 30, 2, 0)},        {"VIP or battle", feature(2, 30, 3, 1001)},
    };

    const struct
    {
        const char* feature;
        int level;
        int vip;
        int day;
        const char* answer;
    } cases[] = {
        {"switched off", 99, 15, 99, "Not here yet"},
        {"no such feature", 99, 15, 99, "Not here yet"},
        {"level", 9, 15, 3, "Reach level 10"},
        {"level", 10, 0, 2, "From day 3"},
        {"level", 10, 0, 3, ""},
        {"level and battle", 10, 0, 3, ""},
        {"level and other battle", 10, 0, 3, "Reach level 10"},
        {"level or VIP", 5, 2, 3, ""},
        {"level or VIP", 5, 1, 3, "Reach level 10"},
        {"VIP or battle", 5, 0, 3, ""},
    };
    for (const auto& [key, level, vip, day, answer] : cases)
    {
        player.level = level;
        player.vipLevel = vip;
        player.openServerDay = day;
        EXPECT_EQ(player.getOpenLvLimit(key), answer) << key << " at level " << level << ", day " << day;
    }
}
