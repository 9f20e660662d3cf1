/*
 * Builds the FighterData with which each fighter enters a battle. Pets take their fixed traits
 * from the table through petIn and their numbers from a record through readAttributes; monsters
 * take both from their table through monsterIn. The changes that belong to the kind of battle come
 * last, because they scale or replace numbers that have to be there already. Pets of the player
 * get them in playerPet, monsters in applyKind, while a stored team is spared most of them.
 */
#include "battle/FighterRecords.h"

#include "battle/BattleSetups.h"
#include "battle/rules/Numbers.h"
#include "player/CampaignProgress.h"
#include "player/GameUser.h"
#include "player/PetAttribute.h"

namespace
{
int scaled(int number, float factor)
{
    return whole(float(number) * factor);
}

std::vector<std::string> textsIn(const Value& list)
{
    std::vector<std::string> texts;
    for (const Value& text : list.asVector())
        texts.push_back(text.asString());
    return texts;
}

// Records of the player's pets and of stored ones use the same names.
void readAttributes(FighterData& pet, const Value& record)
{
    // Both start equal; a battle that begins with wounded fighters changes hp afterwards.
    pet.hp = pet.totalHp = record["petHp"].asInt();
    pet.ap = record["petAp"].asInt();
    pet.def = record["petDef"].asInt();
    pet.mdef = record["petMdef"].asInt();
    pet.crit = record["petCrit"].asFloat();
    pet.tenacity = record["petTenacity"].asFloat();
    pet.critForce = record["petCritForce"].asFloat();
    pet.damageDeep = record["petDamageDeep"].asFloat();
    pet.damageReduction = record["petDamageReduction"].asFloat();
    pet.skillLv = record["petSkillLv"].asInt();
    pet.firstValue = record["petFirstValue"].asInt();
}

void strengthen(FighterData& fighter, float factor)
{
    // Just the five whole numbers grow. Rates such as crit and damageReduction stay as they are.
    for (int* number : {&fighter.hp, &fighter.totalHp, &fighter.ap, &fighter.def, &fighter.mdef})
        *number = scaled(*number, factor);
}

// What is left of the pet since the last floor, and the buffs that the player has bought.
void applyTower(FighterData& pet)
{
    const auto bonus = [](int attribute) { return user->getTrialBuff(attribute); };
    // The stored value is a share of the full health: 0.4 of 2000 leaves 800. totalHp stays, so
    // the pet enters wounded.
    pet.hp = scaled(pet.totalHp, user->getTrialPetHp(pet.id));
    // These three bonuses are shares on top: 0.1 turns 500 into 550. The rates below are added to
    // instead.
    pet.ap = scaled(pet.ap, 1 + bonus(PET_AP));
    pet.def = scaled(pet.def, 1 + bonus(PET_DEF));
    pet.mdef = scaled(pet.mdef, 1 + bonus(PET_MDEF));
    pet.crit += bonus(PET_CRIT);
    pet.tenacity += bonus(PET_TENACITY);
    pet.critForce += bonus(PET_CRIT_FORCE);
    pet.damageDeep += bonus(PET_DAMAGE_DEEP);
    pet.damageReduction += bonus(PET_DAMAGE_REDUCTION);
}
}

// The order is kept by reference, so it has to outlive this object. The two tables are members, so
// the rows that the methods look up stay valid while they read them.
FighterRecords::FighterRecords(const BattleOrder& order)
    : order(order), monsters(monstersOf(order.type)), pets(user->getBasePetDataMap()),
      isAdvanced(order.type == BATTLE_CAMPAIGN &&
                 isEliteChapter(user->getBaseLevelMap()[order.levelId]["campaign"].asInt()))
{
}

FighterData FighterRecords::petIn(const std::string& petId, int position) const
{
    // Supplies what is the same for each owner of this pet. Health, strength and the special skill
    // are left for the caller to fill in.
    const Value& row = pets[petId];
    return {.id = petId,
            .position = position,
            .elements = numbersIn(row["element_type"]),
            .normalSkill = row["skill_normal"].asString(),
            .conditions = textsIn(row["skills_conditions"]),
            .body = row["body_id"].asString()};
}

FighterData FighterRecords::playerPet(const std::string& petId, int position) const
{
    // Has to stay in scope as long as record is used, which refers into it.
    const ValueMap owned = user->getUserPetsMap();
    const Value& record = owned[petId];
    FighterData pet = petIn(petId, position);
    readAttributes(pet, record);
    pet.skill = user->getPetSkill(petId);
    const bool isArena = order.type == BATTLE_ARENA;
    pet.skillRatio = record[isArena ? "petPvpSkillCDRatio" : "petPveSkillCDRatio"].asInt();
    // Added in 64 bits, since the sum may leave the range of int: 2,000,000,000 + 500,000,000 is
    // more than 2,147,483,647. limited() gets the sum before it is narrowed.
    if (isArena)
        pet.hp = pet.totalHp = limited(int64_t(pet.totalHp) + record["petPvpHp"].asInt());
    // Here the ratio is what comes on top: 0.2 makes the factor 1.2. The ratios for monsters are
    // used as the factor itself.
    if (order.type == BATTLE_GUILD_RAID)
        strengthen(pet, 1 + order.subject["ratio"].asFloat());
    if (order.type == BATTLE_TRIAL)
        applyTower(pet);
    return pet;
}

FighterData FighterRecords::opponentPet(const std::string& petId, const Value& record) const
{
    FighterData pet = petIn(petId, record["pos"].asInt());
    readAttributes(pet, record);
    // The star comes from the stored record, as the player may own this pet with another one or
    // not at all.
    pet.skill = user->getPetSkill(petId, record["petStar"].asInt());
    pet.skillRatio = record["petSkillCDRatio"].asInt();
    return pet;
}

FighterData FighterRecords::monsterIn(const std::string& monsterId, int position, float factor) const
{
    const Value& row = monsters[monsterId];
    // Computed once for both fields, so the monster starts with full health. The factor also goes
    // into ap, def and mdef; the rates and the skill numbers are taken as they stand.
    const int hp = scaled(row["hp"].asInt(), factor);
    return {.id = monsterId,
            .position = position,
            .elements = numbersIn(row["element_type"]),
            .hp = hp,
            .totalHp = hp,
            .ap = scaled(row["ap"].asInt(), factor),
            .def = scaled(row["dp0"].asInt(), factor),
            .mdef = scaled(row["dp1"].asInt(), factor),
            .crit = row["crit_lv"].asFloat(),
            .tenacity = row["tenacity_lv"].asFloat(),
            .critForce = row["critintensity_lv"].asFloat(),
            .damageDeep = row["damagedeep_lv"].asFloat(),
            .damageReduction = row["damagereduction_lv"].asFloat(),
            .skillLv = row["skill_lv"].asInt(),
            .skillRatio = row["skill_probability"].asInt(),
            .firstValue = row["first_hand"].asInt(),
            .normalSkill = row["skill_normal"].asString(),
            .skill = row["skill_special"].asString(),
            .conditions = textsIn(row["skills_conditions"]),
            .body = row["body_id"].asString()};
}

FighterData FighterRecords::opponentMonster(const std::string& monsterId, const Value& record) const
{
    // Another player's ratio counts against a rival alone; elsewhere the monster has its plain
    // numbers. Passives, the boss mark and the scale are not read for such a team.
    return monsterIn(monsterId, record["pos"].asInt(),
                     order.type == BATTLE_RIVAL ? order.subject["ratio"].asFloat() : 1);
}

FighterData FighterRecords::monster(const std::string& monsterId, int position) const
{
    const Value& row = monsters[monsterId];
    // An empty column means no change. Read as a number it could wipe out the monster's health or
    // its size.
    const auto factorIn = [&](const char* column) { return row[column].isNone() ? 1 : row[column].asFloat(); };
    FighterData monster = monsterIn(monsterId, position, isAdvanced ? factorIn("advanced_difficult") : 1);
    monster.passives = textsIn(row["passive_skill"]);
    monster.isBoss = row["is_boss"].asBool();
    monster.scale = factorIn("scale");
    // After the table's numbers and the factor of the harder chapters, so that both kinds of
    // factor multiply: 1000 with 1.5 and then 2 gives 3000.
    applyKind(monster);
    return monster;
}

void FighterRecords::applyKind(FighterData& monster) const
{
    switch (order.type)
    {
    case BATTLE_TRIAL:
        return strengthen(monster, order.subject["trialLevelRatio"].asFloat());
    case BATTLE_PARK:
        return strengthen(monster, order.subject["hard"].asFloat());
    case BATTLE_WORLD_BOSS:
        // Both values are replaced, so whatever the table says about this boss's health has no
        // effect.
        monster.hp = order.bossHp;
        monster.totalHp = order.bossFullHp;
        return;
    case BATTLE_GUILD_RAID:
        // Just the health that is left; the full health remains that of the table.
        monster.hp = order.subject["bossHp"].asInt();
        return;
    case BATTLE_ENDLESS:
        // Two separate factors: attribute1 for the whole numbers, attribute2 for the five rates,
        // which strengthen leaves alone.
        strengthen(monster, order.subject["attribute1"].asFloat());
        for (float* rate :
             {&monster.crit, &monster.tenacity, &monster.critForce, &monster.damageDeep, &monster.damageReduction})
            *rate *= order.subject["attribute2"].asFloat();
        return;
    default:
        return;
    }
}
