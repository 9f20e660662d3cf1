#pragma once

#include <benchmark/benchmark.h>

#include <chrono>
#include <string>
#include <type_traits>
#include <vector>

// Runs the work and the standard that it is held against in turns, so that whatever else the machine does holds up
// both, and prints how many times as long the work takes. Past the limit the benchmark fails, and with it the whole
// run.
//
// It needs UseManualTime() and a fixed number of Iterations(). What the two return ends off the clock.
template <class Work, class Standard>
void compare(benchmark::State& state, const Work& work, const Standard& standard, double limit);

// Shows why a benchmark is worth nothing.
void fail(benchmark::State& state, const std::string& reason);

// --- How it is done

void showRatio(benchmark::State& state, std::vector<double>& times, std::vector<double>& standards, double limit);

template <class Work> double secondsOf(const Work& work)
{
    using Time = std::chrono::steady_clock;
    const auto start = Time::now();
    const auto passed = [start] { return std::chrono::duration<double>(Time::now() - start).count(); };
    if constexpr (std::is_void_v<decltype(work())>)
        work();
    else if (const auto made = work(); true)
        return passed();
    return passed();
}

template <class Work, class Standard>
void compare(benchmark::State& state, const Work& work, const Standard& standard, double limit)
{
    std::vector<double> times, standards;
    for (auto _ : state)
    {
        standards.push_back(secondsOf(standard));
        times.push_back(secondsOf(work));
        state.SetIterationTime(times.back());
    }
    showRatio(state, times, standards, limit);
}
