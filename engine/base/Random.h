#pragma once

#include <cstdint>

// The one source of chance. Seeded from the system unless a test seeds it.
namespace Random
{
uint32_t next();
void seed(uint32_t seed);
}
