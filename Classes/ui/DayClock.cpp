/*
 * Shows the time to a moment in two parts, a picture number for whole days and a CountDown for
 * what is left of the day. start notes the moment before the first showDays, which reads it, and
 * replaces the CountDown of an earlier start.
 */
#include "ui/DayClock.h"

#include "player/GameUser.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    DAYS = 1,
    TIME = 2
};
constexpr int DAY = 24 * 60 * 60;
const TextStyle TIME_TEXT{.size = 22, .outline = {BLACK, 1}};
}

DayClock* DayClock::create(Vec2 time)
{
    auto* clock = make<DayClock>();
    clock->timePlace = time;
    return clock;
}

void DayClock::start(uint64_t until)
{
    end = until;
    showDays();
    everyFrame("days", [this](float) { showDays(); });
    // With 90000 seconds left the picture shows 1 and this words the remaining 3600.
    const auto wording = [](int seconds) { return user->getCountDownHMSStr(seconds % DAY); };
    remove(TIME);
    add(CountDown::create(until, {.text = TIME_TEXT, .wording = wording, .over = lang(Texts::EVENT_OVER)}),
        {.at = timePlace, .tag = TIME});
}

void DayClock::showDays()
{
    const std::string days = IntToStr(secondsUntil(*end) / DAY);
    // The node's name holds the number it shows, so this call in each frame builds new pictures
    // only when the day changes.
    if (const Node* shown = child(DAYS); shown && shown->name() == days)
        return;
    remove(DAYS);
    add(createSpriteTTF(days, "ui_kh_shuzi_"), {.anchor = CENTER, .tag = DAYS, .name = days});
}

bool DayClock::isOver() const
{
    return end && secondsUntil(*end) == 0;
}
