#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/PetFragments.h"

// What an upgrade costs is a list of id, count, id, count, ...: currencies and items, 0 for nothing. A pet's record and
// those of its equipment keep the lists of their next upgrades, and whether the player could pay them.
namespace
{
constexpr int COSTS = 4; // of a new quality

// Where the system table keeps the highest values.
enum PetLimit
{
    PET_QUALITY_LIMIT = 0,
    PET_STAR_LIMIT = 1
};
enum EquipLimit
{
    EQUIP_QUALITY_LIMIT = 1,
    EQUIP_STAR_LIMIT = 2
};

// The pairs cost_type1, cost_num1, cost_type2, ... of a row.
ValueVector costsOf(const Value& row, int count)
{
    ValueVector needs;
    for (int i = 1; i <= count; ++i)
    {
        needs.push_back(row["cost_type" + std::to_string(i)].asInt());
        needs.push_back(row["cost_num" + std::to_string(i)].asInt());
    }
    return needs;
}

// The record of a pet or of a piece of equipment, with whether the player can pay for its two kinds of upgrade.
ValueMap withTips(const GameUser& player, ValueMap record, const std::string& quality, const std::string& star)
{
    for (const std::string& upgrade : {quality, star})
        record[upgrade] = player.getNeedItemTips(record[upgrade + "_NEED"].asVector());
    return record;
}

ValueMap withPetTips(const GameUser& player, ValueMap pet)
{
    ValueVector equips;
    for (const Value& equip : pet["petEquip"].asVector())
        equips.push_back(withTips(player, equip.asMap(), "KEY_PET_TIPS_EQUIP_QUALITY", "KEY_PET_TIPS_EQUIP_STAR"));
    pet["petEquip"] = equips;
    return withTips(player, pet, "KEY_PET_TIPS_QUALITY", "KEY_PET_TIPS_STAR");
}
}

ValueVector GameUser::checkPetQualityNeedItem(const std::string& petID, int quality) const
{
    if (quality >= baseSystemMap["Vestari_limit"][PET_QUALITY_LIMIT].asInt())
        return {};
    return costsOf(basePetEvolutionMap[getEvolIDByPetID(petID, quality)], COSTS);
}

ValueVector GameUser::checkPetStarNeedItem(const std::string& petID, int star) const
{
    if (star >= baseSystemMap["Vestari_limit"][PET_STAR_LIMIT].asInt())
        return {};
    const Value& pet = basePetDataMap[petID];
    return {pet["chip_id"].asInt(), fragmentsToNextStar(basePetStarMap[std::to_string(star)], pet)};
}

ValueVector GameUser::checkEquipQualityNeedItem(int quality, int slot, float costFactor) const
{
    if (quality >= baseSystemMap["equip_limit"][EQUIP_QUALITY_LIMIT].asInt())
        return {};
    return refineItems(baseEquipQualityMap[std::to_string(quality)], slot, costFactor);
}

ValueVector GameUser::checkEquipStarNeedItem(const std::string& petID, int star, int slot) const
{
    if (star >= baseSystemMap["equip_limit"][EQUIP_STAR_LIMIT].asInt())
        return {};
    const Value& equip = baseEquipMap[basePetDataMap[petID][equipSlotKeys[slot]].asString()];
    return costsOf(baseEquipStarMap[std::to_string(equip["start_id"].asInt() + star)], 2);
}

// Whether the player holds all of it. An empty list stands for an upgrade that doesn't exist.
bool GameUser::getNeedItemTips(const ValueVector& needs) const
{
    for (const auto& [id, count] : amountsIn(needs))
    {
        const int have = id == MONEY_EXP ? exp : getItemNumberInBag(id);
        if (id != 0 && count > have)
            return false;
    }
    return !needs.empty();
}

// Whether one of the pet's secret skills can be opened. They open one after the other, each from a star of its own.
bool GameUser::getPetAoyiTips(const ValueVector& aoyiLevels, int star) const
{
    for (int i = 0; i < SECRET_SKILLS; ++i)
    {
        if (star < baseSystemMap["vestari_profound_star_limit"][i].asInt())
            return false;
        if (aoyiLevels[i].asInt() == 0)
            return true;
    }
    return false;
}

// Whether the pet's level is high enough for its next quality.
bool GameUser::getPetQualityLvLimit(const std::string& petID) const
{
    return userPetsMap[petID]["petLv"].asInt() >= basePetEvolutionMap[getEvolIDByPetID(petID)]["lv_limit"].asInt();
}

// Whether a new pet can be made. The first of the missing pets is the one that is nearest to it.
bool GameUser::getPetCompTips() const
{
    return !unownedPetOrderVec.empty() && PetFragments::of(*this, unownedPetOrderVec[0].asString()).enough();
}

// Whoever gains a pet, or changes its quality, stars, equipment or secret skills, stores its record in this form.
ValueMap GameUser::withUpgradeNeeds(ValueMap pet) const
{
    const std::string petID = pet["petID"].asString();
    const int star = pet["petStar"].asInt();
    pet["KEY_PET_TIPS_QUALITY_NEED"] = checkPetQualityNeedItem(petID, pet["quality"].asInt());
    pet["KEY_PET_TIPS_STAR_NEED"] = checkPetStarNeedItem(petID, star);
    pet["KEY_PET_TIPS_AOYI"] = getPetAoyiTips(pet["petAoyi"].asVector(), star);

    ValueVector equips;
    for (const Value& piece : pet["petEquip"].asVector())
    {
        const int slot = equips.size();
        ValueMap equip = piece.asMap();
        equip["KEY_PET_TIPS_EQUIP_QUALITY_NEED"] =
            checkEquipQualityNeedItem(equip["petEquipAwake"].asInt(), slot, getRefineCost(petID, slot));
        equip["KEY_PET_TIPS_EQUIP_STAR_NEED"] = checkEquipStarNeedItem(petID, equip["petEquipSgtar"].asInt(), slot);
        equips.push_back(equip);
    }
    pet["petEquip"] = equips;
    return withPetTips(*this, pet);
}

// The bag or the currencies have changed: can the upgrades still be paid, or can they now?
void GameUser::updatePetTipsForItem(const std::string& petID)
{
    if (isUserHasPet(petID))
        userPetsMap[petID] = withPetTips(*this, userPetsMap[petID].asMap());
}

void GameUser::updatePetTipsForItem()
{
    for (const auto& [petID, pet] : userPetsMap)
        updatePetTipsForItem(petID);
    updateAllPetRedTips();
}
