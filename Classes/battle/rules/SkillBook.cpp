/*
 * Turns table rows into typed records when they are first asked for and keeps them for as long as
 * the book lives. Every lookup but the plain table reads goes through findOrRead; a skill fetches
 * its sub-skills on the way, and a combo's number leads to an ordinary skill. The battle type
 * given at the start picks the columns, so one book serves one kind of battle. Callers and other
 * records hold references and pointers to the rows, which stay valid because an unordered_map
 * doesn't move its elements and nothing here erases them.
 */
#include "battle/rules/SkillBook.h"

#include "battle/rules/Numbers.h"

#include <algorithm>

namespace
{
constexpr int COMBOS_OF_AN_ELEMENT = 6;
constexpr int OTHER_SKILL_TYPES = 3; // their numbers come before those of the combos

SubSkill readSubSkill(const std::string& id, const Value& row, int type)
{
    return {.id = id,
            .category = row["category"].asInt(),
            .probability = row["probability"][type].asInt(),
            .ratio = row["value_float"].asFloat(),
            .ratioUp = row["value_float_up"].asFloat(),
            .value = row["value_int"].asInt(),
            .valueUp = row["value_int_up"].asInt(),
            .round = row["round"].asInt(),
            .forOneAction = row["type"].asInt() == 1,
            .hit = row["hit"].asInt(),
            .hitLocation = row["hit_location"].asInt(),
            .hitTarget = row["hit_target"].asInt(),
            .buffType = row["buff_type"].asInt(),
            .buffFile = row["buff"].asString(),
            .buffWord = row["buff_word"].asString(),
            .buffLocation = row["buff_location"].asInt(),
            .buffAnchor = row["Y_buff_anchor"].asFloat()};
}

Skill readSkill(const std::string& id, const Value& row)
{
    return {.id = id,
            .effect = row["skill_effect2"].asString(),
            .effectPoint = row["effect_point"].asFloat(),
            .hitCount = std::max(1, row["subsection"].asInt()),
            .comboEffect = row["skill_effect1"].asString(),
            .isMirror = row["is_mirror"].asBool(),
            .namePicture = row["skill_effect_name"].asString(),
            .runTime = row["speed_time"].asFloat()};
}

Condition readCondition(const std::string& id, const Value& row)
{
    Condition condition{.id = id,
                        .type = row["type"].asInt(),
                        .time = row["time"].asInt(),
                        .rounds = numbersIn(row["value_round"]),
                        .triggerTarget = row["trigger_target"].asInt(),
                        .triggerType = row["trigger_type"].asInt(),
                        .chooseTarget = row["choose_target"].asInt(),
                        .chooseType = row["choose_type"][0].asInt(),
                        .chooseNumber = row["choose_type"][1].asFloat()};
    for (const Value& skill : row["front"].asVector())
        condition.front.push_back(skill.asString());

    // Either a number, or elements and how many of them.
    const Value& threshold = row["type_num"];
    // A row of [[1, 2], 3] gives the elements 1 and 2 and the number 3; a plain 0.5 gives just the
    // number 0.5.
    condition.elements = numbersIn(threshold[0]);
    condition.number = threshold.type() == Value::Type::VECTOR ? threshold[1].asFloat() : threshold.asFloat();

    const Value& amounts = row["value_num"];
    // The first entry is read both as a skill's id and, below, as the first amount. The
    // condition's type decides which of the two is used.
    condition.replacement = amounts[0].asString();
    // The size before adding is the index of the matching amount: values [21, 23] with amounts
    // [0.3, 0.5] become (21, 0.3) and (23, 0.5).
    for (const Value& changed : row["value"].asVector())
        condition.changes.emplace_back(changed.asInt(), amounts[int(condition.changes.size())].asFloat());
    return condition;
}

// Each parameter is indexed by battle type and then by side, 0 for the players and 1 for the
// enemies.
ComboFactors readFactors(const Value& row, int type, int side)
{
    return {.element = row["element_parameter"][type][side].asFloat(),
            .hp = row["hp_parameter"][type][side].asFloat(),
            .ap = row["ap_parameter"][type][side].asFloat(),
            .damageDeep = row["damagedeep_parameter"][type][side].asFloat()};
}

// Reads only on a miss. The row is complete before it goes into the map, so reading one may fill
// other maps on the way. References survive later insertions, even when the map grows; iterators
// might not, so none is kept.
template <class Key, class Row, class Read>
const Row& findOrRead(std::unordered_map<Key, Row>& rows, const Key& key, const Read& read)
{
    if (const auto found = rows.find(key); found != rows.end())
        return found->second;
    return rows.emplace(key, read()).first->second;
}
}

// The numbers are read from the parameter before it is moved into the member. This depends on the
// member tables being declared after them in the class, since members are initialised in that
// order. Note that one list is indexed by type and another by type - 1.
SkillBook::SkillBook(BattleType type, Tables tables)
    : type(type), minAttack(tables.system["min_attack_parameter"].asFloat()),
      minCure(tables.system["min_cure_parameter"].asFloat()),
      elementWeight(tables.system["element_weight_parameter"].asInt()),
      firstTiles(tables.system["battle_sys_elm"][type].asInt()),
      extraTileFactor(tables.system["group_skill_element_parameter"].asFloat() *
                      tables.system["group_skill_battle_parameter"][type - 1].asFloat()),
      tables(std::move(tables))
{
}

const Skill& SkillBook::skill(const std::string& id)
{
    return findOrRead(skills, id, [&] {
        const Value& row = tables.skills[id];
        Skill skill = readSkill(id, row);
        // Parts that the table lacks are left out, so parts holds no null pointers and may be
        // empty.
        for (const Value& part : row["skill_id"].asVector())
            if (tables.subSkills.has(part.asString()))
                skill.parts.push_back(&subSkill(part.asString()));
        return skill;
    });
}

const SubSkill& SkillBook::subSkill(const std::string& id)
{
    return findOrRead(subSkills, id, [&] { return readSubSkill(id, tables.subSkills[id], type); });
}

const Condition& SkillBook::condition(const std::string& id)
{
    return findOrRead(conditions, id, [&] { return readCondition(id, tables.conditions[id]); });
}

const Skill& SkillBook::comboSkill(int element, int fighters)
{
    // Element 1 with one fighter is combo 4, right after the other types; element 3 with two
    // fighters is 2 * 6 + 2 + 3 = 17.
    const int combo = (element - 1) * COMBOS_OF_AN_ELEMENT + fighters + OTHER_SKILL_TYPES;
    // Only a pointer is stored, since the skill itself belongs to the skills map and is shared
    // with lookups by id.
    return *findOrRead(comboSkills, combo,
                       [&] { return &skill(tables.comboSkills[std::to_string(combo)].asString()); });
}

const ComboFactors& SkillBook::comboFactors(int count, bool isPlayer)
{
    // Both sides share one map: three for the players is kept under 3, for the enemies under -3.
    // The count must be above 0 to keep them apart.
    return findOrRead(factors, isPlayer ? count : -count,
                      [&] { return readFactors(tables.comboFactors[std::to_string(count)], type, isPlayer ? 0 : 1); });
}

const Restraint& SkillBook::restraint(int element)
{
    return findOrRead(restraints, element, [&] {
        const Value& row = tables.restraints[std::to_string(element)];
        return Restraint{row["restraint_element"].asInt(), row["restraint_parameter"][type].asFloat()};
    });
}
