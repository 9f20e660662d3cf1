#include "city/MainCity.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

namespace
{
// What it took or brought may decide about the upgrades of all other pets.
void tellOthers(GameUser& player, const std::vector<std::string>& petIDs)
{
    player.updatePetTipsForItem();
    if (MainCity* city = MainCity::getInstance())
        for (const std::string& petID : petIDs)
            city->updataPetInfo(StrToInt(petID));
}
}

// It may complete the bonds of other pets: all are counted anew.
void GameUser::gainPet(const ValueMap& pet)
{
    const std::string petID = pet["petID"].asString();
    userPetsMap[petID] = withUpgradeNeeds(pet);
    initPetAttr();
    orderPetVec();
    tellOthers(*this, {petID});
    if (MainCity* city = MainCity::getInstance())
        city->updataPetInfo(); // it may fill a free place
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
    orderPetVec(); // they may also have become weaker
    tellOthers(*this, petIDs);
}
