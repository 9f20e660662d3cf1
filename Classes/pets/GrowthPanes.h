#pragma once

#include "pets/PetBench.h"

// The tabs of the screen where pets grow, each in a source file of its own.
BenchPane* createLevelPane();
BenchPane* createStarPane();
BenchPane* createEvolutionPane();
BenchPane* createSkillPane();
BenchPane* createSecretSkillPane();
