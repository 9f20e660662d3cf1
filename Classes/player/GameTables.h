#pragma once

#include "engine/base/Value.h"

// The tables of the game, as its designers write them: rows by id. They come with the program and with updates, and are
// the same for everybody.
class GameTables
{
public:
    bool tablesLoading = true;
    int universalChipID = 0;
    int vipLimitFromSystem = 0;
    void initBaseTable();        // reads one table a call; tablesLoading is false when all have been tried
    bool tablesComplete() const; // none failed

    // Each table, with the name of its file
    ValueMap getBaseElementRestraintMap() const { return baseElementRestraintMap; } // ElementRestraint
    ValueMap getBaseTrainerImageMap() const { return baseTrainerImageMap; }         // TrainerImage
    ValueMap getBaseEquipQualityMap() const { return baseEquipQualityMap; }         // EquipRefine: equipment refining
    ValueMap getBasePetEvolutionMap() const { return basePetEvolutionMap; }         // VestariEvolution: pet evolutions
    ValueMap getBasePetLotteryMap() const { return basePetLotteryMap; }             // VestariLottery: pet bonds
    ValueMap getBaseTrainerExpMap() const { return baseTrainerExpMap; }             // TrainerExp: player levels
    ValueMap getBaseComboSkillMap() const { return baseComboSkillMap; }             // VestariSkill: skills of combos
    ValueMap getBaseComboParaMap() const { return baseComboParaMap; }               // GroupSkillFormula: combos
    ValueMap getBaseComboTalentMap() const { return baseComboTalentMap; }           // GroupSkill: combo talents
    ValueMap getBaseEquipStarMap() const { return baseEquipStarMap; }               // EquipAwake: equipment awakening
    ValueMap getBaseEquipStrMap() const { return baseEquipStrMap; }                 // EquipStrengthen
    ValueMap getBasePetSkillMap() const { return basePetSkillMap; }                 // VestariSkill: pet skills
    ValueMap getBaseSubSkillMap() const { return baseSubSkillMap; }                 // SubSkill: the parts of skills
    ValueMap getBaseLanguageMap() const { return baseLanguageMap; }                 // Language: texts by key
    ValueMap getBasePetStarMap() const { return basePetStarMap; }                   // VestariStar: pet star steps
    ValueMap getBasePetDataMap() const { return basePetDataMap; }                   // VestariData: pets
    ValueMap getBaseExploreMap() const { return baseExploreMap; }                   // ExploreItem: draws
    ValueMap getBasePetAoyiMap() const { return basePetAoyiMap; }                   // VestariProfound: secret skills
    ValueMap getBaseMonsterMap() const { return baseMonsterMap; }                   // Monster
    ValueMap getBaseMissionMap() const { return baseMissionMap; }                   // Task
    ValueMap getBaseSystemMap() const { return baseSystemMap; }                     // SystemData: game parameters
    ValueMap getBasePetExpMap() const { return basePetExpMap; }                     // VestariExp: pet levels
    ValueMap getBaseEquipMap() const { return baseEquipMap; }                       // EquipData: equipment
    ValueMap getBaseLevelMap() const { return baseLevelMap; }                       // Battle: campaign levels
    ValueMap getBaseRaidMap() const { return baseRaidMap; }                         // Campaign: campaign chapters
    ValueMap getBaseItemMap() const { return baseItemMap; }                         // Item
    ValueMap getBaseVipMap() const { return baseVipMap; }                           // VIP: VIP levels
    ValueMap getBasePvpMap() const { return basePvpMap; }                           // PvpData: arena and rivals
    ValueMap getBaseIntimacyMap() const { return baseIntimacyMap; }                 // Intimacy: intimacy levels
    ValueMap getBaseTutorialMap() const { return baseTutorialMap; }                 // NewbieGuide: tutorial steps
    ValueMap getBaseHuoDongData() const { return baseHuoDongData; }                 // OperatingData: timed activities
    ValueMap getBaseIntimacyItemMap() const { return baseIntimacyItemMap; }         // IntimacyItem: intimacy gifts
    ValueMap getBaseJiJinRewardMap() const { return baseJiJinRewardMap; }           // Gradefund: level-fund rewards
    ValueMap getBaseCZActivey() const { return baseCZActivey; }                     // EverydayActivity: recharge days
    ValueMap getBaseKFActivey() const { return baseKFActivey; }                     // OpenserviceActivity: new servers
    ValueMap getBaseKFDataMap() const { return baseKFDataMap; }                     // OpenserviceData: new servers
    ValueMap getBaseSystemOpenMap() const { return baseSystemOpenMap; }             // SystemOpen: when features open
    ValueMap getBaseActiveButtonMap() const { return baseActiveButtonMap; }         // ActiveButton: activity buttons
    ValueMap getBaseShenQiDataMap() const { return baseShenQiDataMap; }             // Precious: artifacts

    // --- What stands behind the getters: for this folder, which reads it for each of many pets, and for tests, which
    // fill it. Screens use the getters.
    ValueMap baseElementRestraintMap;
    ValueMap baseTrainerImageMap;
    ValueMap baseEquipQualityMap;
    ValueMap basePetEvolutionMap;
    ValueMap basePetLotteryMap;
    ValueMap baseTrainerExpMap;
    ValueMap baseComboSkillMap;
    ValueMap baseComboParaMap;
    ValueMap baseComboTalentMap;
    ValueMap baseEquipStarMap;
    ValueMap baseEquipStrMap;
    ValueMap basePetSkillMap;
    ValueMap baseSubSkillMap;
    ValueMap baseLanguageMap;
    ValueMap basePetStarMap;
    ValueMap basePetDataMap;
    ValueMap baseExploreMap;
    ValueMap basePetAoyiMap;
    ValueMap baseMonsterMap;
    ValueMap baseMissionMap;
    ValueMap baseSystemMap;
    ValueMap basePetExpMap;
    ValueMap baseEquipMap;
    ValueMap baseLevelMap;
    ValueMap baseRaidMap;
    ValueMap baseItemMap;
    ValueMap baseVipMap;
    ValueMap basePvpMap;
    ValueMap baseIntimacyMap;
    ValueMap baseTutorialMap;
    ValueMap baseHuoDongData;
    ValueMap baseIntimacyItemMap;
    ValueMap baseJiJinRewardMap;
    ValueMap baseCZActivey;
    ValueMap baseKFActivey;
    ValueMap baseKFDataMap;
    ValueMap baseSystemOpenMap;
    ValueMap baseActiveButtonMap;
    ValueMap baseShenQiDataMap;

protected:
    void clearTables();

private:
    int tablesTried = 0;
    bool tableFailed = false;
};
