#pragma once

#include "engine/scene/Node.h"

class DayClock;

// How long an event still lasts.

// Those of a new server end with its seventh day. The days count from 1 on. Placed by its left end.
//
//     panel->add(createDaysLeft(reply.getInt()), {.at = {650, 436}, .anchor = MIDDLE_LEFT});
Node* createDaysLeft(int day);
int daysLeftOn(int day);

// For the others, to the second: a clock that is still to be started, with its words.
DayClock* addEventClock(Node* panel, Vec2 at);
