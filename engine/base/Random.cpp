#include "engine/base/Random.h"

#include <random>

namespace
{
std::mt19937 source{std::random_device{}()}; // its numbers are fixed by the language, unlike the distributions
}

uint32_t Random::next()
{
    return source();
}

void Random::seed(uint32_t seed)
{
    source.seed(seed);
}
