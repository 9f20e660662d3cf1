#include "engine/base/Log.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/RedTipsPool.h"

#include <iterator>

namespace
{
struct Table
{
    const char* name;
    ValueMap GameUser::*rows;
};
// In the order in which they are read.
constexpr Table TABLES[] = {
    {"TrainerImage", &GameUser::baseTrainerImageMap},
    {"TrainerExp", &GameUser::baseTrainerExpMap},
    {"VestariSkill", &GameUser::basePetSkillMap},
    {"GroupSkillFormula", &GameUser::baseComboParaMap},
    {"VestariEvolution", &GameUser::basePetEvolutionMap},
    {"VestariStar", &GameUser::basePetStarMap},
    {"VestariData", &GameUser::basePetDataMap},
    {"VestariLottery", &GameUser::basePetLotteryMap},
    {"VestariExp", &GameUser::basePetExpMap},
    {"SubSkill", &GameUser::baseSubSkillMap},
    {"Item", &GameUser::baseItemMap},
    {"EquipData", &GameUser::baseEquipMap},
    {"EquipRefine", &GameUser::baseEquipQualityMap},
    {"EquipAwake", &GameUser::baseEquipStarMap},
    {"EquipStrengthen", &GameUser::baseEquipStrMap},
    {"Monster", &GameUser::baseMonsterMap},
    {"Battle", &GameUser::baseLevelMap},
    {"Campaign", &GameUser::baseRaidMap},
    {"VIP", &GameUser::baseVipMap},
    {"Language", &GameUser::baseLanguageMap},
    {"SystemData", &GameUser::baseSystemMap},
    {"Task", &GameUser::baseMissionMap},
    {"ElementRestraint", &GameUser::baseElementRestraintMap},
    {"PvpData", &GameUser::basePvpMap},
    {"ExploreItem", &GameUser::baseExploreMap},
    {"VestariProfound", &GameUser::basePetAoyiMap},
    {"GroupSkill", &GameUser::baseComboTalentMap},
    {"Intimacy", &GameUser::baseIntimacyMap},
    {"NewbieGuide", &GameUser::baseTutorialMap},
    {"OperatingData", &GameUser::baseHuoDongData},
    {"IntimacyItem", &GameUser::baseIntimacyItemMap},
    {"Gradefund", &GameUser::baseJiJinRewardMap},
    {"EverydayActivity", &GameUser::baseCZActivey},
    {"OpenserviceActivity", &GameUser::baseKFActivey},
    {"OpenserviceData", &GameUser::baseKFDataMap},
    {"SystemOpen", &GameUser::baseSystemOpenMap},
    {"ActiveButton", &GameUser::baseActiveButtonMap},
    {"Precious", &GameUser::baseShenQiDataMap},
};

// The skill types that belong to element combos: which skill each type is.
ValueMap comboSkills(const ValueMap& skills)
{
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
    for (const auto& [id, pet] : pets)
        pets[id]["petID"] = id;
    return pets;
}
}

void GameUser::initBaseTable()
{
    if (tablesTried == std::ssize(TABLES))
    {
        tablesLoading = false;
        return;
    }
    const auto& [name, rows] = TABLES[tablesTried++];
    if (!JSONTools::getInstance()->readTable(std::string(name) + ".json", this->*rows))
    {
        tableFailed = true;
        return logLine("The game table %s can't be read", name);
    }

    if (rows == &GameUser::basePetSkillMap)
        baseComboSkillMap = comboSkills(basePetSkillMap);
    else if (rows == &GameUser::basePetDataMap)
        basePetDataMap = withOwnIDs(std::move(basePetDataMap));
    else if (rows == &GameUser::baseSystemMap)
    {
        universalChipID = baseSystemMap["universal_chip"].asInt();
        vipLimitFromSystem = baseSystemMap["vip_lv_limit"].asInt();
    }
}

bool GameUser::tablesComplete() const
{
    return tablesTried == std::ssize(TABLES) && !tableFailed;
}

int GameUser::clearBaseData()
{
    for (const Table& table : TABLES)
        (this->*table.rows).clear();
    tablesTried = 0;
    tableFailed = false;

    for (ValueMap* own :
         {&userPetsMap, &userItemMap, &userLevelMap, &embattleMap, &userMissionMap, &userShenQiMap, &syncRedTipsMap})
        own->clear();
    for (ValueVector* list : {&sortedItemVec, &ownedPetOrderVec, &unownedPetOrderVec})
        list->clear();
    chapterStarMap.clear();
    redTipsPoolMap.clear();
    return initUserData();
}

int GameUser::getSystemConfig(const std::string& key) const
{
    return systemSwitchMap[key].asInt();
}
