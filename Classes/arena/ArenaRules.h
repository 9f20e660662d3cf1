#pragma once

#include "arena/ArenaState.h"

class BaseLayer;

// How the arena goes, what the player's rank earns each day, and what the best ranks do.
BaseLayer* createArenaRules(const ArenaState& state);
