#pragma once

#include "events/ActivityState.h"
#include "local/replies/Reply.h"

#include <vector>

// The timed activities.

void putActivityState(Package& reply, const ActivityRecord& state);

// Others are known, too, but don't run.
Package activityReport(const ActivityReport& report, const std::vector<int>& others = {});

Package staminaTaken(int stamina, uint64_t staminaTime); // the player's total
