#pragma once

#include "local/replies/Reply.h"

#include <map>

// How a training has gone: what is left of the currencies that it took, and what would rise and fall, by the place in
// the artifact's list of attributes, from 1 on.
struct ArtifactTraining
{
    std::map<int, int> money;
    std::map<int, int> gains;
    std::map<int, int> losses; // positive numbers
};
Package artifactTrained(const ArtifactTraining& training);
