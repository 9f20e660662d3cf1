#include "player/GameUser.h"

#include <algorithm>

// The keys under which trialStateMap holds what lasts from one battle of the tower to the next.
namespace
{
constexpr const char* HP = "trialPetHp";      // pet id -> what is left of its hit points, 1.0 is all
constexpr const char* BUFFS = "trialPetBuff"; // attribute number -> sum of the buffs bought
constexpr const char* POWER_RATIO = "trialPowerRatio";
constexpr const char* ELEMENTS = "trialElementCount";
}

void GameUser::setTrialPetHp(const std::string& petID, float share)
{
    trialStateMap[HP][petID] = std::min(share, 1.f);
}

// A pet that is down stays down.
void GameUser::restoreTrialPetHP(float share)
{
    for (const auto& [petID, pet] : userPetsMap)
        if (const float left = getTrialPetHp(petID); left != 0)
            setTrialPetHp(petID, left + share);
}

void GameUser::setTrialBuff(int buff, float value, float powerRatio)
{
    trialStateMap[BUFFS][std::to_string(buff)] = getTrialBuff(buff) + value;
    trialStateMap[POWER_RATIO] = getTrialPowerRatio() + powerRatio;
}

void GameUser::setTrialElement(int count)
{
    trialStateMap[ELEMENTS] = count;
}

float GameUser::getTrialPetHp(const std::string& petID) const
{
    return trialStateMap[HP][petID].asFloat();
}

float GameUser::getTrialBuff(int buff) const
{
    return trialStateMap[BUFFS][std::to_string(buff)].asFloat();
}

int GameUser::getTrialElement() const
{
    return trialStateMap[ELEMENTS].asInt();
}

float GameUser::getTrialPowerRatio() const
{
    return trialStateMap[POWER_RATIO].asFloat();
}
