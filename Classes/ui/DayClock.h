#pragma once

#include "engine/Engine.h"

// The rest of an event: whole days as a picture number, and the rest of the day beside it. Placed by the middle of the
// days.
//
//     clock = panel->add(DayClock::create({130, -11}), {.at = {594, 513}});
//     clock->start(momentIn(reply.getInt()));
//
//     if (clock->isOver())
//         return showTips(lang(Texts::EVENT_OVER));
class DayClock : public Node
{
public:
    static DayClock* create(Vec2 time); // from the days to the middle of the time
    void start(uint64_t until);
    bool isOver() const; // not before it was started

private:
    void showDays();

    Vec2 timePlace;
    std::optional<uint64_t> end;
};
