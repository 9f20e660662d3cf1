#pragma once

#include "battle/rules/SkillBook.h"

#include <vector>

// One sub-skill on its way to one target.
struct Attack
{
    const SubSkill* subSkill = nullptr;
    bool isCombo = false;
    float skillRatio = 0;
    int skillValue = 0;
    int ap = 0; // or the power of a healing
    float damageDeep = 0;
    float crit = 0;
    float critForce = 0;
    Restraint restraint = {};
    float elementRatio = 1; // of a combo: by the length of its chain

    // What conditions add.
    float extra = 0; // of the amount
    bool kills = false;
};

// What an attacker hears of its hit.
struct HitResult
{
    float damage = 0;
    int bounce = 0; // comes back to it: 0 or below
};

// What befell a fighter in the action that goes on: shown hit by hit, forgotten after it.
struct Blow
{
    const Skill* skill = nullptr; // null: no amount to show
    int amount = 0;               // damage is 0 or below
    bool isCrit = false;
    bool isRestrained = false;
    bool isCalm = false;                // it shows no pain
    std::vector<const SubSkill*> buffs; // that were laid on it
    int shown = 0;                      // hits of it so far
};

// Where a skill strikes.
struct Aim
{
    int location = 0; // as in SubSkill::hitLocation
    int post = 0;     // of the first target; 0: nobody
};
