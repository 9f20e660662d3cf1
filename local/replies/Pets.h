#pragma once

#include "local/replies/Reply.h"

#include <array>

// The player's pets, and what makes them stronger.

struct Equipment
{
    int slot = 1; // 1 to 6
    int star = 0;
    int grade = 0;
    int strength = 0;
};

struct OwnedPet
{
    int level = 1;
    int exp = 0;
    int star = 1;
    int quality = 1;
    int skillLevel = 1;
    std::vector<Equipment> equipment;
    std::array<int, 4> profound{};
    int intimacy = 0;
    int intimacyExp = 0;
};

void putPet(Package& reply, int id, const OwnedPet& pet);

Package petFed(int level, int exp);
Package petStars(int stars, int gold);
Package petEvolved(int gold);
Package petSkill(int level, int gold);
Package secretSkillRaised(int gold, int currency, int amount); // what is left of both
Package petMade(int id, const OwnedPet& pet);                  // from fragments
Package petCloser(int intimacy, int points);                   // after a present
Package petReborn(int diamonds, const Rewards& returned);

// The amount is what is left of the currency, the items are what was taken.
Package equipmentStrengthened(int gold, int strength);
Package equipmentRefined(int grade, int currency, int amount, const Rewards& taken);
Package equipmentStars(int stars, int currency, int amount, const Rewards& taken);
