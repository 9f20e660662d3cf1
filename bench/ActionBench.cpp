// The time of a tick of 5,000 nodes that run one action each.
#include "engine/Engine.h"

#include <benchmark/benchmark.h>

namespace
{
constexpr int NODES = 5'000;

void TickOfActions(benchmark::State& state)
{
    Director::start({.title = "bench", .screen = Director::Options::BLIND, .writablePath = "/tmp/"});
    Scene* scene = Scene::create();
    for (int i = 0; i < NODES; ++i)
        scene->add(Node::create())->run(forever(moveBy(5, {100, 50})));
    Director::replaceScene(scene);

    for (auto _ : state)
        Director::tick(Director::frameInterval());
    Director::stop();
}
BENCHMARK(TickOfActions)->Unit(benchmark::kMicrosecond);
}
