/*
 * Loads the game tables one at a time, so that the caller gets control back between reads. Each
 * call of initBaseTable reads the next entry of TABLES into its map and derives what depends on
 * it; the call after the last entry only sets tablesLoading to false. A table that can't be read
 * is logged and skipped, and tablesComplete then stays false until clearTables starts the count
 * afresh.
 */
#include "player/GameTables.h"

#include "engine/base/Log.h"
#include "net/JSONTools.h"

#include <iterator>

namespace
{
// A new table needs its line in TABLES, since both reading and clearing go through that list by
// pointer to member.
struct Table
{
    const char* name;
    ValueMap GameTables::*rows;
};
// In the order in which they are read.
constexpr Table TABLES[] = {
    {"TrainerImage", &GameTables::baseTrainerImageMap},
    {"TrainerExp", &GameTables::baseTrainerExpMap},
    {"VestariSkill", &GameTables::basePetSkillMap},
    {"GroupSkillFormula", &GameTables::baseComboParaMap},
    {"VestariEvolution", &GameTables::basePetEvolutionMap},
    {"VestariStar", &GameTables::basePetStarMap},
    {"VestariData", &GameTables::basePetDataMap},
    {"VestariLottery", &GameTables::basePetLotteryMap},
    {"VestariExp", &GameTables::basePetExpMap},
    {"SubSkill", &GameTables::baseSubSkillMap},
    {"Item", &GameTables::baseItemMap},
    {"EquipData", &GameTables::baseEquipMap},
    {"EquipRefine", &GameTables::baseEquipQualityMap},
    {"EquipAwake", &GameTables::baseEquipStarMap},
    {"EquipStrengthen", &GameTables::baseEquipStrMap},
    {"Monster", &GameTables::baseMonsterMap},
    {"Battle", &GameTables::baseLevelMap},
    {"Campaign", &GameTables::baseRaidMap},
    {"VIP", &GameTables::baseVipMap},
    {"Language", &GameTables::baseLanguageMap},
    {"SystemData", &GameTables::baseSystemMap},
    {"Task", &GameTables::baseMissionMap},
    {"ElementRestraint", &GameTables::baseElementRestraintMap},
    {"PvpData", &GameTables::basePvpMap},
    {"ExploreItem", &GameTables::baseExploreMap},
    {"VestariProfound", &GameTables::basePetAoyiMap},
    {"GroupSkill", &GameTables::baseComboTalentMap},
    {"Intimacy", &GameTables::baseIntimacyMap},
    {"NewbieGuide", &GameTables::baseTutorialMap},
    {"OperatingData", &GameTables::baseHuoDongData},
    {"IntimacyItem", &GameTables::baseIntimacyItemMap},
    {"Gradefund", &GameTables::baseJiJinRewardMap},
    {"EverydayActivity", &GameTables::baseCZActivey},
    {"OpenserviceActivity", &GameTables::baseKFActivey},
    {"OpenserviceData", &GameTables::baseKFDataMap},
    {"SystemOpen", &GameTables::baseSystemOpenMap},
    {"ActiveButton", &GameTables::baseActiveButtonMap},
    {"Precious", &GameTables::baseShenQiDataMap},
};

// The skill types that belong to element combos: which skill each type is.
ValueMap comboSkills(const ValueMap& skills)
{
    // These are the types that getComboSkillType computes for elements 1 to 7 and counts 1 to 6:
    // 42 types, starting at 4.
    constexpr int FIRST = 4;
    constexpr int LAST = 45;

    ValueMap combos;
    for (const auto& [id, skill] : skills)
        if (const int type = skill["skill_tpye"].asInt(); type >= FIRST && type <= LAST)
            combos[std::to_string(type)] = id;
    return combos;
}

ValueMap withOwnIDs(ValueMap pets)
{
    // Writes only to ids that are already there, so the loop adds no entries to the map it runs
    // over.
    for (const auto& [id, pet] : pets)
        pets[id]["petID"] = id;
    return pets;
}
}

void GameTables::initBaseTable()
{
    if (tablesTried == std::ssize(TABLES))
    {
        tablesLoading = false;
        return;
    }
    // The count moves on before the read, so a failed table isn't tried again and the next call
    // goes on with the one after it.
    const auto& [name, rows] = TABLES[tablesTried++];
    if (!JSONTools::getInstance()->readTable(std::string(name) + ".json", this->*rows))
    {
        tableFailed = true;
        return logLine("The game table %s can't be read", name);
    }

    // Reached only after a successful read, so a failure leaves the derived map and numbers as
    // they were.
    if (rows == &GameTables::basePetSkillMap)
        baseComboSkillMap = comboSkills(basePetSkillMap);
    else if (rows == &GameTables::basePetDataMap)
        basePetDataMap = withOwnIDs(std::move(basePetDataMap));
    else if (rows == &GameTables::baseSystemMap)
    {
        universalChipID = baseSystemMap["universal_chip"].asInt();
        vipLimitFromSystem = baseSystemMap["vip_lv_limit"].asInt();
    }
}

bool GameTables::tablesComplete() const
{
    // Holds right after the last read, one call before tablesLoading turns false.
    return tablesTried == std::ssize(TABLES) && !tableFailed;
}

void GameTables::clearTables()
{
    for (const Table& table : TABLES)
        (this->*table.rows).clear();
    // tablesLoading isn't touched here; clearBaseData gets it back to true through initUserData.
    tablesTried = 0;
    tableFailed = false;
}
