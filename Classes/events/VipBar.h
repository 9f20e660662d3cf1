#pragma once

#include "engine/scene/Node.h"

// The player's VIP level, and how far the next one is. Placed by the left end of its meter.
Node* createVipBar();
