#pragma once

#include "engine/base/Value.h"

#include <string>
#include <vector>

// Artifacts: what unlocks them, what they give to all pets, and what it takes to train them.

int countArtifacts(); // their numbers go from 1 on
bool isUnlocked(int artifact);

struct ArtifactNeed
{
    std::string text;
    bool isMet;
};
std::vector<ArtifactNeed> needsOf(int artifact);

struct ArtifactValue
{
    int attribute;
    int value;
    int ceiling;
};
std::vector<ArtifactValue> valuesOf(int artifact);
bool isPerfect(int artifact); // no value can rise any more

enum class Training : int // on the wire, too
{
    SIMPLE = 1,
    NORMAL = 2,
    HARD = 3
};
ValueVector trainingPrice(int artifact, Training kind);

std::string artifactText(int attribute, int value); // "150", "2.5%"
