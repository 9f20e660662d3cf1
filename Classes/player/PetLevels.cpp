/*
 * Credits experience to an owned pet: PetGrowth works out level and remaining experience, and a
 * new level has the pet's attributes and its place in the order counted anew.
 */
#include "player/GameUser.h"
#include "player/GrowthRules.h"

// Experience that the server credits without saying which level it makes.
bool GameUser::addPetExp(int petID, int amount)
{
    const std::string id = std::to_string(petID);
    if (!isUserHasPet(id))
        return false;

    const int oldLevel = userPetsMap[id]["petLv"].asInt();
    PetGrowth pet{.level = oldLevel, .exp = userPetsMap[id]["petExp"].asInt()};
    pet.learn(amount, baseTrainerExpMap[std::to_string(level)]["vestari_limit"].asInt(), [&](int petLevel) {
        return expToNextLevel(basePetExpMap[std::to_string(petLevel)], basePetDataMap[id]);
    });
    // Both are stored before the level is compared, as experience also counts without a new level.
    userPetsMap[id]["petLv"] = pet.level;
    userPetsMap[id]["petExp"] = pet.exp;
    if (pet.level == oldLevel)
        return false;

    // The attributes come first: they renew the power by which updatePetOrder() finds the place.
    updatePetAttr(id);
    updatePetOrder(id, PET_STRONGER);
    return true;
}
