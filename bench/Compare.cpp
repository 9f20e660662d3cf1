/*
 * Judges a benchmark by the median of its ratios, which becomes its label or, past the limit, an
 * error that also gives the whole program the exit code 1.
 */
#include "Compare.h"

#include "engine/base/Text.h"

#include <algorithm>

namespace
{
bool failed = false;
}

void showMedian(benchmark::State& state, std::vector<double> ratios, double limit)
{
    // Of an even number of ratios this takes the upper middle one, the third of four. There must
    // be at least one.
    const auto middle = ratios.begin() + long(ratios.size() / 2);
    std::ranges::nth_element(ratios, middle);
    const std::string result = formatText("ratio %.2f, limit %.2f", *middle, limit);
    if (*middle > limit)
        fail(state, result);
    else
        state.SetLabel(result);
}

void fail(benchmark::State& state, const std::string& reason)
{
    failed = true;
    state.SkipWithError(reason.c_str());
}

int main(int count, char** arguments)
{
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
    return failed;
}
