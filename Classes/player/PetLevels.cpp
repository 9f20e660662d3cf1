#include "player/GameUser.h"
#include "player/GrowthRules.h"

#include <algorithm>

// Experience that the server credits without saying which level it makes. A pet at the highest level that the player's
// own level allows keeps a full bar; what is beyond that is lost.
bool GameUser::addPetExp(int petID, int amount)
{
    const std::string id = std::to_string(petID);
    if (!isUserHasPet(id))
        return false;

    const int highest = baseTrainerExpMap[std::to_string(level)]["vestari_limit"].asInt();
    const auto needAt = [&](int petLevel) {
        return expToNextLevel(basePetExpMap[std::to_string(petLevel)], basePetDataMap[id]);
    };

    const int oldLevel = userPetsMap[id]["petLv"].asInt();
    int petLevel = oldLevel;
    int64_t gathered = int64_t(userPetsMap[id]["petExp"].asInt()) + amount;
    for (; petLevel < highest && gathered >= needAt(petLevel); ++petLevel)
        gathered -= needAt(petLevel);

    userPetsMap[id]["petLv"] = petLevel;
    userPetsMap[id]["petExp"] = int(std::min<int64_t>(gathered, needAt(petLevel)));
    if (petLevel == oldLevel)
        return false;

    updatePetAttr(id);
    updatePetOrder(id, PET_STRONGER);
    return true;
}
