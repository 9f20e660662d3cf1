#pragma once

#include "engine/base/Value.h"

#include <cstdint>

// Which day of a server it is: 1 when it opened. Both in milliseconds.
int openDay(uint64_t opened, uint64_t now);

// When a timed activity begins and ends, in milliseconds: at fixed times, or so many days after the server opened. A
// row of the table OperatingData.
uint64_t activityEnd(const Value& activity, uint64_t serverOpened);
uint64_t activityStart(const Value& activity, uint64_t end);
