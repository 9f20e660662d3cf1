#include "player/GameUser.h"

std::string GameUser::getPetSkill(const std::string& petID) const
{
    return getPetSkill(petID, userPetsMap[petID]["petStar"].asInt());
}

// With enough stars a pet's special skill awakens into another; some pets have none.
std::string GameUser::getPetSkill(const std::string& petID, int stars) const
{
    const Value& pet = basePetDataMap[petID];
    const int awakeStars = pet["awake_need_star"].asInt();
    const bool awake = awakeStars != 0 && stars >= awakeStars;
    return pet[awake ? "awake_skill" : "skill_special"].asString();
}

// The language key of what a level asks for its first, second or third star.
std::string GameUser::getStringByLevelCondtion(int condition, int value) const
{
    if (condition == 1)
        return "fbxt045";
    if (condition == 2 && value == 1)
        return "fbxt046";
    if (condition == 2 && value == 2)
        return "fbxt048";
    return condition == 3 ? "fbxt047" : "";
}
