/*
 * Shows how long an event lasts, either as a number of days or as a clock with words on both
 * sides.
 */
#include "events/DaysLeft.h"

#include "engine/Engine.h"
#include "ui/DayClock.h"
#include "ui/Line.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int DAYS = 7;
constexpr float BESIDE_DAYS = 18; // from the middle of their number
constexpr Vec2 TIME{92, 0};
const TextStyle WORDS{.size = 20, .outline = {BLACK, 1}};
}

Node* createDaysLeft(int day)
{
    return createLine(
        {{Label::create("活动剩余天数：", WORDS)}, {createSpriteTTF(daysLeftOn(day), "ui_kh_shuzi_"), 5}});
}

int daysLeftOn(int day)
{
    // Day 1 gives 7, day 7 gives 1, and day 8 or later 0. A day below 1 counts as the first.
    return DAYS + 1 - std::clamp(day, 1, DAYS + 1);
}

DayClock* addEventClock(Node* panel, Vec2 at)
{
    panel->add(Label::create("剩余时间：", WORDS), {.at = at - Vec2{BESIDE_DAYS, 0}, .anchor = MIDDLE_RIGHT});
    panel->add(Label::create("天", WORDS), {.at = at + Vec2{BESIDE_DAYS, 0}, .anchor = MIDDLE_LEFT});
    return panel->add(DayClock::create(TIME), {.at = at});
}
