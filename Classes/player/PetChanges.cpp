#include "city/MainCity.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

namespace
{
// What it took or brought may decide about the upgrades of all other pets.
void tellOthers(GameUser& player, const std::string& petID)
{
    player.updatePetTipsForItem();
    player.updateAllPetRedTips();
    if (MainCity* city = MainCity::getInstance())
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
    tellOthers(*this, petID);
    if (MainCity* city = MainCity::getInstance())
        city->updataPetInfo(); // it may fill a free place
}

void GameUser::changePet(const std::string& petID, const std::function<void(ValueMap& pet)>& change)
{
    if (!isUserHasPet(petID))
        return;
    ValueMap pet = userPetsMap[petID].asMap();
    if (change)
        change(pet);
    userPetsMap[petID] = withUpgradeNeeds(pet);
    updatePetAttr(petID);
    orderPetVec(); // it may also have become weaker
    tellOthers(*this, petID);
}
