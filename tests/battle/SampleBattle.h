#pragma once

#include "battle/rules/Battle.h"

#include <algorithm>

// Battles of few numbers that one can reckon with: skills are told by their parts, fighters by what matters.
namespace sample
{
struct Part
{
    int category = PHYSICAL_HIT;
    float ratio = 1;
    int value = 0;
    int hit = OPPONENTS;
    int location = FRONT_FIRST;
    int target = 1;
    int probability = 100;
    int round = 1;
    int type = 0;
};

// Skill "1" strikes the nearest opponent; more are added by id. Parts, skills and conditions share their numbers with
// nothing else.
struct Tables : SkillBook::Tables
{
    Tables()
    {
        system = {{"min_attack_parameter", 0.1},
                  {"min_cure_parameter", 0.1},
                  {"element_weight_parameter", 10},
                  {"group_skill_element_parameter", 0.25},
                  {"group_skill_battle_parameter", everywhere(1.0)},
                  {"battle_sys_elm", ValueVector{0, 3, 3, 3, 3, 3}}};
        skill("1", {{}});
    }

    Tables& skill(const std::string& id, const std::vector<Part>& parts)
    {
        ValueVector ids;
        for (const Part& part : parts)
        {
            const std::string partId = id + "0" + std::to_string(ids.size());
            ids.push_back(partId);
            subSkills[partId] = ValueMap{{"category", part.category},
                                         {"value_float", part.ratio},
                                         {"value_int", part.value},
                                         {"hit", part.hit},
                                         {"hit_location", part.location},
                                         {"hit_target", part.target},
                                         {"probability", everywhere(part.probability)},
                                         {"round", part.round},
                                         {"type", part.type}};
        }
        skills[id] = ValueMap{{"skill_id", ids}};
        return *this;
    }

    static ValueVector everywhere(const Value& value) { return ValueVector{value, value, value, value, value, value}; }
};

inline FighterData fighter(int position, std::vector<int> elements = {1})
{
    return {.id = std::to_string(position),
            .position = position,
            .elements = std::move(elements),
            .hp = 1000,
            .totalHp = 1000,
            .ap = 100,
            .normalSkill = "1",
            .skill = "2"};
}

inline BattleSetup setup(const Tables& tables = {}, BattleType type = BATTLE_CAMPAIGN)
{
    return {.book = std::make_shared<SkillBook>(type, tables),
            .roundLimit = 20,
            .pets = {fighter(1)},
            .waves = {{.monsters = {fighter(1)}}}};
}

// Both sides stand on the field, and nothing has happened yet.
struct Lineup : Battle
{
    explicit Lineup(BattleSetup data)
    {
        setUp(std::move(data));
        initBattlePetInfo(true);
        initBattlePetInfo(false);
    }
    Fighter& at(int post) const { return *getPetByTag(post); }
    int hp(int post) const { return at(post).getPetCurrHp(); }
    Buff buff(int id, float ratio, int value = 0, int round = 9) const
    {
        return {.id = id, .round = round, .ratio = ratio, .value = value};
    }
    // One part of a skill, by itself.
    Attack attack(int ap, float ratio = 1, int value = 0) const
    {
        static const SubSkill HIT{.category = PHYSICAL_HIT};
        return {.subSkill = &HIT, .skillRatio = ratio, .skillValue = value, .ap = ap};
    }
};

inline std::vector<int> posts(const Targets& targets)
{
    std::vector<int> posts;
    for (const Fighter* fighter : targets)
        posts.push_back(fighter->post);
    return posts;
}
}
