#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"

#include <array>

// How the attributes of a pet come about: baseAttribute() is the formula, the functions before it gather what goes into
// it, and those after it add what no star or level multiplies.
namespace
{
template <class Number> using PerAttribute = std::array<Number, PET_ATTRIBUTES>; // attribute n stands at n - 1
using Attributes = PerAttribute<float>;

template <class Number> void add(PerAttribute<Number>& values, int attribute, Number value)
{
    if (isPetAttribute(attribute))
        values[attribute - 1] += value;
}

// What raises attributes: by points, or by a share of something. The numbers are those of the tables.
enum BonusType
{
    POINTS = 1,
    SHARE = 2
};

template <class Number> struct Bonus
{
    PerAttribute<Number> points{};
    Attributes shares{};

    void add(int attribute, int type, float value)
    {
        if (type == POINTS)
            ::add(points, attribute, Number(value));
        else if (type == SHARE)
            ::add(shares, attribute, value);
    }
};

template <class Number> ValueVector listOf(const PerAttribute<Number>& values)
{
    ValueVector list;
    for (const Number value : values)
        list.push_back(value);
    return list;
}

// --- Equipment

// What a piece gives grows with how far it was strengthened, and again with its grade.
constexpr struct
{
    const char* attribute;
    const char* type;
    const char* perLevel;
    const char* start;
    const char* level; // in the record of the piece
} EQUIP_PROPERTIES[] = {
    {"property_type1", "property_value_type1", "property_value_add1", "property_value1", "petEquipStreng"},
    {"property_type2", "property_value_type2", "property_value_add2", "property_value2", "petEquipStreng"},
    {"metallurgy_type1", "metallurgy_value_type1", "metallurgy_value_add1", "", "petEquipAwake"},
    {"metallurgy_type2", "metallurgy_value_type2", "metallurgy_value_add2", "", "petEquipAwake"},
};

Bonus<float> equipmentBonus(const GameUser& player, const Value& petRow, const ValueVector& equips)
{
    Bonus<float> bonus;
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
    {
        const Value& record = equips[slot];
        const Value& equip = player.baseEquipMap[petRow[GameUser::equipSlotKeys[slot]].asString()];
        for (const auto& [attribute, type, perLevel, start, level] : EQUIP_PROPERTIES)
            bonus.add(equip[attribute].asInt(), equip[type].asInt(),
                      equip[perLevel].asFloat() * record[level].asFloat() + equip[start].asFloat());

        const int starID = equip["start_id"].asInt() + record["petEquipSgtar"].asInt();
        const Value& star = player.baseEquipStarMap[std::to_string(starID)];
        bonus.add(star["properties_type1"].asInt(), star["properties_value_type1"].asInt(),
                  star["properties_num1"].asFloat());
        bonus.add(star["properties_type2"].asInt(), star["properties_value_type2"].asInt(),
                  star["properties_num2"].asFloat());
    }
    return bonus;
}

// --- Passive skills

Bonus<int> skillBonus(const GameUser& player, const ValueVector& skills)
{
    Bonus<int> bonus;
    for (const Value& skill : skills)
    {
        if (skill.asInt() == 0) // an empty place
            continue;
        for (const Value& part : player.basePetSkillMap[skill.asString()]["skill_id"].asVector())
        {
            const Value& effect = player.baseSubSkillMap[part.asString()];
            add(bonus.shares, effect["category"].asInt(), effect["value_float"].asFloat());
            add(bonus.points, effect["category"].asInt(), effect["value_int"].asInt());
        }
    }
    return bonus;
}

// --- Bonds: with other pets of the player, or with the pet's own equipment

constexpr const char* CONDITIONS[] = {"condition1", "condition2", "condition3",
                                      "condition4", "condition5", "condition6"};

bool ownsAllOf(const GameUser& player, const Value& bond)
{
    for (const char* condition : CONDITIONS)
        if (bond[condition].asInt() != 0 && !player.isUserHasPet(bond[condition].asString()))
            return false;
    return true;
}

// The first condition that is set decides: its place is the piece, its value the stars that the piece needs.
bool hasStarredPiece(const Value& bond, const Value& equips)
{
    for (int slot = 0; slot < int(std::size(CONDITIONS)); ++slot)
        if (const int stars = bond[CONDITIONS[slot]].asInt(); stars != 0)
            return equips[slot]["petEquipSgtar"].asInt() >= stars;
    return true;
}

bool holds(const GameUser& player, const Value& bond, const Value& equips)
{
    switch (bond["condition_type"].asInt())
    {
    case 1:
        return ownsAllOf(player, bond);
    case 2:
        return hasStarredPiece(bond, equips);
    default:
        return true;
    }
}

Bonus<int> bondBonus(const GameUser& player, const std::string& petID)
{
    const Value& equips = player.userPetsMap[petID]["petEquip"];
    Bonus<int> bonus;
    for (const Value& bondID : player.basePetDataMap[petID]["yuanfen_id"].asVector())
        if (const Value& bond = player.basePetLotteryMap[bondID.asString()]; holds(player, bond, equips))
            bonus.add(bond["type"].asInt(), bond["value_tpye"].asInt(), bond["value"].asFloat());
    return bonus;
}

// --- The formula

// Where the pet table keeps an attribute, and what each level adds to it.
constexpr struct
{
    const char* start;
    const char* perLevel;
} PET_COLUMNS[PET_ATTRIBUTES] = {
    {"hp", "hp_up"},       // PET_HP
    {"ap", "ap_up"},       // PET_AP
    {"dp0", "dp0_up"},     // PET_DEF
    {"dp1", "dp1_up"},     // PET_MDEF
    {"crit_lv"},           // PET_CRIT
    {"tenacity_lv"},       // PET_TENACITY
    {"critintensity_lv"},  // PET_CRIT_FORCE
    {"damagedeep_lv"},     // PET_DAMAGE_DEEP
    {"damagereduction_lv"} // PET_DAMAGE_REDUCTION
};

struct Growth
{
    const Value& petRow;
    float levels; // above the first
    float star;
    const Value& evolution;
    Bonus<int> bonds;
    Bonus<int> skills;
    Bonus<float> equipment;
};

float baseAttribute(int attribute, const Growth& pet)
{
    const int i = attribute - 1;
    const float start = pet.petRow[PET_COLUMNS[i].start].asFloat();
    if (isRate(attribute))
        return start + pet.bonds.shares[i] + pet.skills.shares[i] + pet.equipment.shares[i];

    const float grown = start + pet.petRow[PET_COLUMNS[i].perLevel].asFloat() * pet.levels;
    const float factor = pet.star + 1 + pet.bonds.shares[i] + pet.skills.shares[i];
    const float equipment = pet.equipment.points[i] * (pet.equipment.shares[i] + 1);
    return grown * factor + pet.evolution[i].asFloat() + float(pet.bonds.points[i]) + float(pet.skills.points[i]) +
           equipment;
}

// --- What is added to that

// Lists of [attribute, value].
void addPair(Attributes& attributes, const Value& pair)
{
    add(attributes, pair[0].asInt(), pair[1].asFloat());
}

// Talents of the pet's element. The first place of their list is not an attribute's.
void addTalents(Attributes& attributes, const GameUser& player, const Value& petRow)
{
    const int element = petRow["element_type"][0].asInt();
    const std::string column = "groupskill_value_" + std::to_string(element);
    const Value& talents = player.userComboTalentVec[element]["elementComboTalent"];
    for (int place = 1; place <= 4; ++place)
        if (const int level = talents[place].asInt(); level > 0)
            addPair(attributes, player.baseComboTalentMap[std::to_string(level)][column][place - 1]);
}

// The four secret skills: quicker skills, hit points, and both once more for battles against players.
void addSecretSkills(Attributes& attributes, ValueMap& pet, const Value& perLevel, int skillChance)
{
    const ValueVector levels = pet["petAoyi"].asVector();
    const auto gain = [&](int skill) { return perLevel[skill].asFloat() * levels[skill].asFloat(); };

    pet["petPveSkillCDRatio"] = clampToInt(int64_t(perLevel[0].asInt()) * levels[0].asInt() + skillChance);
    add(attributes, PET_HP, gain(1));
    pet["petPvpSkillCDRatio"] = float(skillChance) + gain(2);
    pet["petPvpHp"] = gain(3);
}

void addIntimacy(Attributes& attributes, ValueMap& pet, const Value& intimacy)
{
    pet["petFirstValue"] = intimacy["first_hand"].asInt();
    for (const Value& pair : intimacy["add_attribute"].asVector())
        addPair(attributes, pair);
}

void addArtifacts(Attributes& attributes, const ValueMap& artifacts)
{
    for (const auto& [id, values] : artifacts)
        for (int attribute = PET_HP; attribute <= PET_ATTRIBUTES; ++attribute)
            add(attributes, attribute, artifactBonus(attribute, values[attribute - 1].asInt()));
}
}

std::string attributeText(int attribute, float value)
{
    return isRate(attribute) ? formatText("%.2f%%", value * 100) : std::to_string(Value(value).asInt());
}

ValueMap GameUser::countPassiveAttr(const ValueVector& skills) const
{
    const Bonus<int> bonus = skillBonus(*this, skills);
    return {{"passiveValue", listOf(bonus.points)}, {"passivePer", listOf(bonus.shares)}};
}

ValueMap GameUser::countLotteryAttr(const std::string& petID) const
{
    const Bonus<int> bonus = bondBonus(*this, petID);
    return {{"lotteryValue", listOf(bonus.points)}, {"lotteryPer", listOf(bonus.shares)}};
}

ValueVector GameUser::updatePetBaseAttr(const std::string& petID) const
{
    const Value& pet = userPetsMap[petID];
    return updatePetBaseAttr(petID, pet["petLv"].asInt(), pet["petStar"].asString(), pet["petEquip"].asVector());
}

// As they would be with that level, star and equipment; without equipment, with six pieces as they are when new.
ValueVector GameUser::updatePetBaseAttr(const std::string& petID, int petLevel, const std::string& star,
                                        ValueVector equips) const
{
    const Value& petRow = basePetDataMap[petID];
    const Value& evolution = basePetEvolutionMap[getEvolIDByPetID(petID)];
    const Growth pet{.petRow = petRow,
                     .levels = float(petLevel - 1),
                     .star = star == "0" ? 0 : basePetStarMap[star]["value"].asFloat(),
                     .evolution = evolution["property"],
                     .bonds = bondBonus(*this, petID),
                     .skills = skillBonus(*this, evolution["skill"].asVector()),
                     .equipment = equipmentBonus(*this, petRow, equips)};
    ValueVector attributes;
    for (int attribute = PET_HP; attribute <= PET_ATTRIBUTES; ++attribute)
        attributes.push_back(baseAttribute(attribute, pet));
    return attributes;
}

// All that a pet's record holds of its strength.
void GameUser::updatePetAttr(const std::string& petID)
{
    if (!isUserHasPet(petID))
        return;
    const Value& petRow = basePetDataMap[petID];
    ValueMap pet = userPetsMap[petID].asMap();

    Attributes attributes;
    const ValueVector base = updatePetBaseAttr(petID);
    for (int i = 0; i < PET_ATTRIBUTES; ++i)
        attributes[i] = base[i].asFloat();

    addTalents(attributes, *this, petRow);
    addSecretSkills(attributes, pet, basePetAoyiMap[petID]["up"], petRow["skill_probability"].asInt());
    addIntimacy(attributes, pet, baseIntimacyMap[pet["petIntimacyLv"].asString()]);
    addArtifacts(attributes, userShenQiMap);

    for (int i = 0; i < PET_ATTRIBUTES; ++i)
        pet[PET_ATTRIBUTE_KEYS[i]] = attributes[i];
    userPetsMap[petID] = std::move(pet);
    updatePetPower(petID);
}

void GameUser::initPetAttr()
{
    for (const auto& [petID, pet] : userPetsMap)
        updatePetAttr(petID);
}
