/*
 * Turns the pet data of a reply into ValueMap records, logs them, and answers a pet's basic
 * numbers. readPet takes the fields off the packet in the order written here and lets its helpers
 * for pieces and secret skills read on from where it stands. petFacts doesn't touch the packet: it
 * looks in the player's stored pets and falls back on the base table.
 */
#include "player/PetRecord.h"

#include "engine/base/Log.h"
#include "player/GameUser.h"

#include <algorithm>

namespace
{
ValueVector readEquipment(Package& reply)
{
    // Pieces come with their own index, so each slot first gets a record of zeros for the case
    // that the reply doesn't list it. petEquipIndex counts from 1 and the vector from 0: index 3
    // lands in slots[2].
    ValueVector slots;
    for (int slot = 1; slot <= GameUser::EQUIP_SLOTS; ++slot)
        slots.push_back(
            ValueMap{{"petEquipIndex", slot}, {"petEquipSgtar", 0}, {"petEquipAwake", 0}, {"petEquipStreng", 0}});
    reply.getList([&] {
        const ValueMap equip{{"petEquipIndex", reply.getByte()},
                             {"petEquipSgtar", reply.getByte()},
                             {"petEquipAwake", reply.getByte()},
                             {"petEquipStreng", readLevel(reply)}};
        slots[equip["petEquipIndex"].asInt() - 1] = equip; // nothing happens for a slot that there isn't
    });
    return slots;
}

ValueVector readSecretSkills(Package& reply)
{
    // No count comes before these levels: exactly SECRET_SKILLS of them are taken, and whatever
    // readPet reads next depends on that.
    ValueVector levels;
    for (int i = 0; i < GameUser::SECRET_SKILLS; ++i)
        levels.push_back(readLevel(reply));
    return levels;
}
}

// Numbers from the network may be anything. What is counted from such a level stays in range.
int readLevel(Package& reply)
{
    // -5 becomes 0 and 2,000,000 becomes 1,000,000.
    constexpr int MOST = 1'000'000;
    return std::clamp(reply.getInt(), 0, MOST);
}

ValueMap readPet(Package& reply)
{
    // Entries in braces are evaluated from left to right, so their order here is the order of the
    // packet. Moving one would give other fields the wrong numbers.
    return {{"petID", reply.getInt()},           {"petLv", readLevel(reply)},
            {"petExp", reply.getInt()},          {"petStar", reply.getByte()},
            {"quality", reply.getByte()},        {"petSkillLv", readLevel(reply)},
            {"petEquip", readEquipment(reply)},  {"petAoyi", readSecretSkills(reply)},
            {"petIntimacyLv", readLevel(reply)}, {"petIntimacyExp", reply.getInt()}};
}

void logPet(int index, const Value& pet)
{
    const ValueVector equips = pet["petEquip"].asVector();
    logLine("  [%i]宠物ID:%i 级别:%i 经验:%i 星级:%i 品质:%i 技能:%i 装备:%i", index, pet["petID"].asInt(),
            pet["petLv"].asInt(), pet["petExp"].asInt(), pet["petStar"].asInt(), pet["quality"].asInt(),
            pet["petSkillLv"].asInt(), equips.size());
    for (const Value& equip : equips)
        logLine("  装备[%i] 星级:%i 品级:%i 强化:%i", equip["petEquipIndex"].asInt(), equip["petEquipSgtar"].asInt(),
                equip["petEquipAwake"].asInt(), equip["petEquipStreng"].asInt());
    logSkillsAndIntimacy(pet);
}

void logSkillsAndIntimacy(const Value& pet)
{
    int skill = 0;
    for (const Value& level : pet["petAoyi"].asVector())
        logLine("  奥义[%i]:%i", ++skill, level.asInt());
    logLine("  亲密度等级：%i 经验：%i", pet["petIntimacyLv"].asInt(), pet["petIntimacyExp"].asInt());
}

PetFacts petFacts(const std::string& petID, bool asNew)
{
    const Value& pet = user->userPetsMap[petID];
    if (!pet.isNone() && !asNew)
        return {true, pet["petLv"].asInt(), pet["petStar"].asInt(), pet["quality"].asInt(), pet["petPower"].asInt()};
    // An owned pet that is shown as new still counts as owned, but with level 1, quality 1 and the
    // table's stars and power.
    const Value& row = user->basePetDataMap[petID];
    return {!pet.isNone(), 1, row["initial_star"].asInt(), 1, row["star_battle"].asInt()};
}
