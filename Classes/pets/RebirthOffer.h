#pragma once

#include "engine/base/Value.h"

#include <array>

// A rebirth takes back one kind of a pet's growth and returns what that has cost, or a part of it. The server counts
// with the same functions.

enum Rebirth : int // on the wire, too
{
    REBIRTH_LEVEL = 1,
    REBIRTH_EVOLUTION = 2,
    REBIRTH_SECRET_SKILLS = 3,
    REBIRTH_STRENGTH = 4, // of what the pet wears, as are the next
    REBIRTH_QUALITY = 5,
    REBIRTH_STARS = 6
};

enum class Returns : int
{
    A_PART = 1,
    ALL = 2 // for more diamonds
};

struct GrownPet
{
    int level = 1;
    int quality = 1;
    std::array<int, 4> secretSkills{};
    struct Piece
    {
        int strength = 0, quality = 0, stars = 0;
        bool operator==(const Piece&) const = default;
    };
    std::array<Piece, 6> equipment{};
    bool operator==(const GrownPet&) const = default;
};

// The rows and tables that it reads.
struct RebirthTables
{
    Value pet;                  // VestariData, of this pet
    Value secretSkills;         // VestariProfound, of this pet
    ValueMap levels;            // VestariExp
    ValueMap evolutionReturns;  // VestariEvolutionReturn
    ValueMap equipment;         // EquipData
    ValueMap strengths;         // EquipStrengthen
    ValueMap refinementReturns; // EquipRefineReturn
    ValueMap starReturns;       // EquipAwakeReturn
    ValueMap settings;          // SystemData
};

struct RebirthOffer
{
    ValueVector items;
    int diamonds; // that it costs
};

bool canBeReborn(const GrownPet& pet, Rebirth kind, const RebirthTables& tables);
RebirthOffer rebirthOf(const GrownPet& pet, Rebirth kind, Returns returns, const RebirthTables& tables);
void bringBack(GrownPet& pet, Rebirth kind, const RebirthTables& tables); // to where that growth began
