#include "player/GameUser.h"

// It may complete the bonds of other pets: all are counted anew.
void GameUser::gainPet(const ValueMap& pet)
{
    const std::string petID = pet["petID"].asString();
    userPetsMap[petID] = withUpgradeNeeds(pet);
    initPetAttr();
    orderPetVec();
    updatePetTipsForItem();
}

void GameUser::changePet(const std::string& petID, const std::function<void(ValueMap& pet)>& change)
{
    changePets({petID}, change);
}

void GameUser::changePets(const std::vector<std::string>& petIDs, const std::function<void(ValueMap& pet)>& change)
{
    for (const std::string& petID : petIDs)
    {
        if (!isUserHasPet(petID))
            continue;
        ValueMap pet = userPetsMap[petID].asMap();
        if (change)
            change(pet);
        userPetsMap[petID] = withUpgradeNeeds(pet);
        updatePetAttr(petID);
    }
    orderPetVec();          // they may also have become weaker
    updatePetTipsForItem(); // what it took or brought may decide about the upgrades of all other pets
}
