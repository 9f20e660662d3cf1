#pragma once

// The ten kinds of battle. The number is an index into lists of the game tables, part of the names under which settings
// are stored, and the tag by which guided steps find the battle's scene.
enum BattleType : int
{
    BATTLE_CAMPAIGN = 1,
    BATTLE_ARENA = 2,
    BATTLE_CHALLENGE = 3,
    BATTLE_TRIAL = 4,
    BATTLE_PARK = 5,
    BATTLE_WORLD_BOSS = 6,
    BATTLE_RIVAL = 7,
    BATTLE_GUILD_RAID = 8,
    BATTLE_ENDLESS = 9,
    BATTLE_LEAGUE = 10 // without a tag: for guided steps that is the campaign's map
};
constexpr int BATTLE_TYPES = BATTLE_LEAGUE + 1; // rows of a table by kind; the first stands for none
