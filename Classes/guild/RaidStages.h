#pragma once

#include "engine/Engine.h"

struct RaidProgress;

// Lays out the stages on the raid's map, up to the one that is fought for: a plate for each, tagged with its number.
// The map opens at the last of them.
void showRaidStages(ScrollView* map, const RaidProgress& raid);
