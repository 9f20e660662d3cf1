#pragma once

#include "engine/base/Value.h"
#include "engine/scene/Node.h"

// A bar that fills from step to step. The steps stand at equal distances, the first at its left end and the last at its
// right one, whatever they ask for.
//
//     panel->add(createStepBar({750, 28}, shareOfSteps(score, event["phase_integral"].asVector())), {.at = {84, 62}});
Node* createStepBar(Size size, float share);
float shareOfSteps(int value, const ValueVector& steps); // 0 to 1; 0 for fewer than two steps
