/*
 * Builds the replies that follow a change to a pet or its equipment. petMade sends a whole pet
 * through putPet; the others carry one to three numbers, and some add a list of items. The values
 * go out just as they are passed, so balances have to be those after the payment.
 */
#include "local/replies/Pets.h"

// The id comes as a separate argument because OwnedPet doesn't hold it.
void putPet(Package& reply, int id, const OwnedPet& pet)
{
    reply.putInt(id);
    reply.putInt(pet.level);
    reply.putInt(pet.exp);
    reply.putByte(pet.star);
    reply.putByte(pet.quality);
    reply.putInt(pet.skillLevel);
    putList(reply, pet.equipment, [&](const Equipment& equipment) {
        reply.putByte(equipment.slot);
        reply.putByte(equipment.star);
        reply.putByte(equipment.grade);
        reply.putInt(equipment.strength);
    });
    // Four levels without a count: the array's size is part of the layout, and intimacy comes
    // right after the fourth.
    for (const int level : pet.profound)
        reply.putInt(level);
    reply.putInt(pet.intimacy);
    reply.putInt(pet.intimacyExp);
}

Package petFed(int level, int exp)
{
    Package reply = acceptedReply(PET_LV_UP);
    reply.putInt(level);
    reply.putInt(exp);
    return reply;
}

Package petStars(int stars, int gold)
{
    Package reply = acceptedReply(PET_STAR_UP);
    reply.putByte(stars);
    reply.putInt(gold);
    return reply;
}

Package petEvolved(int gold)
{
    return numberReply(PET_EVO_UP, gold);
}

Package petSkill(int level, int gold)
{
    Package reply = acceptedReply(SKILL_LV_UP);
    reply.putInt(level);
    reply.putInt(gold);
    return reply;
}

Package secretSkillRaised(int gold, int currency, int amount)
{
    Package reply = acceptedReply(PROFOUND_LV_UP);
    reply.putInt(gold);
    reply.putByte(currency);
    reply.putInt(amount);
    return reply;
}

Package petMade(int id, const OwnedPet& pet)
{
    Package reply = acceptedReply(PET_COMBO);
    putPet(reply, id, pet);
    return reply;
}

Package petCloser(int intimacy, int points)
{
    Package reply = acceptedReply(INTIMACY_LV_UP);
    reply.putInt(intimacy);
    reply.putInt(points);
    return reply;
}

Package petReborn(int diamonds, const Rewards& returned)
{
    Package reply = acceptedReply(RECYCLE);
    reply.putInt(diamonds);
    putRewards(reply, returned);
    return reply;
}

Package equipmentStrengthened(int gold, int strength)
{
    Package reply = acceptedReply(EQUIP_STRENGTHEN);
    reply.putInt(gold);
    reply.putInt(strength);
    return reply;
}

// Refining and adding stars differ in the order and in what the step is, a grade or a number of
// stars. Building both here keeps their layouts the same.
static Package equipmentRaised(HttpOrder order, int step, int currency, int amount, const Rewards& taken)
{
    Package reply = acceptedReply(order);
    reply.putByte(step);
    reply.putByte(currency);
    reply.putInt(amount);
    putRewards(reply, taken);
    return reply;
}

Package equipmentRefined(int grade, int currency, int amount, const Rewards& taken)
{
    return equipmentRaised(EQUIP_REFINE, grade, currency, amount, taken);
}

Package equipmentStars(int stars, int currency, int amount, const Rewards& taken)
{
    return equipmentRaised(EQUIP_STAR_UP, stars, currency, amount, taken);
}
