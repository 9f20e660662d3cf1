#pragma once

#include <benchmark/benchmark.h>

#include <ctime>
#include <string>
#include <type_traits>
#include <vector>

// Runs the work and the standard that it is held against in turns, and prints how many times as much of the processor's
// time the work takes: the median of all turns. Past the limit the benchmark fails, and with it the whole run. What
// else the machine does hardly matters.
//
// It needs UseManualTime() and a fixed number of Iterations(). What the two return ends off the clock.
template <class Work, class Standard>
void compare(benchmark::State& state, const Work& work, const Standard& standard, double limit);

// Shows why a benchmark is worth nothing.
void fail(benchmark::State& state, const std::string& reason);

// --- How it is done

void showMedian(benchmark::State& state, std::vector<double> ratios, double limit);

template <class Work> double secondsOf(const Work& work)
{
    const std::clock_t start = std::clock();
    const auto passed = [start] { return double(std::clock() - start) / CLOCKS_PER_SEC; };
    if constexpr (std::is_void_v<decltype(work())>)
    {
        work();
        return passed();
    }
    else
    {
        const auto made = work();
        return passed();
    }
}

template <class Work, class Standard>
void compare(benchmark::State& state, const Work& work, const Standard& standard, double limit)
{
    std::vector<double> ratios;
    for (auto _ : state)
    {
        const double least = secondsOf(standard), taken = secondsOf(work);
        state.SetIterationTime(taken);
        ratios.push_back(taken / least);
    }
    showMedian(state, std::move(ratios), limit);
}
