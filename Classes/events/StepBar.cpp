/*
 * Builds a bar from two stretched pictures and works out how full it is when its steps stand at
 * equal distances.
 */
#include "events/StepBar.h"

#include "engine/scene/NineSlice.h"

#include <algorithm>

namespace
{
constexpr float EDGE = 1;
}

Node* createStepBar(Size size, const std::string& ground, const std::string& filling, float share)
{
    Node* bar = NineSlice::create(ground, size);
    // The filling is never narrower than the bar is high: at 750 by 28, a share of 0.01 gives 28,
    // not 7.48.
    const Size filled{std::max(size.height, (size.width - 2 * EDGE) * share), size.height - 2 * EDGE};
    if (share > 0)
        bar->add(NineSlice::create(filling, filled), {.at = {EDGE, size.height / 2}, .anchor = MIDDLE_LEFT});
    return bar;
}

float shareOfSteps(int value, const ValueVector& steps)
{
    const int last = steps.size() - 1;
    if (last < 1 || value < steps[0].asInt())
        return 0;
    if (value >= steps[last].asInt())
        return 1;
    // For steps 100, 200, 400 and 800, a value of 300 stops at the second: (1 + 100 / 200) / 3 =
    // 0.5.
    int reached = last;
    while (value < steps[reached].asInt())
        --reached;
    const int64_t from = steps[reached].asInt(), to = steps[reached + 1].asInt();
    return (float(reached) + float(value - from) / float(to - from)) / float(last);
}
