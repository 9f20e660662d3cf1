#include "Compare.h"

#include "engine/base/Text.h"

#include <algorithm>

namespace
{
bool failed = false;

double median(std::vector<double>& times)
{
    const auto middle = times.begin() + long(times.size() / 2);
    std::ranges::nth_element(times, middle);
    return *middle;
}
}

void showRatio(benchmark::State& state, std::vector<double>& times, std::vector<double>& standards, double limit)
{
    const double ratio = median(times) / median(standards);
    const std::string result = formatText("ratio %.2f, limit %.2f", ratio, limit);
    if (ratio > limit)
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
