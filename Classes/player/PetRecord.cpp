#include "player/PetRecord.h"

#include "player/GameUser.h"

namespace
{
ValueVector readEquipment(Package& reply)
{
    ValueVector slots;
    for (int slot = 1; slot <= GameUser::EQUIP_SLOTS; ++slot)
        slots.push_back(
            ValueMap{{"petEquipIndex", slot}, {"petEquipSgtar", 0}, {"petEquipAwake", 0}, {"petEquipStreng", 0}});
    reply.getList([&] {
        const ValueMap equip{{"petEquipIndex", reply.getByte()},
                             {"petEquipSgtar", reply.getByte()},
                             {"petEquipAwake", reply.getByte()},
                             {"petEquipStreng", reply.getInt()}};
        slots[equip["petEquipIndex"].asInt() - 1] = equip; // nothing happens for a slot that there isn't
    });
    return slots;
}

ValueVector readSecretSkills(Package& reply)
{
    ValueVector levels;
    for (int i = 0; i < GameUser::SECRET_SKILLS; ++i)
        levels.push_back(reply.getInt());
    return levels;
}
}

ValueMap readPet(Package& reply)
{
    return {{"petID", reply.getInt()},          {"petLv", reply.getInt()},
            {"petExp", reply.getInt()},         {"petStar", reply.getByte()},
            {"quality", reply.getByte()},       {"petSkillLv", reply.getInt()},
            {"petEquip", readEquipment(reply)}, {"petAoyi", readSecretSkills(reply)},
            {"petIntimacyLv", reply.getInt()},  {"petIntimacyExp", reply.getInt()}};
}

PetFacts petFacts(const std::string& petID, bool asNew)
{
    const Value& pet = user->userPetsMap[petID];
    if (!pet.isNone() && !asNew)
        return {true, pet["petLv"].asInt(), pet["petStar"].asInt(), pet["quality"].asInt(), pet["petPower"].asInt()};
    const Value& row = user->basePetDataMap[petID];
    return {!pet.isNone(), 1, row["initial_star"].asInt(), 1, row["star_battle"].asInt()};
}
