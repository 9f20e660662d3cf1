#pragma once

#include <map>

// What a player's last training of an artifact would change. It counts only once it is saved.
struct ArtifactRoll
{
    int artifact = 0;
    std::map<int, int> changes; // by place, from 1 on
    int trainings = 0;          // so far; each goes another way
};
