#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"

ValueMap readPet(Package& reply);
int readLevel(Package& reply);            // of a pet, or of what it has learnt or wears
void logPet(int index, const Value& pet); // with all that it has; the index counts the pets of one reply
void logSkillsAndIntimacy(const Value& pet);

// A pet that the player may not own: then, or when it is to be shown as new, as the tables have it.
//
//     const PetFacts pet = petFacts(petID);
//     if (!pet.owned)
//         grayOut(icon);
struct PetFacts
{
    bool owned;
    int level, stars, quality, power;
};
PetFacts petFacts(const std::string& petID, bool asNew = false);
