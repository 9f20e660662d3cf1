#pragma once

#include "engine/base/Value.h"
#include "engine/scene/Node.h"

// A bar that fills from step to step. The steps stand at equal distances, the first at its left end and the last at its
// right one, whatever they ask for.
//
//     const float share = shareOfSteps(score, event["phase_integral"].asVector());
//     panel->add(createStepBar({750, 28}, "ui_neirdi.png", "ui_xianssc_jindudi.png", share), {.at = {84, 62}});
Node* createStepBar(Size size, const std::string& ground, const std::string& filling, float share);
float shareOfSteps(int value, const ValueVector& steps); // 0 to 1; 0 for fewer than two steps
