/*
 * Takes growth back out of a pet and returns what went into it, for diamonds. The pet is turned
 * into a GrownPet, the form in which the shared rebirth rules check, price and reset it, and the
 * result is written back to the owned pet. The offer has to be worked out before bringBack, since
 * it depends on the growth that bringBack removes.
 */
#include "local/server/Commands.h"
#include "pets/RebirthOffer.h"

#include <algorithm>

// What has been put into a pet or its equipment, given back. The game counts the same before it asks.
namespace
{
GrownPet growthOf(const OwnedPet& pet)
{
    GrownPet growth{.level = pet.level, .quality = pet.quality, .secretSkills = pet.profound};
    // Slots count from 1 and the array from 0, so a piece in slot 1 goes to index 0. The values
    // are given by position: strength, grade, stars. The unpacking in apply relies on the same
    // order.
    for (const Equipment& piece : pet.equipment)
        growth.equipment[size_t(piece.slot) - 1] = {piece.strength, piece.grade, piece.star};
    return growth;
}

void apply(const GrownPet& growth, OwnedPet& pet)
{
    pet.level = growth.level;
    pet.quality = growth.quality;
    pet.profound = growth.secretSkills;
    for (Equipment& piece : pet.equipment)
    {
        const auto& [strength, quality, stars] = growth.equipment[size_t(piece.slot) - 1];
        // The piece is built anew, so any field not named here falls back to its default. Only
        // pieces the pet already has are written; the other slots of the growth are ignored.
        piece = {.slot = piece.slot, .star = stars, .grade = quality, .strength = strength};
    }
}

Package rebear(Player& player, Package& request)
{
    // The pet is a reference to the player's own, which is why apply can change it below.
    const auto [id, pet, row] = petIn(player, request);
    // The two bytes are read from left to right, so these declarations must keep their order.
    const int returns = request.getByte(), kind = request.getByte();
    check(returns == int(Returns::A_PART) || returns == int(Returns::ALL));
    const RebirthTables tables{.pet = row,
                               .secretSkills = Samples::row("VestariProfound", id),
                               .levels = Samples::table("VestariExp"),
                               .evolutionReturns = Samples::table("VestariEvolutionReturn"),
                               .equipment = Samples::table("EquipData"),
                               .strengths = Samples::table("EquipStrengthen"),
                               .refinementReturns = Samples::table("EquipRefineReturn"),
                               .starReturns = Samples::table("EquipAwakeReturn"),
                               .settings = Samples::table("SystemData")};
    GrownPet growth = growthOf(pet);
    check(canBeReborn(growth, Rebirth(kind), tables));
    const RebirthOffer offer = rebirthOf(growth, Rebirth(kind), Returns(returns), tables);
    player.pay(MONEY_DIAMOND, offer.diamonds);
    bringBack(growth, Rebirth(kind), tables);
    apply(growth, pet);
    const Rewards returned = rewardsOf(offer.items);
    player.give(returned);
    return petReborn(player.money[MONEY_DIAMOND], returned);
}
}

const Commands REBIRTH_COMMANDS{{RECYCLE, rebear}};
