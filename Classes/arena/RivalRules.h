#pragma once

#include "arena/RivalRing.h"

class BaseLayer;

// How the ring of rivals goes, and what a place on each of its levels earns.
BaseLayer* createRivalRules(const RivalRing& ring);
