/*
 * Carries a pet's growth between the player's record and a GrownPet, and gathers the tables that a
 * rebirth is counted with. grownPet takes a copy, so changes to it reach the record only through
 * storeGrowth, which writes the same fields back and leaves the rest of the record alone.
 */
#include "pets/RebirthPet.h"

#include "net/JSONTools.h"
#include "player/GameUser.h"

GrownPet grownPet(const std::string& petID)
{
    const Value& record = user->getUserPetsMap()[petID];
    GrownPet pet{.level = record["petLv"].asInt(), .quality = record["quality"].asInt()};
    for (size_t i = 0; i < pet.secretSkills.size(); ++i)
        pet.secretSkills[i] = record["petAoyi"][int(i)].asInt();
    for (size_t slot = 0; slot < pet.equipment.size(); ++slot)
    {
        const Value& piece = record["petEquip"][int(slot)];
        // In the order of Piece: petEquipAwake is the quality and petEquipSgtar the stars.
        // storeGrowth has to pair them the same way.
        pet.equipment[slot] = {piece["petEquipStreng"].asInt(), piece["petEquipAwake"].asInt(),
                               piece["petEquipSgtar"].asInt()};
    }
    return pet;
}

void storeGrowth(const std::string& petID, const GrownPet& growth)
{
    user->changePet(petID, [&growth](ValueMap& record) {
        record["petLv"] = growth.level;
        record["quality"] = growth.quality;
        for (size_t i = 0; i < growth.secretSkills.size(); ++i)
            record["petAoyi"][int(i)] = growth.secretSkills[i];
        for (size_t slot = 0; slot < growth.equipment.size(); ++slot)
        {
            const auto& [strength, quality, stars] = growth.equipment[slot];
            record["petEquip"][int(slot)]["petEquipStreng"] = strength;
            record["petEquip"][int(slot)]["petEquipAwake"] = quality;
            record["petEquip"][int(slot)]["petEquipSgtar"] = stars;
        }
    });
}

RebirthTables rebirthTables(const std::string& petID)
{
    // Three of the tables are asked for by file name on each call, so the result is worth keeping.
    // RebirthPreview holds only a reference to it, so it must outlive the preview.
    const auto read = [](const char* file) { return JSONTools::getInstance()->readJsonFromFile(file); };
    return {.pet = user->getBasePetDataMap()[petID],
            .secretSkills = user->getBasePetAoyiMap()[petID],
            .levels = user->getBasePetExpMap(),
            .evolutionReturns = read("VestariEvolutionReturn.json"),
            .equipment = user->getBaseEquipMap(),
            .strengths = user->getBaseEquipStrMap(),
            .refinementReturns = read("EquipRefineReturn.json"),
            .starReturns = read("EquipAwakeReturn.json"),
            .settings = user->getBaseSystemMap()};
}
