#pragma once

#include "battle/rules/ElementRow.h"
#include "battle/rules/FighterData.h"
#include "battle/rules/SkillBook.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

struct Wave
{
    std::vector<FighterData> monsters = {};
    bool usesCombo = true;
};

// Everything that decides a battle. The same set-up on auto gives the same battle, seen or unseen.
struct BattleSetup
{
    std::shared_ptr<SkillBook> book = {}; // also tells the kind of battle
    uint32_t seed = 0;
    int roundLimit = 0; // for each wave
    std::vector<FighterData> pets = {};
    std::vector<Wave> waves = {};

    // Who strikes first; left out, the fighters' own values count.
    std::optional<int> petFirstValue = {};
    std::optional<int> monsterFirstValue = {};

    ElementCounts petComboLevels = {}; // of the player's combo talents
    ElementCounts monsterComboLevels = {};
    std::optional<int> petTiles = {}; // what the player begins with, where it isn't the usual number

    // The pet park strengthens combos of some elements and weakens all others.
    struct ParkCombos
    {
        std::vector<int> elements = {};
        float listed = 1;
        float others = 1;
    };
    std::optional<ParkCombos> parkCombos = {};
};
